#include "Scripts/Teams/Search/GuildTeamListItemComponent.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Scripts/Teams/Kit/TeamFriends.h"
#include "Scripts/Teams/Kit/TeamJoinButton.h"
#include "Scripts/Teams/Kit/TeamSymbol.h"
#include "Scripts/Teams/Screens/GuildTeamInfoPopupController.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Profile/PlayerUtils.h"

REGISTER(GuildTeamListItemComponent)

void GuildTeamListItemComponent::Init(const TeamInfo& team) {
  _team = team;
  TeamSymbol::Show(_symbol, team.SymbolId);
  _name->SetText(PlayerUtils::NameInText(team.Name));
  _members->SetText(Format("{0}/{1}", team.MemberCount, team.MaxMemberCount));
  _friendMark->SetActive(std::ranges::any_of(
      team.Members, [](const auto& member) { return IsFacebookFriend(member.second); }));
  _joinButton->Show(team);
  ComponentController::Init();
}

Ref<SceneObject> GuildTeamListItemComponent::JoinButton() const { return _joinButton->Object(); }

void GuildTeamListItemComponent::OnJoinButton() {
  Events::Raise(TeamRequestSentEvent());
  // Must not use the row, which the next list removes.
  TeamManager::Instance().JoinTeamRequest(JoinTeamRequest(_team.TeamId), [](bool isDone) {
    TeamRequestResponseEvent response;
    response.Success = isDone;
    Events::Raise(response);
  });
}

void GuildTeamListItemComponent::OnTeamInfo() {
  ShowPopup<GuildTeamInfoPopupControllerExtended>(_team);
}
