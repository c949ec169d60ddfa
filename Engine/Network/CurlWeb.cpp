#include <condition_variable>
#include <deque>
#include <map>
#include <mutex>
#include <thread>

#include <curl/curl.h>

#include "Engine/Network/FileWeb.h"
#include "Engine/Tasks/MainThread.h"

namespace {

constexpr int MostAtOnce = 4;

/// One request on its way. Only the web's thread touches it while it runs.
struct Transfer {
  int number = 0;
  FileRequest request;
  Completion<FileReply> done;
  FileReply reply{{0, "", ""}};
  curl_slist* headers = nullptr;
  int toldPercent = -1;
  curl_off_t toldBytes = 0;
  char problem[CURL_ERROR_SIZE] = "";

  ~Transfer() { curl_slist_free_all(headers); }
};

std::size_t TakeBytes(const char* bytes, std::size_t size, std::size_t count, void* target) {
  auto& transfer = *static_cast<Transfer*>(target);
  if (transfer.reply.bytes.size() + size * count > transfer.request.limit) return 0;
  transfer.reply.bytes.append(bytes, size * count);
  return size * count;
}

int TellProgress(void* target, curl_off_t total, curl_off_t now, curl_off_t, curl_off_t) {
  auto& transfer = *static_cast<Transfer*>(target);
  int percent = total > 0 ? static_cast<int>(now * 100 / total) : -1;
  if (percent != transfer.toldPercent && transfer.request.onProgress) {
    transfer.toldPercent = percent;
    MainThread::Post(
        [call = transfer.request.onProgress, percent] { call(static_cast<float>(percent) / 100); });
  }
  if (now != transfer.toldBytes && transfer.request.onBytes) {
    transfer.toldBytes = now;
    MainThread::Post([call = transfer.request.onBytes, now, total] { call(now, total); });
  }
  return 0;
}

CURL* Begin(Transfer& transfer) {
  CURL* handle = curl_easy_init();
  const FileRequest& request = transfer.request;
  curl_easy_setopt(handle, CURLOPT_URL, request.url.c_str());
  curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR,
                   request.IsBelowFileRoot() ? "file" : "https,http");
  curl_easy_setopt(handle, CURLOPT_REDIR_PROTOCOLS_STR, "https,http");
  curl_easy_setopt(handle, CURLOPT_FOLLOWLOCATION, 1L);
  curl_easy_setopt(handle, CURLOPT_MAXREDIRS, 5L);
  curl_easy_setopt(handle, CURLOPT_ACCEPT_ENCODING, "");
  curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
  curl_easy_setopt(handle, CURLOPT_CONNECTTIMEOUT_MS, static_cast<long>(request.timeout * 1000));
  curl_easy_setopt(handle, CURLOPT_TIMEOUT_MS, static_cast<long>(request.timeLimit * 1000));
  curl_easy_setopt(handle, CURLOPT_NOBODY, request.onlyHead ? 1L : 0L);
  curl_easy_setopt(handle, CURLOPT_LOW_SPEED_LIMIT, 1L);
  curl_easy_setopt(handle, CURLOPT_LOW_SPEED_TIME, static_cast<long>(request.timeout) + 1);
  curl_easy_setopt(handle, CURLOPT_ERRORBUFFER, transfer.problem);
  curl_easy_setopt(handle, CURLOPT_PRIVATE, &transfer);
  curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, &TakeBytes);
  curl_easy_setopt(handle, CURLOPT_WRITEDATA, &transfer);
  curl_easy_setopt(handle, CURLOPT_XFERINFOFUNCTION, &TellProgress);
  curl_easy_setopt(handle, CURLOPT_XFERINFODATA, &transfer);
  curl_easy_setopt(handle, CURLOPT_NOPROGRESS, 0L);
  if (!request.body.empty()) {
    curl_easy_setopt(handle, CURLOPT_POSTFIELDS, request.body.data());
    curl_easy_setopt(handle, CURLOPT_POSTFIELDSIZE_LARGE,
                     static_cast<curl_off_t>(request.body.size()));
  }
  for (const auto& [name, value] : request.headers) {
    transfer.headers = curl_slist_append(transfer.headers, (name + ": " + value).c_str());
  }
  curl_easy_setopt(handle, CURLOPT_HTTPHEADER, transfer.headers);
  return handle;
}

/// Also true if the name server or the host does not answer, which ends a request by itself after
/// some seconds. Without a connection, or if the host refuses it, a request fails at once.
bool HasTimedOut(CURL* handle, CURLcode result) {
  double seconds = 0;
  curl_easy_getinfo(handle, CURLINFO_TOTAL_TIME, &seconds);
  const bool isNotReached = result == CURLE_COULDNT_RESOLVE_HOST || result == CURLE_COULDNT_CONNECT;
  return result == CURLE_OPERATION_TIMEDOUT || (isNotReached && seconds > 1);
}

