#include "Tools/look/Life/Checks/Ledger.h"

#include <utility>

#include "Engine/Core/Format.h"
#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/UI/Items/Items.h"

namespace {

/// Unlimited boosters do not count, because they run out with time.
bool IsWatched(const std::string& item) {
  return item == Constants::HardCurrencyId || item == Constants::EnergyItemId ||
         (ParseEnum<BoosterType>(item) && !Items::IsUnlimited(item));
}

}  // namespace

void Ledger::Hear(const GameRecords::Record& record) {
  for (const GameRecords::ItemChange& change : record.Items()) {
    if (IsWatched(change.item)) _changes.push_back(change);
  }
}

void Ledger::GoOnFromAnyMoment() {
  std::set<Items> possible = _atStart;
  for (Items items : _atStart) {
    for (const GameRecords::ItemChange& change : _changes)
      possible.insert(items = Add(std::move(items), change));
  }
  _atStart = std::move(possible);
  _changes.clear();
}

std::vector<std::string> Ledger::Settle() {
  const Items owned = Owned();
  std::set<Items> expected;
  for (Items items : std::exchange(_atStart, {owned})) {
    for (const GameRecords::ItemChange& change : _changes) items = Add(std::move(items), change);
    expected.insert(std::move(items));
  }
  std::vector<std::string> problems;
  if (!std::exchange(_isSilent, false) && !expected.contains(owned))
    problems = Compare(*expected.rbegin(), owned);
  _changes.clear();
  return problems;
}

Ledger::Items Ledger::Owned() {
  Items owned = PlayerRecord().inventory;
  std::erase_if(owned, [](const auto& item) { return !IsWatched(item.first); });
  return owned;
}

/// Removes an entry of 0, as the player's record does.
Ledger::Items Ledger::Add(Items items, const GameRecords::ItemChange& change) {
  if ((items[change.item] += change.amount) == 0) items.erase(change.item);
  return items;
}

std::vector<std::string> Ledger::Compare(const Items& expected, const Items& owned) const {
  Items all = expected;
  all.insert(owned.begin(), owned.end());
  std::vector<std::string> problems;
  for (const auto& [item, unused] : all) {
    int wanted = expected.contains(item) ? expected.at(item) : 0;
    int found = owned.contains(item) ? owned.at(item) : 0;
    if (wanted == found) continue;
    std::string causes;
    for (const GameRecords::ItemChange& change : _changes) {
      if (change.item == item) causes += Format(" {0} by {1}", change.amount, change.cause);
    }
    problems.push_back(Format("The player owns {0} of {1} in place of {2}; recorded:{3}", found,
                              item, wanted, causes.empty() ? " nothing" : causes));
  }
  return problems;
}
