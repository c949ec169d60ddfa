#pragma once

#include <cstdint>
#include <memory>

/// Tracks the back end's answers to `TurboStart`.
namespace StartupAnswer {

/// `IsAwaited` is true while the pointer from the last call lives.
std::shared_ptr<void> Await();
bool IsAwaited();

/// Called before the answer is read. `askedAt` is when the request was sent, and `sinceStart` the
/// same as in `Clock::SinceStart`.
void NoteAnswer(std::int64_t askedAt, double sinceStart);
/// The `askedAt` of the last answer; 0 before the first.
std::int64_t LastAnswer();
/// Its `sinceStart`.
double LastSinceStart();

}  // namespace StartupAnswer
