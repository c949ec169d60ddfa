#pragma once

#include <cstdint>
#include <vector>

class Component;

/// Who has to be called in a frame. Most components of a game wait hidden in pools, and are to cost
/// nothing there.
class HookLists {
 public:
  static constexpr int TickHooks = 3;  ///< `FixedTick`, `Tick` and `LateTick`

  // A component's life.
  static void Add(const Component& component);
  static void SetActive(Component& component, bool isActive);
  static void Remove(Component& component);

  /// For one of many that have nothing to do for long: it is not called until it is woken, or
  /// shown again.
  static void Rest(Component& component) { SetActive(component, false); }
  static void Wake(Component& component);

  /// Calls `visit` with the active components that have the hook, in order of creation. It may
  /// show and hide any of them.
  template <class Visit>
  static void ForEachActive(int hook, Visit visit) {
    List& list = _lists[hook];
    for (list.next = 0; list.next < list.entries.size();) {
      list.running = list.entries[list.next].number;
      visit(*list.entries[list.next++].component);
    }
  }
  /// Whether any component, active or not, has `OnTouching`.
  static bool IsTouchingHeard() { return _hearTouching > 0; }

 private:
  struct Entry {
    std::uint32_t number;
    Component* component;
  };
  struct List {
    std::vector<Entry> entries;
    std::size_t next = 0;       // of the walk
    std::uint32_t running = 0;  // the number at which it stands
  };

  static List _lists[TickHooks];
  static inline int _hearTouching = 0;
};
