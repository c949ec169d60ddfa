#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "Engine/Data/Value.h"
#include "Engine/Tasks/Completion.h"
#include "Engine/Tasks/Task.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Teams/Records/TeamMessageData.h"
#include "Scripts/Teams/Records/TeamRemoteConfig.h"
#include "Scripts/Teams/Records/TeamRequests.h"
#include "Scripts/Teams/Service/TeamAnswer.h"
#include "Scripts/Teams/Service/TeamUpdates.h"

struct AuthEvent;
struct ClaimTaskRequest;
struct InAppPurchaseCompleteEvent;
struct LevelSuccessEvent;
struct NetworkStatusChangedEvent;
struct PlayerDataLoadedEvent;
struct RecordTakenOverEvent;
struct StartupCompleteEvent;
struct TeamEventData;
struct TransactionResult;
struct UpdateTaskProgressRequest;

/// The team service: knows the player's team, its chat and its event. Nothing else talks to the
/// back end about teams. A screen calls an operation, which answers exactly once, and redraws
/// itself on the events of `TeamUpdates.h`:
///   TeamManager::Instance().KickPlayer(KickPlayerRequest(userId), Bind([this](bool kicked)
///   {...}));
/// Replies replace whole records: keep the pointer while you show one.
class TeamManager : public SingletonObject<TeamManager> {
 public:
  using Callback = Completion<TeamAnswer>;
  using Text = const std::string&;

  void Init();

  // State.

  /// Empty without a team.
  Text TeamId() const { return _teamId; }
  bool HasTeam() const { return !_teamId.empty(); }
  /// Whether the back end has named a team or none. A game started offline knows of no team.
  bool IsTeamTold() const { return _isTeamTold; }
  /// None without a team, and until the first reply.
  const std::shared_ptr<::TeamData>& TeamData() const { return _teamData; }
  bool IsTeamLeader() const { return _teamData && _teamData->IsTeamLeader(); }
  /// The last other team that was fetched by its id.
  const std::shared_ptr<::TeamData>& TempTeamData() const { return _otherTeamData; }
  const std::shared_ptr<::TeamMessageData>& TeamMessageData() const { return _teamMessageData; }
  const std::shared_ptr<::TeamEventData>& TeamEventData() const { return _teamEventData; }
  std::int64_t NextEventStartTime() const { return _nextEventStartTime; }
  std::int64_t NextEventEndTime() const { return _nextEventEndTime; }
  /// 0 if unknown.
  int NextEventUnlockLevelId() const { return _nextEventUnlockLevelId; }
  /// All 0 before remote configuration arrives; teams are locked until then.
  const ::TeamRemoteConfig& TeamRemoteConfig() const;
  bool IsTeamUnlocked() const;
  /// Whether the player can read what teams are, some levels before they unlock.
  bool IsTeamPreviewUnlocked() const;
  /// Players below this level see no invites.
  int TeamInviteMinLevel() const { return _teamInviteMinLevel; }
  /// Whether the player has asked to join and awaits an answer.
  bool IsJoinRequestPending(Text teamId) const;

  // Teams and their members.

  void GetTeamData(Callback callback = {});
  /// Fetches the team and its event again. Then calls `then`, or without it tells the player if
  /// they have lost their team.
  void LookAgain(std::function<void()> then = {});
  /// Raises `NotPlayerTeamDataUpdate`.
  void GetTeamDataById(Text teamId, Callback callback = {});
  /// Raises `TeamSearchResultsUpdate`.
  void TeamSearch(const TeamSearchRequest& request, Callback callback = {});
  /// Joins an open team that suits the player. Fails with `NoTeamAvailable` if there is none.
  void TeamAutoJoin(Callback callback = {});
  void CreateTeam(const CreateTeamRequest& request, Callback callback = {});
  void UpdateTeam(const UpdateTeamRequest& request, Callback callback = {});
  /// True even if the team must still accept the player.
  void JoinTeamRequest(const ::JoinTeamRequest& request, Callback callback = {});
  /// For a player with a team, who leaves it only if nothing else prevents the change.
  /// `UserHasTeam` means that they are still in it.
  void ChangeTeams(const ::JoinTeamRequest& request, Callback callback = {});
  void JoinTeamResponse(const ::JoinTeamResponse& request, Callback callback = {});
  void LeaveTeam(Callback callback = {});
  void MakePlayerLeader(const MakePlayerLeaderRequest& request, Callback callback = {});
  void PromotePlayer(const PromotePlayerRequest& request, Callback callback = {});
  void DemotePlayer(const DemotePlayerRequest& request, Callback callback = {});
  void KickPlayer(const KickPlayerRequest& request, Callback callback = {});
  void PokePlayer(const PokePlayerRequest& request, Callback callback = {});

