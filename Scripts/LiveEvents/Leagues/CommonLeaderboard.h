#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/Data/Client/ReplyOrder.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/LiveEvents/Framework/AwaitedCall.h"
#include "Scripts/LiveEvents/Framework/EventFamily.h"
#include "Scripts/LiveEvents/Leagues/CommonLeagueEventConfig.h"
#include "Scripts/LiveEvents/Leagues/LeagueResult.h"

class Class;
struct AuthEvent;
struct NetworkStatusChangedEvent;
struct PlayerEventData;
struct RecordTakenOverEvent;
struct ResetPlayerEvent;
struct StoreItem;

/// What differs between the leagues with tiers.
struct LeagueTraits {
  PlayerKeyValue::Key lastSeenLeaderboard, qualifiedConfigId;
  const Class& (*popup)();               ///< a `LeaguePopup`
  const Class& (*qualificationPopup)();  ///< a `LeagueQualificationPopup`
  const char* qualificationTitle;        ///< the title above the reward for qualifying
  void (*raiseLeaderboardUpdate)() = nullptr;
};

/// What the leagues with tiers share. The player first qualifies; then the back end ranks them in a
/// partition, whose leaderboard this keeps. The device stores the one last seen, to show it offline
/// and to notice a climb among the first three. At the end, a mail brings the reward and the next
/// tier.
class CommonLeaderboard : public EventFamily {
 public:
  CommonLeaderboard(const EventFamilyTraits& family, const LeagueTraits& league);

  // The player in the current event.

  /// Null if no event has begun for the player. Each sync replaces it.
  PlayerEventData* CurrentEventData() const;
  const CommonLeagueEventConfig* CurrentLeague() const;
  virtual bool IsQualifiedForEvent() const = 0;
  bool HasPartitionId() const;
  bool HasClaimedQualificationReward() const;
  /// What must be collected or won to qualify; the data's `maxEventLevel` counts up to it.
  virtual int GetQualificationRequired() const = 0;
  /// Pays the reward once; the map shows it later if the caller does not. Null if nothing is left
  /// to pay.
  const StoreItem* ClaimQualificationReward();
  std::string QualificationTitle() const { return _league.qualificationTitle; }
  /// The event whose qualification reward was claimed last.
  std::string GetLatestQualifiedEventId() const;
  /// The bundles for the first ranks of the player's tier.
  std::vector<std::string> GetCurrentTierRankedRewards() const;

  // The leaderboard in memory.

  const std::optional<CommonLeagueData>& LeagueData() const { return _leagueData; }
  /// The player's own row, or null.
  const CommonLeagueLeaderboardEntry* LocalUserData() const;
  /// 0 without a row.
  int GetLocalPlayerRank() const;
  /// Calls back after a successful fetch, or offline with the last-seen leaderboard.
  void GetLeaderboard(std::function<void()> callback = {}, bool updateCachedLeaderboard = false);
  /// Fetches the leaderboard unless that was done since the start. Before that, the last-seen one
  /// is in memory.
  void BringLeaderboardUpToDate();
  /// Reads the back end's reply.
  void ParseLeaderboard(const Value& data);
  /// Sends the player's record if its score differs from the leaderboard's.
  virtual void SyncLocalPlayerDataIfNeeded() = 0;

  // The leaderboard last seen, stored on the device.

  void TryLoadCachedLeaderboard(const std::function<void()>& callback = {});
  void UpdateCachedLeaderboard(bool overwriteExisting);
  void RemoveCachedLeaderboard();
  /// -1 if it has no row of the player.
  int GetCachedLocalPlayerRank() const;

  /// Whether the popup shows the player's climb between these ranks.
  bool ShouldAnimateToNewPosition = false;
  int PreviousLocalPlayerRank = -1, NewLocalPlayerRank = -1;
  void ForgetClimb();
  /// Queues the popup if the player has reached the first three, or moved among them.
  void ShowClimb(int previousRank);

  // Queued popups.

  /// Shows the leaderboard in memory.
  void ShowLeaderboardPopupWithCommand();
  void ShowQualificationPopupWithCommand(bool qualified, CommandQueue::ExclusivityType addType);
  /// Invites the player to qualify, once the end of the last league has been told. Offline it does
  /// not wait: the game may end first.
  void Invite();

  /// Ends a league whose reward has been paid: sets the next tier, and shows the result, the reward
  /// and the tier.
  void PlayRewardSequence(const LeagueReward& reward);

  void ResetCurrentEvent() override;
  bool IsEventExpired(const std::string& eventId) const override;
  /// After the event's end, true only if its last-seen leaderboard has the player, until they have
  /// the reward.
  bool IsShown() const override;

 protected:
  bool IsEventComplete(const EventConfig& event) const override;
  void OnEventComplete() override;
  void OnEventExpired() override;

  /// Called when the invitation is queued, or not needed because the player has qualified.
  virtual void OnInvited() {}
  /// Sends the player's record, by which the back end ranks them.
  void SendScore();
  /// Called after the record was sent. Asks for a partition or the leaderboard.
  virtual void FinishedLoadingData(bool success) = 0;
  /// Asks the back end to put the player into a partition. Does not call back on failure.
  void EnterPartition(std::function<void(const std::string& partitionId)> onEntered);

  // What a league adds to its end.
  virtual Owner<AbstractCommand> MakeRewardCommand(const RewardMap& rewards,
                                                   const LeagueResult& result) = 0;
  virtual void OnResultKnown(const LeagueResult& result) {}

 private:
  bool IsRanked() const;
  void OnAuthEvent(const AuthEvent& event);
  void OnPlayerReset(const ResetPlayerEvent&) { ForgetPlayer(); }
  void OnRecordReplaced(const RecordTakenOverEvent& event);
  void OnNetworkStatusChanged(const NetworkStatusChangedEvent& event);
  void ForgetPlayer();
  void PayUnclaimed();
  Task<> InviteAfterLastEnd();
  bool IsEndToBeTold() const;
  Owner<AbstractCommand> MakeResultCommand(const LeagueResult& result, bool closesByItself,
                                           std::function<void()> onShown) const;
  void ShowEnd(const RewardMap& rewards, const LeagueResult& result, std::function<void()> onTold);

  LeagueTraits _league;
  std::optional<CommonLeagueData> _leagueData;
  ReplyOrder _leaderboards;
  bool _isUpToDate = false;  // fetched, or being fetched
  AwaitedCall _farewell;
  Task<> _inviting;
};
