#include "Scripts/Data/Client/StartupAnswer.h"

#include "Engine/Core/Reset.h"

namespace {

std::weak_ptr<void> awaited;
std::int64_t lastAnswer = 0;
double lastSinceStart = 0;
const Reset resetStartupAnswer([] { lastAnswer = 0, lastSinceStart = 0; });

}  // namespace

std::shared_ptr<void> StartupAnswer::Await() {
  auto wait = std::make_shared<bool>();
  awaited = wait;
  return wait;
}

bool StartupAnswer::IsAwaited() { return !awaited.expired(); }

void StartupAnswer::NoteAnswer(std::int64_t askedAt, double sinceStart) {
  lastAnswer = askedAt;
  lastSinceStart = sinceStart;
}

std::int64_t StartupAnswer::LastAnswer() { return lastAnswer; }
double StartupAnswer::LastSinceStart() { return lastSinceStart; }