/// The web through curl, on a thread of its own that runs while there is something to ask.
class CurlWeb : public WebDevice, public FileWeb {
 public:
  CurlWeb() : _multi((curl_global_init(CURL_GLOBAL_DEFAULT), curl_multi_init())) {
    _thread = std::thread([this] { Run(); });
  }
  ~CurlWeb() override {
    {
      std::lock_guard lock(_mutex);
      _stopping = true;
    }
    Wake();
    _thread.join();
    curl_multi_cleanup(_multi);
  }

  int Send(WebRequest request, Completion<WebReply> done) override {
    return Add({std::move(request)}, [done](FileReply reply) { done(std::move(reply)); });
  }

  void Fetch(FileRequest request, Completion<FileReply> done) override {
    Add(std::move(request), std::move(done));
  }

  void Cancel(int number) override {
    {
      std::lock_guard lock(_mutex);
      _cancelled.push_back(number);
    }
    Wake();
  }

 private:
  int Add(FileRequest request, Completion<FileReply> done) {
    auto transfer = std::make_unique<Transfer>();
    transfer->request = std::move(request);
    transfer->done = std::move(done);
    int number = transfer->number = ++_last;
    {
      std::lock_guard lock(_mutex);
      _waiting.push_back(std::move(transfer));
    }
    Wake();
    return number;
  }

  void Wake() {
    _changed.notify_one();
    curl_multi_wakeup(_multi);
  }

  void Run() {
    while (TakeOrders()) {
      int running = 0;
      curl_multi_perform(_multi, &running);
      int left = 0;
      while (CURLMsg* message = curl_multi_info_read(_multi, &left)) {
        if (message->msg == CURLMSG_DONE) End(message->easy_handle, message->data.result);
      }
      if (running > 0) curl_multi_poll(_multi, nullptr, 0, 1000, nullptr);
    }
    while (!_running.empty()) End(_running.begin()->first, CURLE_ABORTED_BY_CALLBACK);
  }

  /// Sleeps while there is nothing to do; false at the end.
  bool TakeOrders() {
    std::unique_lock lock(_mutex);
    _changed.wait(lock, [this] {
      return _stopping || !_waiting.empty() || !_cancelled.empty() || !_running.empty();
    });
    if (_stopping) return false;
    for (int number : std::exchange(_cancelled, {})) Drop(number);
    while (!_waiting.empty() && _running.size() < MostAtOnce) {
      auto transfer = std::move(_waiting.front());
      _waiting.pop_front();
      CURL* handle = Begin(*transfer);
      curl_multi_add_handle(_multi, handle);
      _running[handle] = std::move(transfer);
    }
    return true;
  }

  void Drop(int number) {
    std::erase_if(_waiting, [&](auto& transfer) {
      if (transfer->number != number) return false;
      Report(*transfer, "cancelled");
      return true;
    });
    for (auto& [handle, transfer] : _running) {
      if (transfer->number == number) return End(handle, CURLE_ABORTED_BY_CALLBACK);
    }
  }

  void End(CURL* handle, CURLcode result) {
    auto transfer = std::move(_running.extract(handle).mapped());
    long status = 0;
    curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
    if (result == CURLE_OK && transfer->request.IsBelowFileRoot()) status = 200;  // files have none
    transfer->reply.status = static_cast<int>(status);
    transfer->reply.hasTimedOut = HasTimedOut(handle, result);
    curl_off_t length = 0;
    curl_easy_getinfo(handle, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &length);
    transfer->reply.length = std::max<curl_off_t>(length, 0);
    std::string problem = result == CURLE_OK     ? ""
                          : transfer->problem[0] ? transfer->problem
                                                 : curl_easy_strerror(result);
    curl_multi_remove_handle(_multi, handle);
    curl_easy_cleanup(handle);
    Report(*transfer, std::move(problem));
  }

  static void Report(Transfer& transfer, std::string problem) {
    transfer.reply.problem = std::move(problem);
    MainThread::Post([done = std::move(transfer.done),
                      reply = std::move(transfer.reply)]() mutable { done(std::move(reply)); });
  }

  CURLM* _multi;
  std::thread _thread;
  std::mutex _mutex;
  std::condition_variable _changed;
  std::deque<std::unique_ptr<Transfer>> _waiting;
  std::vector<int> _cancelled;
  bool _stopping = false;
  int _last = 0;
  std::map<CURL*, std::unique_ptr<Transfer>> _running;  // used by the thread only
};

}  // namespace

std::unique_ptr<WebDevice> MakeWebDevice() { return std::make_unique<CurlWeb>(); }
