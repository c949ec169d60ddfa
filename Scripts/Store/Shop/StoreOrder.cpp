#include "Scripts/Store/Shop/StoreOrder.h"

#include <tuple>

#include "Scripts/Data/Economy/StoreItem.h"

namespace {

/// The smallest comes first.
std::tuple<int, int> Place(const StoreItem* item, bool dearestBundleFirst) {
  if (!item) return {2, 0};
  if (item->IsCoinPack()) return {1, item->PriceUsd};
  return {0, dearestBundleFirst ? -item->PriceUsd : item->PriceUsd};
}

}  // namespace

bool SpenderComparer::operator()(const StoreItem* a, const StoreItem* b) const {
  return Place(a, true) < Place(b, true);
}

bool NonSpenderComparer::operator()(const StoreItem* a, const StoreItem* b) const {
  return Place(a, false) < Place(b, false);
}
