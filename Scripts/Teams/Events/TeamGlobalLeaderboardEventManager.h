#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>

#include "Scripts/Data/Client/ReplyOrder.h"
#include "Scripts/LiveEvents/Framework/BaseEventManager.h"
#include "Scripts/Teams/Events/GlobalLeaderboardData.h"
#include "Scripts/Teams/Events/TruckParts.h"

/// The championship of all teams, played with the weekly event's orders. It only adds a board,
/// which stays after its end, and prizes, which come by mail.
class TeamGlobalLeaderboardEventManager : public BaseEventManager<GlobalLeaderboardConfig> {
 public:
  /// For trucks that are neither metal nor the player's.
  INNER_ENUM(FreeTruckColor, Blue, Green, Purple, Red)

  TeamGlobalLeaderboardEventManager();

  /// None before the first fetch. The board's screen can add the player's own team.
  std::optional<GlobalLeaderboardEventData> GlobalData;
  /// By team id. Teams keep the colours that the podium gave them.
  std::map<std::string, std::string> FreeTruckColorMapping;

  /// Fetches the board of the running championship or the last one. `callback` runs only on
  /// success, after `GlobalTeamDataUpdated`.
  void GetLeaderboard(std::function<void()> callback = {});

  /// The prize of a final rank, if any.
  RewardMap GetRewardsForRank(int rank) const;
  /// The picture of the prize; empty if there is none.
  static std::string GetSpriteForRankPrize(int rank);
  /// `nonMetalTruckId` is a `FreeTruckColor`, or -1 for the team's own, or else the next.
  TruckParts GetAnimatedTruckPartsForRank(int rank, bool isLocalUser, int nonMetalTruckId = -1,
                                          const std::string& teamId = "");
  std::string GetNextFreeTruckColor();

 protected:
  void OnEventActive() override;
  void OnEventExpired() override;

 private:
  void FetchSilently();
  void Fetch(std::function<void()> callback);
  /// `board` is null if there is no championship to show.
  void ParseLeaderboard(const ValueMap* board);

  ReplyOrder _boards;
  int _nextFreeTruckColor = 0;
};
