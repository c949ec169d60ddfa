#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>

#include "Scripts/LiveEvents/Framework/BaseEventManager.h"
#include "Scripts/Teams/Events/GlobalLeaderboardData.h"
#include "Scripts/Teams/Events/TruckParts.h"

/// The championship of all teams. They play it with the orders of the weekly event: it only has a
/// board of its own, which stays to be seen after its end, and prizes, which come by mail.
class TeamGlobalLeaderboardEventManager : public BaseEventManager<GlobalLeaderboardConfig> {
 public:
  /// Of trucks that are neither metal nor the player's.
  INNER_ENUM(FreeTruckColor, Blue, Green, Purple, Red)

  TeamGlobalLeaderboardEventManager();

  /// None before the first fetch. Who shows the board may add the player's own team to it.
  std::optional<GlobalLeaderboardEventData> GlobalData;
  /// By team id: what the podium has painted stays so.
  std::map<std::string, std::string> FreeTruckColorMapping;

  /// Asks the back end for the board of the running championship, or of the last one. `callback`
  /// runs only when it has come; `GlobalTeamDataUpdated` tells of it too.
  void GetLeaderboard(std::function<void()> callback = {});

  /// What a final rank wins; empty for none.
  RewardMap GetRewardsForRank(int rank) const;
  /// The picture of that prize; empty for none.
  static std::string GetSpriteForRankPrize(int rank);
  /// `nonMetalTruckId` is a `FreeTruckColor`, or -1 for the team's own or else the next.
  TruckParts GetAnimatedTruckPartsForRank(int rank, bool isLocalUser, int nonMetalTruckId = -1,
                                          const std::string& teamId = "");
  std::string GetNextFreeTruckColor();

 protected:
  void OnEventActive() override;
  void OnEventExpired() override;

 private:
  void FetchSilently();
  void Fetch(std::function<void()> callback);
  /// Without one there is no championship to show.
  void ParseLeaderboard(const ValueMap* board);

  int _nextFreeTruckColor = 0;
};
