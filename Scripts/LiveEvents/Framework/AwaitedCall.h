#pragma once

#include <functional>
#include <memory>

/// Wraps a callback and tells whether it can still be called. Its holder, such as a queued command,
/// may be dropped without calling it:
///   if (!_introduction.IsPending()) Queue(_introduction.Await([this] { MarkAsSeen(); }));
class AwaitedCall {
 public:
  std::function<void()> Await(std::function<void()> call) {
    auto token = std::make_shared<std::function<void()>>(std::move(call));
    _token = token;
    return [token] {
      if (auto once = std::exchange(*token, nullptr)) once();
    };
  }
  bool IsPending() const {
    auto token = _token.lock();
    return token && *token;
  }

 private:
  std::weak_ptr<std::function<void()>> _token;
};
