#pragma once

#include <cstdint>
#include <memory>

/// Tracks the back end's answers to `TurboStart`.
namespace StartupAnswer {

/// `IsAwaited` is true while the pointer from the last call lives.
std::shared_ptr<void> Await();
bool IsAwaited();

/// `askedAt` is when the request was sent.
void NoteAnswer(std::int64_t askedAt);
/// The `askedAt` of the last answer; 0 before the first.
std::int64_t LastAnswer();

}  // namespace StartupAnswer
