/*
 * Fetches each page on a thread of its own and hands the answer over on the main thread. FetchPage
 * files the request under a number and starts the thread, which blocks in Fetch and then posts a
 * call that takes the request out of the map and runs its `done`. The map has no lock, so
 * FetchPage belongs on the main thread too.
 */
#include "engine/platform/web.h"

#include <curl/curl.h>

#include <map>
#include <memory>
#include <thread>

#include "engine/platform/main_thread.h"

namespace engine {
namespace {

constexpr long kSecondsToConnect = 10;
constexpr long kSecondsInAll = 60;

struct Request {
  Action<const WebAnswer&> done;  // only touched by the main thread
  std::jthread thread;
};
std::map<int, Request> requests;

size_t Append(char* data, size_t size, size_t count, void* text) {
  static_cast<std::string*>(text)->append(data, size * count);
  return size * count;
}

// Anything but 0 makes curl abort the transfer. A jthread's destructor asks for a stop and then
// joins, so without this it could wait for the whole timeout.
int StopsWhenAsked(void* stop, curl_off_t, curl_off_t, curl_off_t, curl_off_t) {
  return static_cast<std::stop_token*>(stop)->stop_requested();
}

WebAnswer Fetch(const std::string& address, std::stop_token stop) {
  WebAnswer answer;
  const std::unique_ptr<CURL, void (*)(CURL*)> curl(curl_easy_init(), curl_easy_cleanup);
  curl_easy_setopt(curl.get(), CURLOPT_URL, address.c_str());
  curl_easy_setopt(curl.get(), CURLOPT_PROTOCOLS_STR, "https,http");
  curl_easy_setopt(curl.get(), CURLOPT_FOLLOWLOCATION, 1L);
  curl_easy_setopt(curl.get(), CURLOPT_CONNECTTIMEOUT, kSecondsToConnect);
  curl_easy_setopt(curl.get(), CURLOPT_TIMEOUT, kSecondsInAll);
  curl_easy_setopt(curl.get(), CURLOPT_NOSIGNAL, 1L);
  curl_easy_setopt(curl.get(), CURLOPT_WRITEFUNCTION, Append);
  curl_easy_setopt(curl.get(), CURLOPT_WRITEDATA, &answer.text);
  // Curl calls the progress function only while this is off.
  curl_easy_setopt(curl.get(), CURLOPT_NOPROGRESS, 0L);
  curl_easy_setopt(curl.get(), CURLOPT_XFERINFOFUNCTION, StopsWhenAsked);
  curl_easy_setopt(curl.get(), CURLOPT_XFERINFODATA, &stop);
  const CURLcode result = curl_easy_perform(curl.get());
  long status = 0;
  curl_easy_getinfo(curl.get(), CURLINFO_RESPONSE_CODE, &status);
  answer.status = static_cast<int>(status);
  if (result != CURLE_OK) {
    answer.error = curl_easy_strerror(result);
  } else if (status >= 400) {
    answer.error = "the server answered " + std::to_string(status);
  }
  return answer;
}

}  // namespace

void FetchPage(const std::string& address, Action<const WebAnswer&> done) {
  static int last = 0;
  static const CURLcode ready = curl_global_init(CURL_GLOBAL_DEFAULT);
  (void)ready;
  const int number = ++last;
  Request& request = requests[number];
  request.done = std::move(done);
  request.thread = std::jthread([address, number](std::stop_token stop) {
    // The capture is evaluated on the request's thread, so only the finished answer travels.
    PostToMainThread([number, answer = Fetch(address, stop)] {
      // Taken out before the call, so that `done` may fetch again; the thread is joined when this
      // scope ends.
      const auto request = requests.extract(number);
      request.mapped().done(answer);
    });
  });
}

}  // namespace engine
