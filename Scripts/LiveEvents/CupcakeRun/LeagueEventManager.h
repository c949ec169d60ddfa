#pragma once

#include <functional>
#include <optional>

#include "Scripts/App/Core/Events.h"
#include "Scripts/Data/Client/ReplyOrder.h"
#include "Scripts/LiveEvents/CupcakeRun/LeagueEventConfig.h"
#include "Scripts/LiveEvents/CupcakeRun/LeagueLeaderboard.h"
#include "Scripts/LiveEvents/Framework/AwaitedCall.h"
#include "Scripts/LiveEvents/Framework/BaseEventManager.h"

class SceneObject;
struct TransactionResult;

/// A new leaderboard has been read.
struct LeagueLeaderboardUpdate : GameEvent {};

/// The Cupcake Run: players who have won all levels replay some of them in a new order, and are
/// ranked by the trophies that they win.
class LeagueEventManager : public BaseEventManager<LeagueEventConfig> {
 public:
  LeagueEventManager();

  /// The last leaderboard received.
  const std::optional<LeagueData>& Data() const { return _data; }
  /// -1 if the player is not on the leaderboard.
  int GetPlayerRank() const;
  /// Fetches the leaderboard, then calls back. Does nothing offline or without an event.
  void GetLeaderboard(std::function<void()> callback = {});

  /// The id of the level to play next; -1 if there is none.
  int GetCurrentEventLevel() const override;
  std::string GetLevelRewardBundleId() const;
  /// Whether the league has been introduced to the player.
  bool IsInitialFtueComplete() const;
  void OpenLeagueEndedPopup(std::function<void(bool)> callback);

  /// Returns the trophies that the map's notice has not counted yet, only once.
  int TakeTrophiesToTally() { return std::exchange(_trophiesToTally, 0); }

  // The end. The league's mail has paid the prize; these only show it.
  void PlayEndSequence(const std::string& eventId, const std::string& partitionId, int rank,
                       int progress, const std::string& bundleId);
  std::string GetRewardBundleId() const override { return _rewardBundleId; }
  /// False if the family is switched off.
  bool ClaimReward();

  std::shared_ptr<BaseEventCardData> GetCardInfo() const override;
  bool IsShown() const override { return IsEventActive(); }
  MetaGameMode ActiveMode() const override;
  bool IsPlayerPreviewEligible(const EventConfig&) const override { return false; }
  /// Only players who have won all levels. If new levels come, the run waits until these are won
  /// too.
  bool IsPlayerEligible(const EventConfig& event) const override;
  bool IsEventExpired(const std::string& eventId) const override;
  void ResetCurrentEvent() override;

 protected:
  bool IsEventComplete(const EventConfig& event) const override;
  void OnEventActive() override;
  void OnEventLevelComplete(int levelId, int movesRemaining) override;
  void OnEventComplete() override;
  void OnEventExpired() override;

 private:
  Task<> GoByNewLevels();
  void LeaveRun();
  void RememberIntroduction();
  Task<> EndForPlayer();
  // The end of a run is shown before the next one begins.
  bool IsEndToBeTold() const;
  Task<> LastEndIsTold();
  Task<> Introduce();
  Task<> GoOnToNextRun();
  void AddPlayerToLeaderboard();
  void CountWin();
  void PayForLevel(int movesRemaining) const;
  void PostPoints(int points);
  void ParseLeaderboard(const TransactionResult& reply, int request);
  const std::vector<int>& Levels() const;
  void SpawnCardComponent(const Ref<SceneObject>& root) const;

  std::optional<LeagueData> _data;
  ReplyOrder _leaderboards;
  mutable std::vector<int> _shuffledLevelIds;  // of this round; filled when needed
  std::string _rewardBundleId;                 // until the player has seen it
  int _trophiesToTally = 0;
  AwaitedCall _introduction, _farewell;
  Task<> _introducing;
};
