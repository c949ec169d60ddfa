#include "Scripts/Data/Client/StartupAnswer.h"

namespace {

std::weak_ptr<void> awaited;

}  // namespace

std::shared_ptr<void> StartupAnswer::Await() {
  auto wait = std::make_shared<bool>();
  awaited = wait;
  return wait;
}

bool StartupAnswer::IsAwaited() { return !awaited.expired(); }
