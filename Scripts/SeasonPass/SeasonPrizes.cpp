// Which prizes of a season have been claimed, also after its end.

#include "Scripts/SeasonPass/SeasonPrizes.h"

#include <algorithm>
#include <set>
#include <utility>

#include "Engine/Core/Reset.h"
#include "Scripts/Analytics/LiveEvents/SeasonPassAnalytics.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/Framework/JoinedEvent.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/UI/Items/Items.h"

using PrizeType = SeasonPassEventConfig::PrizeType;

namespace {

std::set<std::string> missingBundles;
const Reset forgetMissingBundles([] { missingBundles.clear(); });

template <class Data>
auto& ClaimsOf(Data& data, bool paid) {
  return paid ? data.claimedPaidPrizes : data.claimedFreePrizes;
}

/// Marks waiting prizes as claimed, on all devices. If the season goes on after all, the pass still
/// brings its own prizes.
void LeaveBehind(PlayerEventData& data) {
  for (bool paid : {false, true}) {
    if (paid && !data.hasQualified) continue;
    auto& claims = ClaimsOf(data, paid);
    if (!claims) claims.emplace();
    for (int level = 0; level <= data.currentLevelIndex; ++level) (*claims)[level] = true;
  }
  if (data.hasQualified && std::exchange(data.megaPrizeAvailable, false))
    data.badges = 0;  // they would earn it again
  data.rewardClaimed = true;
}

}  // namespace

RewardMap SeasonPrizes::RewardOf(const std::string& bundleId) {
  const EconomyManager& economy = EconomyManager::Instance();
  if (economy.BundleExists(bundleId)) return economy.GetBundleInfo(bundleId)->Reward;
  if (missingBundles.insert(bundleId).second)
    DebugLog::LogError("Unable to find bundle " + bundleId);
  return {};
}

RewardMap SeasonPrizes::ClaimableOf(const std::string& bundleId) {
  const auto& owned = PlayerRecord().inventory;
  RewardMap pictures, others;
  bool hasNew = false;
  for (const auto& [itemId, amount] : RewardOf(bundleId)) {
    bool isPicture = Items::IsProfilePicture(itemId);
    (isPicture ? pictures : others)[itemId] = amount;
    hasNew |= isPicture && !owned.contains(itemId);
  }
  return hasNew || others.empty() ? pictures : others;
}

bool SeasonPrizes::IsWaitingAt(int level, const SeasonPassEventConfig& season,
                               const PlayerEventData& data) {
  if (level == season.LevelCount()) return data.hasQualified && data.megaPrizeAvailable;
  auto isWaiting = [&](bool paid) {
    // The pass itself is its first prize, and needs no claim.
    return season.Levels[level].PrizeOf(paid).PrizeType != PrizeType::PremiumUnlock &&
           !SeasonPassEventManager::IsPrizeClaimed(ClaimsOf(data, paid), level);
  };
  return level <= data.currentLevelIndex &&
         (isWaiting(false) || (data.hasQualified && isWaiting(true)));
}

bool SeasonPassEventManager::IsPrizeClaimed(const std::optional<std::map<int, bool>>& claimed,
                                            int level) {
  return claimed && claimed->contains(level) && claimed->at(level);
}

bool SeasonPassEventManager::IsPrizeClaimed(int level, bool paid) const {
  const PlayerEventData* data = CurrentOrPreviousEventData();
  return data && IsPrizeClaimed(ClaimsOf(*data, paid), level);
}

void SeasonPassEventManager::ModifyCachedData(const std::function<void(PlayerEventData&)>& change) {
  Config season = CurrentOrPreviousEvent();
  const PlayerEventData* old = CurrentOrPreviousEventData();
  if (!old) return;
  PlayerEventData data = *old;
  change(data);
  if (PlayerEventData* saved = DataOfJoined(season->Id)) *saved = data;
  if (IsCurrent(season->Id))
    _cache.KeepData(data);
  else
    _cache.Keep(*season, data);
}

void SeasonPassEventManager::SetPrizeAsClaimed(int level, bool paid) {
  ModifyCachedData([=](PlayerEventData& data) {
    auto& claims = ClaimsOf(data, paid);
    if (!claims) claims.emplace();
    (*claims)[level] = true;
  });
  AnalyticsManager::RecordSeasonPassPrizeClaim(
      level, GetUnclaimedPrizeCount(CurrentOrPreviousEvent(), paid), true, paid);
}

