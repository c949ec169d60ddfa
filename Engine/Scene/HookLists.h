#pragma once

#include <cstdint>
#include <vector>

class Component;

/// The components that have to be called in a frame. Most components wait hidden in pools, where
/// they must cost nothing.
class HookLists {
 public:
  static constexpr int TickHooks = 3;  ///< `FixedTick`, `Tick` and `LateTick`

  // Called when a component is made, changes activity and is removed.
  static void Add(const Component& component);
  static void SetActive(Component& component, bool isActive);
  static void Remove(Component& component);

  /// Stops the ticks of a component until `Wake`, or until it is shown again. For components that
  /// idle in great numbers.
  static void Rest(Component& component) { SetActive(component, false); }
  static void Wake(Component& component);

  /// Calls `visit` with the active components that have the hook, in order of creation. `visit` may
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
    std::size_t next = 0;       // the index that `ForEachActive` visits next
    std::uint32_t running = 0;  // the number of the component that it visits now
  };

  static List _lists[TickHooks];
  static inline int _hearTouching = 0;
};
