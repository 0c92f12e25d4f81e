/*
 * Listens on a loopback port and answers a single connection from a thread of its own, so that a
 * test can make a real request.
 */
#include "tests/kit/one_page_server.h"

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cstdio>

OnePageServer::OnePageServer(std::string answer) : _socket(::socket(AF_INET, SOCK_STREAM, 0)) {
  sockaddr_in address{};
  address.sin_family = AF_INET;
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  socklen_t size = sizeof address;
  // The port is still 0, so the system picks a free one, and getsockname reads it back for the
  // url.
  bind(_socket, reinterpret_cast<sockaddr*>(&address), size);
  getsockname(_socket, reinterpret_cast<sockaddr*>(&address), &size);
  listen(_socket, 1);
  url = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port)) + "/";
  _thread = std::thread([this, answer = std::move(answer)] {
    const int client = accept(_socket, nullptr, nullptr);
    char text[4096];
    const ssize_t length = read(client, text, sizeof text);
    if (length > 0) {
      request.assign(text, static_cast<std::size_t>(length));
      if (write(client, answer.data(), answer.size()) < 0) perror("write");
    }
    close(client);
  });
}

OnePageServer::~OnePageServer() {
  // Waits for the thread, which ends only after a client has connected.
  _thread.join();
  close(_socket);
}
