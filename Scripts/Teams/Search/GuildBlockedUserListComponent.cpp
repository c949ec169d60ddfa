#include "Scripts/Teams/Search/GuildBlockedUserListComponent.h"

#include "Engine/Data/Register.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Data/Record/PlayerData.h"
#include "Scripts/Teams/Kit/TeamMemberFace.h"
#include "Scripts/Teams/Records/TeamInfo.h"

REGISTER(GuildBlockedUserListComponent)

void GuildBlockedUserListComponent::Init(const PlayerCloudData& user,
                                         std::function<void()> onClicked) {
  TeamMemberProfile profile;
  profile.FacebookId = user.FacebookId.value_or("");
  profile.PlayerName = user.playerName;
  profile.PlayerIcon = user.playerIcon;
  profile.PlayerIconId = user.playerIconId.value_or("");
  profile.PremiumBakingPassExpirationTimeMs = user.PremiumBakingPassExpirationTimeMs;
  profile.LastSeen = user.lastSeen;
  _face->Show(profile);
  _level->SetText(Localize("Lbl_Member_Level", user.maxLevelId));
  _onlineMark->SetActive(profile.IsOnline());
  _onClicked = std::move(onClicked);
  ShowBlocked();
  ComponentController::Init();
}

void GuildBlockedUserListComponent::ToggleBlocked() {
  _isBlocked = !_isBlocked;
  ShowBlocked();
  _onClicked();
}

void GuildBlockedUserListComponent::ShowBlocked() {
  _blockedFace->SetActive(_isBlocked);
  _unblockedFace->SetActive(!_isBlocked);
}
