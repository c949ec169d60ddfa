#include "Scripts/Teams/Screens/GuildAboutMyTeamPopupController.h"

#include "Engine/Data/Register.h"
#include "Scripts/Teams/Popup/GuildManagerPopupController.h"
#include "Scripts/Teams/Popup/GuildSystemMessageEvent.h"
#include "Scripts/Teams/Screens/GuildTeamInfoPanel.h"
#include "Scripts/Teams/Service/TeamManager.h"

REGISTER(GuildAboutMyTeamPopupController)

void GuildAboutMyTeamPopupController::Init(const Ref<GuildManagerPopupController>& teamPopup) {
  _popup = teamPopup;
  const auto& team = TeamManager::Instance().TeamData();
  if (!team) return OnCancel();
  CloseWhenOffline();
  _editButton->SetActive(team->IsTeamLeader());
  _teamInfo->Init(*team);
  PopupController::Init();
}

void GuildAboutMyTeamPopupController::OnLeaveTeamPressed() {
  std::function<void(bool)> onLeft = Bind([this](bool isOut) {
    SetWaiting(false);
    if (!isOut) return GuildSystemMessageEvent::Show("Msg_Leave_Team_Failed_Error");
    ClosePopup([popup = _popup] {
      if (popup) popup->SwitchToSearchTab();
    });
  });
  AskToLeave("Msg_Team_Leave_Confirmation", "Title_Team_Leave",
             [=] { TeamManager::Instance().LeaveTeam(onLeft); });
}

void GuildAboutMyTeamPopupController::OnEditTeamPressed() {
  ClosePopup([popup = _popup] {
    if (popup) popup->SwitchToEditTeamTab();
  });
}
