#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "Scripts/App/Commands/AbstractCommand.h"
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

/// What tells the leagues with tiers from each other; `CommonLeaderboardEventManager` makes it.
struct LeagueTraits {
  PlayerKeyValue::Key lastSeenLeaderboard, qualifiedConfigId;
  const Class& (*popup)();               ///< a `LeaguePopup`
  const Class& (*qualificationPopup)();  ///< a `LeagueQualificationPopup`
  const char* qualificationTitle;        ///< the text under which the reward for it is shown
  void (*raiseLeaderboardUpdate)() = nullptr;
};

/// What the leagues with tiers share. The player first qualifies; then the back end ranks him in a
/// partition, of which this keeps the leaderboard. The one that he has seen last stays on the
/// device: it is shown when the back end cannot be reached, and tells when he has climbed among the
/// first three since. At the end a mail brings his reward and his next tier.
class CommonLeaderboard : public EventFamily {
 public:
  CommonLeaderboard(const EventFamilyTraits& family, const LeagueTraits& league);

  // The player in the current event.

  /// None without an event, or before it has begun for the player. Each sync replaces it.
  PlayerEventData* CurrentEventData() const;
  const CommonLeagueEventConfig* CurrentLeague() const;
  virtual bool IsQualifiedForEvent() const = 0;
  bool HasPartitionId() const;
  bool HasClaimedQualificationReward() const;
  /// What must be collected or won to qualify; the data's `maxEventLevel` counts up to it.
  virtual int GetQualificationRequired() const = 0;
  /// Pays it once, and has it shown later if the caller does not. None when there is nothing (more)
  /// to pay.
  const StoreItem* ClaimQualificationReward();
  std::string QualificationTitle() const { return _league.qualificationTitle; }
  /// The event of which the player has last claimed it.
  std::string GetLatestQualifiedEventId() const;
  /// The bundles for the first ranks of the player's tier.
  std::vector<std::string> GetCurrentTierRankedRewards() const;

  // The leaderboard in memory.

  const std::optional<CommonLeagueData>& LeagueData() const { return _leagueData; }
  /// The player's own row, if he has one.
  const CommonLeagueLeaderboardEntry* LocalUserData() const;
  /// 0 without a row.
  int GetLocalPlayerRank() const;
  /// The callback comes after a fetch that succeeded, or offline with the last-seen leaderboard.
  void GetLeaderboard(std::function<void()> callback = {}, bool updateCachedLeaderboard = false);
  /// Asks for it unless that has been done since the start: what is in memory then is the one that
  /// the player has seen last.
  void BringLeaderboardUpToDate();
  /// Takes in what the back end has answered.
  void ParseLeaderboard(const Value& data);
  /// Sends the player's record when the leaderboard shows another score than that has.
  virtual void SyncLocalPlayerDataIfNeeded() = 0;

  // The one that the player has seen last.

  void TryLoadCachedLeaderboard(const std::function<void()>& callback = {});
  void UpdateCachedLeaderboard(bool overwriteExisting);
  void RemoveCachedLeaderboard();
  /// -1 without a copy or a row in it.
  int GetCachedLocalPlayerRank() const;

  /// The popup is to show how the player has climbed, from one rank to the other.
  bool ShouldAnimateToNewPosition = false;
  int PreviousLocalPlayerRank = -1, NewLocalPlayerRank = -1;
  void ForgetClimb();
  /// Queues the popup when the player has come among the first three, or moved there.
  void ShowClimb(int previousRank);

  // Queued popups.

  /// With the leaderboard in memory.
  void ShowLeaderboardPopupWithCommand();
  void ShowQualificationPopupWithCommand(bool qualified, CommandQueue::ExclusivityType addType);
  /// To qualify. How the last league has ended is told first, however late its mail comes. Who
  /// starts without the network is invited at once: the game may end before it is back.
  void Invite();

  /// The end of a league, whose reward has been paid: takes the next tier, and shows the result,
  /// the reward and the tier.
  void PlayRewardSequence(const LeagueReward& reward);

  void ResetCurrentEvent() override;
  bool IsEventExpired(const std::string& eventId) const override;
  /// After its end only for who was ranked in it, until he has his reward.
  bool IsShown() const override;

 protected:
  bool IsEventComplete(const EventConfig& event) const override;
  void OnEventComplete() override;
  void OnEventExpired() override;

  /// The invitation is in the queue, or the player has qualified before it could come.
  virtual void OnInvited() {}
  /// Sends the player's record, by which the back end ranks the player.
  void SendScore();
  /// Asks what follows now that the back end has the record: for a partition, or the leaderboard.
  virtual void FinishedLoadingData(bool success) = 0;
  /// Asks the back end to put the player into a partition; not called back when it cannot.
  void EnterPartition(std::function<void(const std::string& partitionId)> onEntered);

  // What a league adds to its end.
  virtual Owner<AbstractCommand> MakeRewardCommand(const RewardMap& rewards,
                                                   const LeagueResult& result) = 0;
  virtual void OnResultKnown(const LeagueResult& result) {}

 private:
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
  bool _isUpToDate = false;  // or on its way
  AwaitedCall _farewell;
  Task<> _inviting;
};
