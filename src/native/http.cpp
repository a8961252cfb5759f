/*
 * Carries web transfers forward a little in each frame through libcurl's multi interface, so that
 * no caller waits for a server. start() sets a request up, the public methods fill it in, and
 * step() moves it on in the director's network phase. It ends when curl reports it or when its
 * deadline passes; both ways lead through finish(), which takes it off the list before it tells
 * the owner. Curl keeps bare pointers to the requests, so each leaves the multi handle before it
 * is destroyed.
 */
#include "native/http.h"

#include <curl/curl.h>

#include <algorithm>
#include <cstdio>
#include <utility>

#include "engine/clock.h"
#include "engine/director.h"
#include "engine/entry.h"

namespace {
constexpr std::size_t kMostBody = 8 << 20;  // no answer that is kept in memory comes near it
constexpr double kPatience = 60;            // seconds for the next kLeast bytes of a download
constexpr std::size_t kLeast = 60'000;      // every phone network brings several times as much

// No proxy that the environment names can reach a server on this machine. (CURLOPT_NOPROXY would replace the
// exceptions that the environment names, too.)
bool isOnThisMachine(const std::string& url) {
  // Without "://" find() gives npos, which min() turns into the length, so that substr() yields an
  // empty rest instead of throwing.
  const std::string_view rest = std::string_view(url).substr(std::min(url.find("://"), url.size()));
  return rest.starts_with("://127.0.0.1:") || rest.starts_with("://localhost:");
}
}  // namespace

struct Http::Request {
  CURL* easy = curl_easy_init();
  Answer answer;
  std::function<void(int)> end;
  Progress progress;
  std::string body;
  std::FILE* file = nullptr;
  bool hasNoRoom = false;
  std::size_t received = 0, most = kMostBody;
  std::size_t fresh = 0;      // received since the deadline was set
  std::int64_t deadline = 0;  // in the game's time, so that a stepped run decides the same way every time
  int percent = -1;

  ~Request() {
    if (file) std::fclose(file);
    curl_easy_cleanup(easy);
  }

  void waitFor(double seconds) {
    deadline = gameClock->awakeMilliseconds() + static_cast<std::int64_t>(seconds * 1000);
    fresh = 0;
  }

  // Curl hands over the body in pieces of `size` bytes; its second argument is 1 by definition.
  // Any other result than `size` makes curl give up, which is how the limit and a failed write end
  // a transfer.
  static std::size_t take(const char* data, std::size_t, std::size_t size, void* self) {
    auto& request = *static_cast<Request*>(self);
    request.received += size;
    if (request.received > request.most) return 0;
    if (!request.file) {
      request.body.append(data, size);
      return size;
    }
    // Only a download gets more time while it keeps coming: of four pieces of 16,000 bytes the
    // fourth makes 64,000, which sets a new deadline and starts the count again at 0.
    if ((request.fresh += size) >= kLeast) request.waitFor(kPatience);
    const std::size_t written = std::fwrite(data, 1, size, request.file);
    request.hasNoRoom = written < size;
    return written;
  }

  void report() {
    if (!progress) return;
    curl_off_t expected = 0;
    curl_easy_getinfo(easy, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &expected);
    // An unknown length counts as 0 percent. The stored value starts at -1, so even that first 0
    // is reported, and later only changes are.
    const int now = expected > 0 ? static_cast<int>(received * 100 / static_cast<std::size_t>(expected)) : 0;
    if (std::exchange(percent, now) != now) enter("download", [&] { progress(now); });
  }
};

Http::Http() : multi_(curl_multi_init()) {
  director->onFrame(Director::Phase::network, [this](double) { step(); });
}

Http::~Http() {
  for (const auto& request : requests_) curl_multi_remove_handle(multi_, request->easy);
  requests_.clear();
  curl_multi_cleanup(multi_);
}

