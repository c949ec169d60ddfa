#include "Scripts/Teams/Members/GuildMemberListItemComponent.h"

#include "Engine/Data/Register.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Teams/Kit/TeamFriends.h"
#include "Scripts/Teams/Kit/TeamMemberFace.h"
#include "Scripts/Teams/Screens/GuildAboutPlayerPopupController.h"
#include "Scripts/UI/Framework/ShowPopup.h"

REGISTER(GuildMemberListItemComponent)

void GuildMemberListItemComponent::Init(int rank, const std::string& memberId,
                                        const TeamMemberProfile& profile, TeamRole role,
                                        bool interactive) {
  _memberId = memberId;
  _profile = profile;
  if (memberId == AuthManager::Instance().UserId()) {
    _profile.PlayerName = PlayerRecord().playerName;
    _backing->SetSprite(_ownBacking);
  }
  _face->Show(_profile, role);
  _rank->SetText(ToText(rank));
  _level->SetText(Localize("Lbl_Member_Level", profile.MaxLevelId));
  _helps->SetText(ToText(profile.LivesSentCount));
  _points->SetText(ToText(profile.EventScore));
  _aboutButton->Object()->SetActive(interactive);
  _friendMark->SetActive(IsFacebookFriend(profile));
  _onlineMark->SetActive(profile.IsOnline());
  ComponentController::Init();
}

void GuildMemberListItemComponent::OnPlayerInfo() {
  ShowPopup<GuildAboutPlayerPopupController>(_memberId, _profile, false);
}
