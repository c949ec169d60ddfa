#pragma once

#include <memory>

/// Whether the back end has answered this start.
namespace StartupAnswer {

/// It is awaited for as long as somebody holds this, or until the game is started over.
std::shared_ptr<void> Await();
bool IsAwaited();

}  // namespace StartupAnswer
