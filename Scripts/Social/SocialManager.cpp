#include "Scripts/Social/SocialManager.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/RemoteValue.h"
#include "Scripts/Services/SignIn/AuthManager.h"

REGISTER(SocialManager)

void SocialManager::OnCreated() {
  Events::AddListener(this, &SocialManager::OnAuthEvent);
  Events::AddListener(this, &SocialManager::OnNetworkStatusChanged);
  ExperimentManager::Instance().Subscribe(
      this, "viralQuestRewards", RemoteValue::Taker(this, &SocialManager::SetFriendRewardQuests));
}

void SocialManager::OnAuthEvent(const AuthEvent& event) {
  using enum AuthEvent::Type;
  switch (event.EventType) {
    case BackendIdentityChange:
      _retryFetchCount = 0;
      ResetFbData();
      ResetInGameFriendsData();
      [[fallthrough]];
    case BackendAuthComplete:
      GetFacebookData(false);
      return FetchFriends();
    case FacebookLinkSuccess:
      return GetFacebookData(false);
    case FacebookUnlinkSuccess:
      _retryFetchCount = 0;
      return;
    default:
      return;
  }
}

/// Fetches what is still missing. On the map, all comes with the mail.
void SocialManager::OnNetworkStatusChanged(const NetworkStatusChangedEvent& event) {
  bool isOnMap = MapController::Exists() && MapController::Instance()->MapIsReady();
  if (event.IsOffline || isOnMap) return;
  if (!FacebookData) GetFacebookData(false);
  if (!_areInvitedFriendsKnown) FetchFriends();
}

/// The events refresh the lists that are shown.
void SocialManager::Logout() {
  ResetFbData();
  Events::Raise(SocialEvent{.EventType = SocialEvent::Type::FacebookFriends});
  Events::Raise(SocialEvent{.EventType = SocialEvent::Type::Requests});
}

void SocialManager::ResetFbData() {
  FacebookData.reset();
  Requests.clear();
  FriendIcons.clear();
  _fbGameFriends.clear();
  _textureRequests.clear();
}

void SocialManager::ResetInGameFriendsData() {
  _invitedGameFriends.clear();
  _areInvitedFriendsKnown = false;
}
