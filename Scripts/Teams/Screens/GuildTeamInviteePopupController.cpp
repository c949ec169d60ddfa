#include "Scripts/Teams/Screens/GuildTeamInviteePopupController.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Teams/Kit/TeamSymbol.h"
#include "Scripts/Teams/Popup/GuildManagerPopupController.h"
#include "Scripts/Teams/Screens/TeamCommands.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Profile/PlayerUtils.h"

REGISTER(GuildTeamInviteePopupController)

int GuildTeamInviteePopupController::RequiredLevel(const TeamInfo& team) {
  return std::max(team.MinLevel, TeamManager::Instance().TeamRemoteConfig().UnlockLevelId);
}

bool GuildTeamInviteePopupController::IsOpenTo(const TeamInfo& team) {
  return PlayerRecord().maxLevelId >= RequiredLevel(team);
}

std::string GuildTeamInviteePopupController::PreviewMarker(const TeamInfo& team) {
  return "Preview_" + team.TeamId;
}

void GuildTeamInviteePopupController::Init(const std::shared_ptr<TeamInviteData>& invite) {
  _data = invite;
  const TeamInfo& team = invite->Team;
  bool hasTeam = TeamManager::Instance().HasTeam();
  bool isMember = hasTeam && TeamManager::Instance().TeamId() == team.TeamId;
  bool isTooLow = !isMember && !IsOpenTo(team);
  using enum TeamInviteUpdateEvent::UpdateType;
  Record(isTooLow ? PlayerLowLevel : JoinOrDecline);
  if (isMember) return EndInvite(Outcome::TeamAlreadyJoined);
  if (team.IsFull && !isTooLow) return EndInvite(Outcome::TeamFull_Invitee);

  TeamSymbol::Show(_symbol, team.SymbolId);
  _teamName->SetText(PlayerUtils::NameInText(team.Name));
  _message->SetText(
      Localize(hasTeam ? "Guild_Invite_Popup3_Copy_gv7" : "Guild_Invite_Popup2_Copy_gv7",
               PlayerUtils::NameInText(invite->Sender.PlayerName)));
  if (isTooLow) ShowPreview();
  PopupController::Init();
}

void GuildTeamInviteePopupController::ShowPreview() {
  _message->SetText(Localize("Guild_Invite_Popup1_Copy1_gv7",
                             PlayerUtils::NameInText(_data->Sender.PlayerName),
                             RequiredLevel(_data->Team)));
  _joinButton->SetActive(false);
  _declineButton->SetActive(false);
  std::string marker = PreviewMarker(_data->Team);
  if (!IsFtueCompleted(marker)) PlayerRecord().completedFtues.push_back(marker);
  CommandQueue::Instance().AddCommand(TeamCommands::OpenGuildInvite(_data), false,
                                      CommandQueue::ExclusivityType::KeepNewOnly);
}

void GuildTeamInviteePopupController::OnJoinPressed() {
  JoinTeam(JoinTeamRequest(_data->Team.TeamId, _data->InviteCode),
           "Guild_Invite_LeaveTeam_Copy_gv7",
           [this](const TeamAnswer& answer) { OnJoinAnswered(answer); });
}

/// The invite is kept if joining failed.
void GuildTeamInviteePopupController::OnJoinAnswered(const TeamAnswer& answer) {
  if (answer.Success) return EndInvite(Outcome::TeamJoined);
  if (answer.Error == TeamErrorCode::UserHasTeam) {
    DebugLog::LogError("[TeamInvite] Unable to leave current team.");
    return OnCancel();
  }
  DebugLog::LogError("[TeamInvite]Unable to join team " + _data->Team.TeamId +
                     " with invite code " + _data->InviteCode);
  ShowPopup<GuildTeamSmallMessagePopupController>(
      answer.Error == TeamErrorCode::TeamFull ? Outcome::TeamFull_Invitee : Outcome::TeamJoinError);
  OnCancel();
}

void GuildTeamInviteePopupController::EndInvite(Outcome outcome) {
  TeamManager::Instance().ClearInvite(_data->InviteCode);
  std::function<void()> goOn;
  if (outcome == Outcome::TeamJoined)
    goOn = [] { GuildManagerPopupController::Open(GuildTabType::Chat); };
  ClosePopup([=] { ShowPopup<GuildTeamSmallMessagePopupController>(outcome, goOn); });
}

void GuildTeamInviteePopupController::OnDeclinePressed() {
  Record(TeamInviteUpdateEvent::UpdateType::Declined);
  TeamManager::Instance().ClearInvite(_data->InviteCode);
  OnCancel();
}

void GuildTeamInviteePopupController::Record(TeamInviteUpdateEvent::UpdateType type) const {
  AnalyticsManager::RecordTeamInviteUpdate({.RequiredLevel = RequiredLevel(_data->Team),
                                            .IsPlayerElegible = !_data->Team.IsFull,
                                            .TeamId = _data->Team.TeamId,
                                            .TeamUpdateType = type});
}
