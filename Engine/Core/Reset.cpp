#include "Engine/Core/Reset.h"

#include <deque>

#include "Engine/Core/Log.h"

namespace {

/// A deque, because a reset may create a static that registers a reset of its own.
std::deque<std::function<void()>>& Resets() {
  static auto& resets = *new std::deque<std::function<void()>>;
  return resets;
}

}  // namespace

Reset::Reset(std::function<void()> clear) { Resets().push_back(std::move(clear)); }

void Reset::All() {
  for (std::size_t i = 0; i < Resets().size(); ++i) {
    try {
      Resets()[i]();
    } catch (...) {
      Log::CurrentException("reset");
    }
  }
}
