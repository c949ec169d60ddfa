#pragma once

#include <cstdint>
#include <memory>

/// Tracks the back end's answers to `TurboStart`.
namespace StartupAnswer {

/// The answer counts as awaited while the result is held, until the next call.
std::shared_ptr<void> Await();
bool IsAwaited();

/// `askedAt` is when the request was sent. 0 before the first answer.
void NoteAnswer(std::int64_t askedAt);
std::int64_t LastAnswer();

}  // namespace StartupAnswer
