#include "Scripts/Teams/Events/TeamGlobalLeaderboardEventManager.h"

#include <algorithm>

#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/LiveEvents/Framework/EventTraits.h"
#include "Scripts/Teams/Events/ChampionshipCommands.h"
#include "Scripts/Teams/Service/TeamManager.h"

namespace {

/// The last championship whose board was fetched, to show it after its end.
constexpr auto LastEventId = PlayerKeyValue::Key::GlobalLeaderboardCachedEventId;

}  // namespace

TeamGlobalLeaderboardEventManager::TeamGlobalLeaderboardEventManager()
    : BaseEventManager(EventTraitsOf<GlobalLeaderboardConfig, GlobalTeamDataUpdated>({
          .configKey = "globalTeamEventConfig",
          .feature = FeatureGates::FeatureType::GLOBAL_LEADERBOARD_EVENT,
          .placement = NoticePlacement::HUD,
          .mode = MetaGameMode::GTE,
          .sceneKind = LiveOpsEventType::GlobalTeamLeaderboard,
      })) {}

void TeamGlobalLeaderboardEventManager::OnEventActive() {
  FetchSilently();
  if (CurrentEvent() && !PlayerEventData::IsInitialized(CurrentEvent()->Id))
    CommandQueue::Instance().AddCommand(ChampionshipCommands::GlobalTeamEventStartPopupCommand());
  BaseEventManager::OnEventActive();
}

void TeamGlobalLeaderboardEventManager::OnEventExpired() {
  BaseEventManager::OnEventExpired();
  FetchSilently();
}

// The board.

void TeamGlobalLeaderboardEventManager::GetLeaderboard(std::function<void()> callback) {
  if (IsOffline()) return GameManager::Instance()->OpenOnlineRequiredPopup();
  Fetch(std::move(callback));
}

/// Shows no message while offline: the player did not ask.
void TeamGlobalLeaderboardEventManager::FetchSilently() {
  if (!IsOffline()) Fetch({});
}

void TeamGlobalLeaderboardEventManager::Fetch(std::function<void()> callback) {
  if (CurrentEvent() && !CurrentEvent()->Id.empty())
    PlayerKeyValue::SetStringValue(LastEventId, CurrentEvent()->Id);
  std::string eventId = PlayerKeyValue::GetStringValue(LastEventId);
  if (eventId.empty()) return ParseLeaderboard(nullptr);
  PlayerTransactionManager::GetLeaderboard(
      eventId, [=, self = Ref(this), callback = std::move(callback),
                request = _boards.Ask()](const TransactionResult& reply) {
        if (!self) return;
        if (!reply.Success)
          return DebugLog::LogError(
              "[GlobalGuildLeaderboard] Unable to get leaderboard for global team event: " +
              eventId);
        if (self->_boards.Accept(request)) self->ParseLeaderboard(&reply.DataObject);
        if (callback) callback();
      });
}

void TeamGlobalLeaderboardEventManager::ParseLeaderboard(const ValueMap* board) {
  GlobalData.reset();
  if (board) {
    GlobalData = DataConverter::ToObject<GlobalLeaderboardEventData>(*board);
    std::ranges::stable_sort(GlobalData->Leaderboard, {}, &GlobalEventLeaderboardEntry::Rank);
  }
  RaiseEventUpdate();
}

// Prizes and trucks.

RewardMap TeamGlobalLeaderboardEventManager::GetRewardsForRank(int rank) const {
  if (!CurrentEvent()) return {};
  using Reward = GlobalLeaderboardConfig::ChampionshipReward;
  std::vector<Reward> rewards = CurrentEvent()->RewardBundles;
  std::ranges::stable_sort(rewards, {}, &Reward::Threshold);
  auto won = std::ranges::lower_bound(rewards, rank, {}, &Reward::Threshold);
  if (won == rewards.end()) return {};
  const StoreItem* bundle = EconomyManager::Instance().GetBundleInfo(won->BundleId);
  return bundle ? bundle->Reward : RewardMap();
}

std::string TeamGlobalLeaderboardEventManager::GetSpriteForRankPrize(int rank) {
  const std::string present = "Guild_Team_Championship_Present_";
  if (rank < 0 || rank > 100) return "";
  if (rank <= 3) return present + std::to_string(rank);
  return present + (rank <= 10 ? "4_10" : "11_100");
}

std::string TeamGlobalLeaderboardEventManager::GetNextFreeTruckColor() {
  auto color = static_cast<FreeTruckColor>(_nextFreeTruckColor);
  _nextFreeTruckColor = (_nextFreeTruckColor + 1) % 4;
  return ToText(color);
}

TruckParts TeamGlobalLeaderboardEventManager::GetAnimatedTruckPartsForRank(
    int rank, bool isLocalUser, int nonMetalTruckId, const std::string& teamId) {
  if (const char* metal = TruckParts::MetalFor(rank)) return TruckParts::OfMetal(metal);
  bool isOwn = isLocalUser || (!teamId.empty() && teamId == TeamManager::Instance().TeamId());
  if (isOwn) return TruckParts::Painted("Yellow");
  std::string next = GetNextFreeTruckColor();  // also moves on for other colours
  if (nonMetalTruckId >= 0)
    return TruckParts::Painted(ToText(static_cast<FreeTruckColor>(nonMetalTruckId)));
  auto known = FreeTruckColorMapping.find(teamId);
  return TruckParts::Painted(known == FreeTruckColorMapping.end() ? next : known->second);
}
