#include "Scripts/LiveEvents/Hub/BaseEventCardData.h"

#include <compare>
#include <tuple>

#include "Scripts/LiveEvents/Framework/BaseEventManager.h"

int BaseEventCardData::CompareTo(const BaseEventCardData& other) const {
  auto rank = [](const BaseEventCardData& card) {
    return std::tuple(!card.EventConfig, !card.ShowNewCardAlert, card.EndTimeUtc,
                      card.EventConfig ? card.EventConfig->Id : "");
  };
  auto order = rank(*this) <=> rank(other);
  return order < 0 ? -1 : order > 0;
}
