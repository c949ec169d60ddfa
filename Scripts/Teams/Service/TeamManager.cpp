#include "Scripts/Teams/Service/TeamManager.h"

#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Startup/StartupEvents.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Client/DataConverter.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Client/StartupAnswer.h"
#include "Scripts/Data/Client/TurboStartData.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/Hosted/FunctionsService.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Services/Remote/RemoteValue.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"

namespace {

using Feature = FeatureGates::FeatureType;

bool IsOff(std::initializer_list<Feature> features) {
  return !std::ranges::all_of(features, IsFeatureOn);
}

bool IsTeamFeatureOff() { return IsOff({Feature::TEAM}); }
bool IsTeamEventOff() { return IsOff({Feature::EVENTS, Feature::TEAM_EVENT}); }

bool HasReached(int levelId) {
  return PlayerPersistenceManager::IsPlayerLoaded() &&
         ThePlayer().HighestCompletedLevelId() >= levelId;
}

}  // namespace

void TeamManager::Init() {
  Subscribe();
  Events::AddListener(this, &TeamManager::OnStartupComplete);
  Events::AddListener(this, &TeamManager::OnLevelSuccess);
  Events::AddListener(this, &TeamManager::OnNetworkStatusChanged);
  Events::AddListener(this, &TeamManager::OnAuthEvent);
  Events::AddListener(this, &TeamManager::OnRecordTakenOver);
  Events::AddListener(this, &TeamManager::OnPurchaseComplete);
}

void TeamManager::Subscribe() {
  ExperimentManager& remote = ExperimentManager::Instance();
  remote.Subscribe(this, "teamConfig",
                   [this](const RemoteValue& value) { SetTeamRemoteConfig(value.Text); });
  remote.Subscribe(this, "teamInviteMinLevel",
                   [this](const RemoteValue& value) { _teamInviteMinLevel = value.ToInt(); });
  TurboStartData::Subscribe("Team", this, [this](const Value& team) {
    ParseTeamData(team.Entries(), true, StartupAnswer::LastSinceStart());
  });
  TurboStartData::Subscribe("TeamEventConfig", this, [this](const Value& event) {
    ParseTeamEventData(event.Entries(), StartupAnswer::LastSinceStart());
  });
  TurboStartData::Subscribe("PendingTeamRequests", this, [this](const Value& teamIds) {
    if (StartupAnswer::LastSinceStart() < _appliedAt) return;  // the list lacks the last request
    _pendingTeamJoinRequests = DataConverter::ToObject<std::vector<std::string>>(teamIds);
  });
}

void TeamManager::SetTeamRemoteConfig(Text json) {
  if (auto config = RemoteValue{.Text = json}.To<::TeamRemoteConfig>()) _teamRemoteConfig = config;
}

const TeamRemoteConfig& TeamManager::TeamRemoteConfig() const {
  static const ::TeamRemoteConfig none;
  return _teamRemoteConfig ? *_teamRemoteConfig : none;
}

bool TeamManager::IsTeamUnlocked() const {
  return _teamRemoteConfig && !IsTeamFeatureOff() && HasReached(_teamRemoteConfig->UnlockLevelId);
}

bool TeamManager::IsTeamPreviewUnlocked() const {
  return _teamRemoteConfig && !IsTeamFeatureOff() && HasReached(_teamRemoteConfig->PreviewLevelId);
}

bool TeamManager::IsJoinRequestPending(Text teamId) const {
  return std::ranges::count(_pendingTeamJoinRequests, teamId) > 0;
}

// Operations.

void TeamManager::Run(const Operation& operation, const Callback& callback) {
  bool isOff = operation.isOfEvent ? IsTeamEventOff() : IsTeamFeatureOff();
  if (isOff || GameManager::IsGameOffline()) return callback({});
  if (!operation.refusal.empty()) {
    DebugLog::LogError(operation.refusal);
    return callback({});
  }
  operation.send([self = Ref<TeamManager>(this), label = operation.label,
                  isOfEvent = operation.isOfEvent, isChange = operation.isChange,
                  sentAt = Clock::SinceStart(), onReply = operation.onReply,
                  isDone = operation.isDone, callback](const TransactionResult& result) {
    if (self && result.Success) {
      callback(onReply(result.DataObject));
      if (isChange) self->OnChanged(sentAt);
      return;
    }
    bool isCancelled = result.HasFailedWith(StatusCode::Cancelled);  // by a change of account
    if (!isCancelled)
      DebugLog::LogError(Format("[TeamManager] {0} error: {1}", label, result.DataString));
    if (self && isDone && !isCancelled)
      return self->LookAgain([=] { callback({.Success = isDone()}); });
    callback({});
    if (!self || !isChange) return;
    // An earlier look may not know what the change has done, such as taken an order.
    if (isOfEvent) self->_eventToldAt = Clock::SinceStart();
    self->LookAgain();
  });
}

