#pragma once

#include <functional>

/// Clears something that lives as long as the program, whenever an engine ends: neither tests nor a
/// new start see what was before. Plain singletons and static flags have one beside them:
///   static const Reset resetSessions([] { sessions.clear(); });
class Reset {
 public:
  explicit Reset(std::function<void()> clear);

  /// For the engine's end.
  static void All();
};
