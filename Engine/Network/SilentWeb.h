#pragma once

#include <map>

#include "Engine/Network/Web.h"

/// A web without a network. Gives the replies set by `Answer`, in the next frame; other requests
/// fail as if offline.
class SilentWeb : public WebDevice {
 public:
  void Answer(const std::string& url, WebReply reply) { _replies[url] = std::move(reply); }
  void Answer(const std::string& url, std::string bytes) {
    Answer(url, WebReply{200, std::move(bytes), ""});
  }
  void Forget(const std::string& url) { _replies.erase(url); }
  /// The requests so far, in order.
  const std::vector<WebRequest>& Asked() const { return _asked; }

  int Send(WebRequest request, Completion<WebReply> done) override;
  void Cancel(int number) override;

 private:
  std::map<std::string, WebReply> _replies;
  std::vector<WebRequest> _asked;
  std::map<int, Completion<WebReply>> _waiting;
  int _last = 0;
};
