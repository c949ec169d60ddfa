#pragma once

#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "Engine/Tasks/Completion.h"

struct WebRequest {
  std::string url;
  std::string body;  ///< sent by POST when it is not empty
  std::vector<std::pair<std::string, std::string>> headers;
  double timeout = 30;  ///< seconds without any byte after which the request fails
  std::size_t limit = 512 * 1024 * 1024;  ///< the most bytes that a reply may have
  std::function<void(float)> onProgress;  ///< gets 0 to 1 on the main thread, if the size is known
};

/// A reply. If none came, the status is 0 and `problem` says why.
struct WebReply {
  int status = 0;
  std::string bytes;
  std::string problem = "the request was dropped";
  bool hasTimedOut = false;  ///< the problem is a timeout, perhaps after some of the bytes

  bool IsOk() const { return status >= 200 && status < 300 && problem.empty(); }
};

/// Sends requests to servers on the web, or, in tests, to a stand-in.
class WebDevice {
 public:
  virtual ~WebDevice() = default;
  /// Returns the number for `Cancel`. `done` is called exactly once, on the main thread.
  virtual int Send(WebRequest request, Completion<WebReply> done) = 0;
  /// Ends the request with a problem.
  virtual void Cancel(int number) = 0;
};

/// Only speaks https and http, and checks certificates.
std::unique_ptr<WebDevice> MakeWebDevice();
