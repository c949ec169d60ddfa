#pragma once

#include <cstdint>
#include <memory>

/// Whether the back end has answered this start, and of what day it has told.
namespace StartupAnswer {

/// It is awaited for as long as somebody holds this, or until the game is started over.
std::shared_ptr<void> Await();
bool IsAwaited();

/// It has answered what was asked then; 0 before the first answer.
void NoteAnswer(std::int64_t askedAt);
std::int64_t LastAnswer();

}  // namespace StartupAnswer
