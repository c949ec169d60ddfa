#pragma once

#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "Engine/Tasks/Completion.h"

/// What is asked of a server on the web.
struct WebRequest {
  std::string url;
  std::string body;  ///< sent by POST when it is not empty
  std::vector<std::pair<std::string, std::string>> headers;
  double timeout = 30;                    ///< seconds without any byte after which it is given up
  std::size_t limit = 512 * 1024 * 1024;  ///< bytes of the answer that are accepted at most
  std::function<void(float)>
      onProgress;  ///< hears 0 to 1 on the main thread, when the size is known
};

/// What came back. Without a status nothing did, and `problem` says why.
struct WebReply {
  int status = 0;
  std::string bytes;
  std::string problem = "the request was dropped";

  bool IsOk() const { return status >= 200 && status < 300 && problem.empty(); }
};

/// Asks servers on the web, or, in tests, whatever stands in for them.
class WebDevice {
 public:
  virtual ~WebDevice() = default;
  /// A number to cancel it with. `done` hears exactly once, on the main thread.
  virtual int Send(WebRequest request, Completion<WebReply> done) = 0;
  /// The request then ends with a problem.
  virtual void Cancel(int number) = 0;
};

/// Only https and http are spoken; certificates are checked.
std::unique_ptr<WebDevice> MakeWebDevice();
