#include "Scripts/Social/FriendsPage/FbFriendComponent.h"

#include "Engine/Data/Register.h"
#include "Scripts/Social/FriendsPage/FriendLooks.h"
#include "Scripts/Social/SocialManager.h"
#include "Scripts/UI/Profile/PlayerUtils.h"

REGISTER(FbFriendComponent)

void FbFriendComponent::Initialize(const FacebookFriendData& fbFriend,
                                   std::function<void(bool)> onToggleChanged) {
  _friendId = fbFriend.Id;
  _playerName->SetText(PlayerUtils::NameInText(FriendLooks::ShortName(fbFriend.Name)));
  SocialManager::Instance()->GetFriendTexture(_friendId, FriendLooks::ShowIn(_picture));
  _checkmark->Changed().Add(std::move(onToggleChanged));
  Init();
}
