#include "Scripts/Teams/Screens/GuildTeamInfoPopupController.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Teams/Kit/TeamJoinButton.h"
#include "Scripts/Teams/Members/GuildTeamMembersListPanel.h"
#include "Scripts/Teams/Screens/GuildInformationPopupController.h"
#include "Scripts/Teams/Screens/GuildTeamInfoPanel.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Framework/ShowPopup.h"

REGISTER(GuildTeamInfoPopupController)
REGISTER(GuildTeamInfoPopupControllerBasic)
REGISTER(GuildTeamInfoPopupControllerExtended)

void GuildTeamInfoPopupController::Init(const TeamInfo& team) {
  _teamInfo = team;
  CloseWhenOffline();
  _team->Init(team);
  if (_members) _members->Init(team);
  if (_join) {
    _join->Show(team);
    _join->Object()->SetActive(team.TeamId != TeamManager::Instance().TeamId());
  }
  PopupController::Init();
}

void GuildTeamInfoPopupController::OnJoinTeamPressed() {
  JoinTeam(JoinTeamRequest(_teamInfo.TeamId), "Msg_Team_Leave_Confirmation",
           [this](const TeamAnswer& answer) { OnJoinAnswered(answer); });
}

void GuildTeamInfoPopupController::OnJoinAnswered(const TeamAnswer& answer) {
  if (answer.Error == TeamErrorCode::UserHasTeam)
    DebugLog::LogError("[TeamInfo] Unable to leave current team.");
  TeamRequestResponseEvent response;
  response.Success = answer.Success;
  Events::Raise(response);
  OnCancel();
}

void GuildTeamInfoPopupController::OnInfoPressed() {
  ShowPopup<GuildInformationPopupController>(GuildInformationPopupController::InfoPage::Guilds);
}