Http::Request& Http::start(const std::string& url) {
  auto& request = *requests_.emplace_back(std::make_unique<Request>());
  const auto set = [&](CURLoption option, auto value) { curl_easy_setopt(request.easy, option, value); };
  set(CURLOPT_URL, url.c_str());
  set(CURLOPT_PROTOCOLS_STR, "http,https");
  const bool secure = curl_strnequal(url.c_str(), "https:", 6);  // and then it stays so
  set(CURLOPT_REDIR_PROTOCOLS_STR, secure ? "https" : "http,https");
  if (isOnThisMachine(url)) set(CURLOPT_PROXY, "");
  if (!trustedCertificates.empty()) set(CURLOPT_CAINFO, trustedCertificates.c_str());
  set(CURLOPT_FOLLOWLOCATION, 1L);
  set(CURLOPT_MAXREDIRS, 5L);
  set(CURLOPT_NOSIGNAL, 1L);
  set(CURLOPT_QUICK_EXIT, 1L);  // a request that is given up doesn't wait for the look-up of its name
  set(CURLOPT_WRITEFUNCTION, &Request::take);
  set(CURLOPT_WRITEDATA, static_cast<void*>(&request));
  set(CURLOPT_PRIVATE, static_cast<void*>(&request));
  // Nothing is sent before the next curl_multi_perform(), so callers can still add callbacks, a
  // form and a deadline to the request they get back.
  curl_multi_add_handle(multi_, request.easy);  // it sets out with the next frame
  return request;
}

void Http::httpGet(const std::string& url, Answer answer, double seconds, Progress progress) {
  Request& request = start(url);
  request.progress = std::move(progress);
  request.answer = std::move(answer);
  request.waitFor(seconds);
}

void Http::httpPost(const std::string& url, Answer answer, const std::string& form, double seconds) {
  httpGet(url, std::move(answer), seconds);
  CURL* const easy = requests_.back()->easy;
  curl_easy_setopt(easy, CURLOPT_COPYPOSTFIELDS, form.c_str());
  curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, 0L);
}

void Http::download(const std::string& url, const std::string& path, std::size_t mostBytes, Progress progress,
                    std::function<void(int)> end) {
  Request& request = start(url);
  request.most = mostBytes;
  request.progress = std::move(progress);
  request.end = std::move(end);
  request.file = std::fopen(path.c_str(), "wb");
  // The deadline stays 0 then, so step() finds it passed.
  request.hasNoRoom = !request.file;  // and then it ends in the next frame
  if (request.file) request.waitFor(kPatience);
}

std::size_t Http::transfer() {
  int running = 0;
  curl_multi_perform(multi_, &running);
  // Waits a millisecond at most. Finished requests stay listed, since only step() fetches curl's
  // messages.
  if (running > 0) curl_multi_poll(multi_, nullptr, 0, 1, nullptr);
  return static_cast<std::size_t>(running);
}

void Http::step() {
  int running = 0;
  curl_multi_perform(multi_, &running);
  int left = 0;
  while (const CURLMsg* message = curl_multi_info_read(multi_, &left)) {
    Request* request = nullptr;
    curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &request);
    finish(*request, message->data.result == CURLE_OK);
  }
  // finish() erases from the list and its callbacks may add to it, so the late ones are gathered
  // first. Those that curl has just reported are gone by now and keep their answer even if their
  // time was up.
  std::vector<Request*> late;
  for (const auto& request : requests_) {
    if (gameClock->awakeMilliseconds() >= request->deadline) late.push_back(request.get());
  }
  for (Request* request : late) finish(*request, false);
  // By index, because a progress callback may start a request and so move the vector's storage.
  for (std::size_t i = 0; i < requests_.size(); ++i) requests_[i]->report();
}

void Http::finish(Request& request, bool answered) {
  curl_multi_remove_handle(multi_, request.easy);
  const auto place =
      std::find_if(requests_.begin(), requests_.end(), [&](const auto& r) { return r.get() == &request; });
  // Ownership moves here, so the request lives on until its callbacks have returned.
  const auto ended = std::move(*place);
  requests_.erase(place);

  long status = 0;
  if (answered) curl_easy_getinfo(ended->easy, CURLINFO_RESPONSE_CODE, &status);
  // Closing writes what is still buffered, so a full disk may show only here. It comes before the
  // callback, which may want to read the file.
  if (ended->file && std::fclose(std::exchange(ended->file, nullptr)) != 0) ended->hasNoRoom = true;
  if (ended->hasNoRoom) status = kNoRoom;
  enter("web answer", [&] {
    if (ended->answer) ended->answer(static_cast<int>(status), ended->body);
    if (ended->end) ended->end(static_cast<int>(status));
  });
}