  // The chat.

  /// Which messages to fetch, by default the newest.
  struct MessagePage {
    std::optional<int> count;
    std::optional<std::int64_t> beforeMillis, afterMillis;
    bool appendToExisting = false;  ///< otherwise replaces what is held
  };
  void GetTeamMessages(const MessagePage& page, Callback callback = {});
  void GetTeamMessages() { GetTeamMessages({}); }
  void SendTeamMessage(Text message, Callback callback = {});
  void ReportTeamMessage(Text messageId, Callback callback = {});

  // Lives.

  bool CanPlayerRequestLives();
  std::int64_t GetNextLivesRequestEligibleTime() const;
  /// True even if the member has no open request.
  bool IsTeamMemberLivesRequestFulfilled(Text targetUserId) const;
  /// True even if the member has no open request.
  bool DidPlayerAlreadySendLivesToTeamMember(Text targetUserId) const;
  bool LifeRequestInProgress() const { return _lifeRequestInProgress; }
  void SendTeamLivesRequest(Callback callback = {});
  void SendLifeToTeamMemeber(Text targetUserId, Callback callback = {});

  // Invites.

  /// The code becomes the record's `PlayerInviteCode`.
  void CreateTeamInvite(const CreateInviteRequest& request, Callback callback = {});
  /// The invite becomes `TeamInviteeData`, unless another one was asked for meanwhile.
  void GetTeamInviteData(const TeamInviteDataRequest& request, Callback callback = {});
  const std::shared_ptr<TeamInviteData>& TeamInviteeData() const { return _teamInviteeData; }
  /// For an invite that was used, declined or is void. A newer one stays.
  void ClearInvite(Text code);
  /// The first argument is the invite code.
  void OnTeamInviteDeepLinkReceived(const std::vector<std::string>& args);

  // The way into a team.

  void StartTeamResurfacingPopupTimer(bool ignoreExistingTime);
  /// From time to time, reminds a player without a team.
  void TryScheduleTeamResurfacingPopup();
  void TryPlayFtueSequences();
  /// Queues a team's scripted sequence.
  void TryPlaySequence(Text sequenceKey, bool runIfCompleted, CommandQueue::CommandType type);

  // The team event.

  void GetTeamEventData();
  void ClaimTask(const ClaimTaskRequest& request, Callback callback = {});
  void UpdateTaskProgress(const UpdateTaskProgressRequest& request, Callback callback = {});
  void QuitTask(Callback callback = {});

  // Called with start-up data and remote configuration.

  void SetTeamRemoteConfig(Text json);
  // Both ignore a reply to a look that a newer one has overtaken. `askedAt` is when it was asked
  // for, as in `Clock::SinceStart`. A reply to a change always counts, and as the newest.
  TeamErrorCode ParseTeamData(const ValueMap& reply, bool forceReset,
                              double askedAt = Clock::SinceStart());
  TeamErrorCode ParseTeamEventData(const ValueMap& reply, double askedAt = Clock::SinceStart());
  /// Shows the error in the open team popup.
  static void DisplaySystemError(TeamErrorCode code);

 private:
  /// A call to the back end, with its checks and its reply.
  struct Operation {
    const char* label = "";  ///< for the log
    bool isOfEvent = false;  ///< needs the team event's switch, not the teams'
    bool isChange = false;   ///< after a failure, looks whether only the reply was lost
    std::string refusal;     ///< why the game does not send it, or empty
    std::function<void(Completion<TransactionResult>)> send;
    std::function<TeamAnswer(const ValueMap& reply)> onReply;
    std::function<bool()> isDone;  ///< after a failure and a look: whether only the reply was lost
  };
  void Run(const Operation& operation, const Callback& callback);
  void OnChanged(double sentAt);
  bool IsAllowed(TeamRequestPermissions permissions) const;
  std::string RefusalOf(const ITeamRequest& request, Text label) const;
  std::string RefusalOf(const TeamMemberRequest& request) const;
  std::string RefusalOf(const ClaimTaskRequest& request) const;
  std::string RefusalWithoutTeam(Text label) const;

