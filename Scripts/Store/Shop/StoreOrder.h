#pragma once

struct StoreItem;

// In which order the store shows its bundles: all before the coin packs, which begin with the
// cheapest. One that is missing comes last.

/// For players who spend a lot: the dearest bundle first.
struct SpenderComparer {
  bool operator()(const StoreItem* a, const StoreItem* b) const;
};

/// For all others: the cheapest first.
struct NonSpenderComparer {
  bool operator()(const StoreItem* a, const StoreItem* b) const;
};