void SeasonPassEventManager::SetMegaPrizeAsClaimed() {
  ModifyCachedData([](PlayerEventData& data) {
    data.megaPrizeAvailable = false;
    data.coreMegaPrizeClaimed = true;
  });
}

void SeasonPassEventManager::ConsumeBadgesForMegaPrize() {
  Config season = CurrentOrPreviousEvent();
  if (!season) return;
  ModifyCachedData([&](PlayerEventData& data) {
    if (data.badges >= season->MegaPrize.RequiredBadges) data.badges = 0;
  });
}

void SeasonPassEventManager::SaveClaim() const {
  ThePlayer().SavePlayerData();
  PlayerKeyValue::Save();
  ThePlayer().DataSync();
}

int SeasonPassEventManager::GetUnclaimedPrizeCount(const Config& season, bool paid) const {
  const PlayerEventData* data = season ? DataOf(season->Id) : nullptr;
  if (!data || (paid && !data->hasQualified)) return 0;
  int count = 0;
  for (int level = 0; level <= data->currentLevelIndex && level < season->LevelCount(); ++level)
    count += IsPrizeClaimed(ClaimsOf(*data, paid), level) ? 0 : 1;
  return count;
}

bool SeasonPassEventManager::HasUnclaimedPrizes(bool checkCachedConfig) const {
  if (!PlayerPersistenceManager::IsPlayerLoaded()) return false;
  bool isShown = checkCachedConfig || !CurrentEvent();
  Config season = isShown ? CurrentOrPreviousEvent() : CurrentEvent();
  const PlayerEventData* data = season ? DataOf(season->Id) : nullptr;
  for (int level = 0; data && level <= season->LevelCount(); ++level)
    if (SeasonPrizes::IsWaitingAt(level, *season, *data)) return true;
  return false;
}

void SeasonPassEventManager::DeleteCachedSeason() {
  if (Config season = PreviousEvent()) {
    if (PlayerEventData* data = DataOfJoined(season->Id)) LeaveBehind(*data);
    ThePlayer().DataSync();
  }
  _cache.Delete();
  DropNeedlessFarewell();
  if (!CurrentEvent()) return;
  LoadTheme();  // the next season's
  // Prizes of the next season must outlast it too.
  const PlayerEventData* data = CurrentEventData();
  if (data && HasWon(*data) && !CurrentEvent()->IsExpired()) CacheCurrentSeason();
}

// The chase prize: an outfit.

std::optional<SeasonPassEventConfig::LevelData> SeasonPassEventManager::GetNextChasePrizeLevel()
    const {
  int level = GetChasePrizeLevel();
  if (level == -1) return std::nullopt;
  return CurrentOrPreviousEvent()->Levels[level].Paid;
}

int SeasonPassEventManager::GetChasePrizeLevel() const {
  Config season = CurrentOrPreviousEvent();
  if (!season) return -1;
  for (const auto& level : season->Levels) {
    if (level.Paid.PrizeType != PrizeType::Chase) continue;
    // An outfit that comes twice is claimed at its first level.
    auto first = std::ranges::find(season->Levels, level.Paid.Prize,
                                   [](const auto& other) { return other.Paid.Prize; });
    int index = static_cast<int>(first - season->Levels.begin());
    if (!IsPrizeClaimed(index, true)) return index;
  }
  return -1;
}

bool SeasonPassEventManager::IsChasePrizeAlreadyOwned() const {
  Config season = CurrentOrPreviousEvent();
  if (!season) return false;
  const auto& owned = PlayerRecord().inventory;
  return std::ranges::any_of(season->Levels, [&](const auto& level) {
    if (level.Paid.PrizeType != PrizeType::Chase) return false;
    RewardMap outfit = SeasonPrizes::RewardOf(level.Paid.Prize);
    return !outfit.empty() && std::ranges::all_of(outfit, [&](const auto& item) {
      return owned.contains(item.first);
    });
  });
}

std::string SeasonPassEventManager::GetLevelBundleKey(const LevelData& level) {
  RewardMap reward = SeasonPrizes::RewardOf(level.Prize);
  return reward.empty() ? "" : reward.begin()->first;
}
