#include "Scripts/Teams/Members/GuildMyTeamPanel.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Controls.h"
#include "Scripts/Teams/Kit/TeamSymbol.h"
#include "Scripts/Teams/Members/GuildMemberListItemComponent.h"
#include "Scripts/Teams/Members/GuildMyTeamListAddon.h"
#include "Scripts/Teams/Popup/GuildManagerPopupController.h"
#include "Scripts/Teams/Screens/GuildAboutMyTeamPopupController.h"
#include "Scripts/Teams/Screens/GuildInformationPopupController.h"
#include "Scripts/Teams/Screens/GuildTeamInvitePopupController.h"
#include "Scripts/Teams/Screens/GuildTeamSmallMessagePopupController.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Profile/PlayerUtils.h"

REGISTER(GuildMyTeamPanel)

void GuildMyTeamPanel::Init(const Ref<GuildManagerPopupController>& popup, GuildTabType tab) {
  ShowTeam();
  GuildPanel::Init(popup, tab);
}

void GuildMyTeamPanel::OnActivated() {
  Events::AddListenerWhileActive(this, &GuildMyTeamPanel::OnTeamDataUpdate);
}

/// Into a private team, only the leader can invite others.
void GuildMyTeamPanel::ShowTeam() {
  const auto& team = TeamManager::Instance().TeamData();
  _inviteButton->SetActive(team && (!team->RequiresJoinApproval || team->IsTeamLeader()));
  _teamName->SetText(team ? PlayerUtils::NameInText(team->Name) : "");
  if (team) TeamSymbol::Show(_symbol, team->SymbolId);
}

void GuildMyTeamPanel::OnInfoButton() {
  if (TeamManager::Instance().TeamData())
    ShowPopup<GuildAboutMyTeamPopupController>(Popup());
  else
    ShowPopup<GuildInformationPopupController>(
        GuildInformationPopupController::InfoPage::Team_Create);
}

void GuildMyTeamPanel::OnInviteButton() {
  const auto& team = TeamManager::Instance().TeamData();
  if (team && team->IsFull)
    ShowPopup<GuildTeamSmallMessagePopupController>(
        GuildTeamSmallMessagePopupController::DisplayType::TeamFull_Inviter);
  else
    ShowPopup<GuildTeamInvitePopupController>();
}

Ref<GuildMemberListItemComponent> GuildMyTeamPanel::GetLocalUserEntry() const {
  return _list->LocalUser();
}

void GuildMyTeamPanel::ScrollToBottom() {
  if (auto row = GetLocalUserEntry()) _scrollView->Show(*row->Get<Rectangle>());
}

Ref<SceneObject> GuildMyTeamPanel::FindForTutorial(const std::string& part) {
  if (part != "LocalUser" || !GetLocalUserEntry()) return nullptr;
  ScrollToBottom();
  return GetLocalUserEntry()->Object();
}