  // Teams and members (TeamOperations.cpp)
  using MemberCall = void (*)(Text teamId, Text userId, Completion<TransactionResult> callback);
  using OnMember = std::function<void(const TeamMemberProfile&)>;
  void ChangeMember(const char* label, const TeamMemberRequest& request, MemberCall call,
                    OnMember record, Callback callback);
  void ChangeRole(const char* label, const TeamMemberRequest& request, MemberCall call, int steps,
                  Callback callback);
  void AskToJoin(const ::JoinTeamRequest& request, Text refusal,
                 std::function<TeamAnswer(const ValueMap& reply)> onReply, Callback callback);
  TeamAnswer OnJoinAnswered(const ::JoinTeamRequest& request, const ValueMap& reply);
  void OnTeamJoined(bool isForced, bool isInvited);

  // Replies (TeamReplies.cpp)
  static TeamErrorCode ParseErrorCodes(const ValueMap& reply);
  bool TryHandleTeamError(TeamErrorCode code);
  void DropTeam(bool isNews);

  // Chat and lives (TeamMessages.cpp)
  void TakeMessages(const ValueMap& reply);
  void OnLifeSent(Text targetUserId);
  void EarnForLivesSent();
  void Append(::TeamMessageData page);
  void TryNotifyNewMessageEvent() const;

  // The team event (TeamEventOperations.cpp)
  void PayForOrder();
  void OnTaskClaimed(bool isBought);
  bool TryHandleTeamEventError(TeamErrorCode code);
  void TryParseNextTeamEvent(const ValueMap& reply);
  void TryGetNextEventData();
  Task<> FetchNextEvent(std::int64_t fetchTime);

  // Invites (TeamInvites.cpp)
  void FinishLoadingTeamInviteDeepLink(std::string inviteCode);
  void OfferLinkedInvite();
  bool IsInviteHeld(Text code) const;
  bool IsInviteOffered(Text code) const;
  void OfferInvite();
  void TryInitInviteRequests();
  void RetryInvite();
  void OnPlayerDataLoaded(const PlayerDataLoadedEvent& event);

  void Subscribe();
  void OnStartupComplete(const StartupCompleteEvent& event);
  void OnLevelSuccess(const LevelSuccessEvent& event) { TryPlayFtueSequences(); }
  void OnPurchaseComplete(const InAppPurchaseCompleteEvent& event) {
    TryScheduleTeamResurfacingPopup();
  }
  void OnNetworkStatusChanged(const NetworkStatusChangedEvent& event);
  void OnAuthEvent(const AuthEvent& event);
  void OnRecordTakenOver(const RecordTakenOverEvent& event);

  bool _isTeamTold = false;
  // Moments as in `Clock::SinceStart`, to tell which replies are outdated.
  double _teamToldAt = 0, _eventToldAt = 0;  // the `askedAt` of the last replies taken
  double _livesToldAt = 0;                   // when the player's last deed in the chat was answered
  double _appliedAt = 0;                     // when their last request to join a team was answered
  double _changeSentAt = 0;                  // when the last answered change was sent
  int _searches = 0;
  std::string _teamId;
  std::optional<::TeamRemoteConfig> _teamRemoteConfig;
  std::shared_ptr<::TeamData> _teamData, _otherTeamData;
  std::shared_ptr<::TeamEventData> _teamEventData;
  std::shared_ptr<::TeamMessageData> _teamMessageData;
  std::shared_ptr<TeamInviteData> _teamInviteeData;
  std::int64_t _nextEventStartTime = 0, _nextEventEndTime = 0;
  int _nextEventUnlockLevelId = 0;
  int _nextEventRetries = 0;
  bool _isBuyingOrder = false;
  Task<> _nextEventFetch;
  int _teamInviteMinLevel = 0;
  std::vector<std::string> _pendingTeamJoinRequests;
  bool _lifeRequestInProgress = false;
  std::string _linkedInviteCode;   // of the last followed link, until its invite is over
  std::string _offeredInviteCode;  // of the last offered invite
  double _linkFollowedAt = 0, _inviteOfferedAt = -1;  // as in `Clock::SinceStart`
};