/// If a later change was answered first, this one's reply has brought back an older record.
void TeamManager::OnChanged(double sentAt) {
  if (sentAt < _changeSentAt) return LookAgain();
  _changeSentAt = sentAt;
}

void TeamManager::LookAgain(std::function<void()> then) {
  GetTeamData([=, this, hadTeam = HasTeam()](bool answered) {
    if (answered && HasTeam()) GetTeamEventData();
    if (then) return then();
    if (hadTeam && !HasTeam()) DisplaySystemError(TeamErrorCode::UserNoTeam);
  });
}

bool TeamManager::IsAllowed(TeamRequestPermissions permissions) const {
  const std::string& player = AuthManager::Instance().UserId();
  switch (permissions) {
    case TeamRequestPermissions::Anyone:
      return true;
    case TeamRequestPermissions::NoTeam:
      return !_teamData && !HasTeam();
    case TeamRequestPermissions::TeamMember:
      return _teamData && _teamData->FindMember(player);
    case TeamRequestPermissions::TeamLeader:
      return IsTeamLeader();
    case TeamRequestPermissions::TeamCoLeader:
      return IsTeamLeader() || (_teamData && _teamData->IsCoLeader(player));
  }
  return false;
}

std::string TeamManager::RefusalOf(const ITeamRequest& request, Text label) const {
  if (!request.IsValid()) return Format("[TeamManager] {0} Request is invalid", label);
  if (!IsAllowed(request.RequiredPermissions()))
    return Format("[TeamManager] {0} Required permissions: {1}", label,
                  ToText(request.RequiredPermissions()));
  return "";
}

std::string TeamManager::RefusalOf(const TeamMemberRequest& request) const {
  const std::string name = ReadableName(typeid(request).name());
  std::string refusal = RefusalOf(static_cast<const ITeamRequest&>(request), name);
  if (refusal.empty() && !_teamData->FindMember(request.TargetUserId))
    return Format("[TeamManager] {0} Target player is not on the team: {1}", name,
                  request.TargetUserId);
  return refusal;
}

std::string TeamManager::RefusalWithoutTeam(Text label) const {
  return HasTeam() ? "" : Format("[TeamManager] {0}: Player is not on a team.", label);
}

// Events.

void TeamManager::OnStartupComplete(const StartupCompleteEvent&) {
  if (!_isTeamTold)
    LookAgain();
  else if (!HasTeam())  // the player's record came later, and can still name an old team
    DropTeam(false);
  PayForOrder();
  TryPlayFtueSequences();
  TryInitInviteRequests();
}

void TeamManager::OnNetworkStatusChanged(const NetworkStatusChangedEvent& event) {
  if (event.IsOffline) return;
  LookAgain();
  RetryInvite();
}

/// During start-up, `TurboStartData` tells of the team anyway.
void TeamManager::OnRecordTakenOver(const RecordTakenOverEvent&) {
  if (GameManager::Instance()->IsStartUpCompleted()) LookAgain();
}

void TeamManager::OnAuthEvent(const AuthEvent& event) {
  if (event.EventType != AuthEvent::Type::BackendIdentityChange) return;
  _teamData = nullptr;
  _teamId.clear();  // or the player would be told that they have lost it
  _teamMessageData = nullptr;
  _teamInviteeData = nullptr;
  _pendingTeamJoinRequests.clear();
  ParseTeamEventData({});
  if (!_linkedInviteCode.empty()) FinishLoadingTeamInviteDeepLink(_linkedInviteCode);
  GetTeamData([this](bool answered) {
    if (!answered || !HasTeam()) return;
    GetTeamMessages();
    GetTeamEventData();
  });
}
