#pragma once

#include <functional>

/// Clears something that lives as long as the program when an engine ends, so that tests and new
/// starts begin clean. Plain singletons and static flags have one beside them:
///   static const Reset resetSessions([] { sessions.clear(); });
class Reset {
 public:
  explicit Reset(std::function<void()> clear);

  /// Called when the engine ends.
  static void All();
};
