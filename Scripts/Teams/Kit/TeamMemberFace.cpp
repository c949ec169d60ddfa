#include "Scripts/Teams/Kit/TeamMemberFace.h"

#include "Engine/Data/Register.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Profile/PlayerUtils.h"

REGISTER(TeamMemberFace)

void TeamMemberFace::Show(const TeamPlayerLook& look, const std::string& userId) {
  const auto& team = TeamManager::Instance().TeamData();
  Show(look, team ? team->GetMemberRole(userId) : TeamRole::Member);
}

void TeamMemberFace::Show(const TeamPlayerLook& look, TeamRole role) {
  Show(look);
  ShowRole(role);
}

void TeamMemberFace::Show(const TeamPlayerLook& look) {
  ShowRole(std::nullopt);
  if (_name)
    _name->SetText(
        PlayerUtils::NameInLists(look.PlayerName, look.PremiumBakingPassExpirationTimeMs));
  if (_frame) _frame->SetActive(!look.HasSeasonPass());
  if (_goldFrame) _goldFrame->SetActive(look.HasSeasonPass());
  // Pictures from the social network can be late: only the last request counts.
  look.FindPicture(Bind([this, shown = ++_shown](Asset<Sprite> picture) {
    if (picture && shown == _shown) _portrait->SetSprite(picture);
  }));
}

void TeamMemberFace::ShowPlayer() {
  Show(TeamPlayerLook::OfPlayer(), AuthManager::Instance().UserId());
}

void TeamMemberFace::ShowRole(std::optional<TeamRole> role) {
  const std::pair<TeamRole, const std::vector<Ref<SceneObject>>&> marks[] = {
      {TeamRole::New, _new},
      {TeamRole::Member, _member},
      {TeamRole::CoLeader, _coleader},
      {TeamRole::Leader, _leader}};
  for (const auto& [markedRole, objects] : marks) {
    for (const Ref<SceneObject>& mark : objects) mark->SetActive(markedRole == role);
  }
}
