#include "Tools/look/Life/Checks/Hearts.h"

#include <algorithm>
#include <utility>

#include "Engine/Core/Format.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Data/Record/ThePlayer.h"

void Hearts::Hear(const GameRecords::Record& record) {
  if (record.says["level_event_type"] == "start") ++_starts;
  if (record.says["level_event_type"] == "Success") ++_wins;
  _hasGift |= record.says["bundle_name"] == Constants::RefillLivesBundleId;
  for (const GameRecords::ItemChange& change : record.Items())
    _hasGift |= change.item == Constants::UnlimitedLivesItemId ||
                change.item == Constants::FreeRefillItemID;
}

std::string Hearts::Settle() {
  int lives = ThePlayer().CurrentLives(), before = std::exchange(_lives, lives);
  std::int64_t now = Clock::Utc(), time = now - std::exchange(_settled, now);
  auto grown = static_cast<int>(time / Constants::LifeRefillInterval.milliseconds);
  int starts = std::exchange(_starts, 0), wins = std::exchange(_wins, 0);
  // The season's pass fills the lives up, and its end takes what is too many.
  int full = ThePlayer().FullLives();
  _hasGift |= full != std::exchange(_full, full);
  // The first interval begins only when a life is lost.
  int least = std::min(before + std::max(grown - 1, 0), full) - starts + wins;
  int most = before + wins + grown + 1;
  if (std::exchange(_hasGift, false) || (lives >= least && lives <= most)) return "";
  return Format("The player has {0} lives after {1}", lives, before);
}
