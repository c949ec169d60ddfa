#pragma once

struct StoreItem;

// The store's order: all bundles, then coin packs from the cheapest. Null comes last.

/// For players who spend a lot: the dearest bundle first.
struct SpenderComparer {
  bool operator()(const StoreItem* a, const StoreItem* b) const;
};

/// For all other players: the cheapest bundle first.
struct NonSpenderComparer {
  bool operator()(const StoreItem* a, const StoreItem* b) const;
};
