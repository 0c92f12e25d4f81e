#pragma once

#include <string>
#include <thread>

/// Answers one request on this computer with a fixed text.
///
///     OnePageServer server("HTTP/1.0 200 OK\r\n\r\nhello");
class OnePageServer {
 public:
  explicit OnePageServer(std::string answer);
  ~OnePageServer();

  std::string url;      // "http://127.0.0.1:1234/"
  std::string request;  // what was asked; read it once the answer has come

 private:
  int _socket;
  std::thread _thread;
};
