#pragma once

#include <functional>

/// When an engine ends, clears something that lives as long as the program. So tests and new starts
/// begin clean. Plain singletons and static flags have one beside them:
///   static const Reset resetSessions([] { sessions.clear(); });
class Reset {
 public:
  explicit Reset(std::function<void()> clear);

  /// Called when the engine ends.
  static void All();
};
