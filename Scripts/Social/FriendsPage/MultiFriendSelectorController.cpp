#include "Scripts/Social/FriendsPage/MultiFriendSelectorController.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Social/FriendsPage/FbFriendComponent.h"
#include "Scripts/Social/SocialManager.h"

REGISTER(MultiFriendSelectorController)

void MultiFriendSelectorController::Initialize(FacebookAppRequestType type) {
  _requestType = type;
  LocalizeTitle(type);
  InitializeFriendComponents();
  Init();
}

void MultiFriendSelectorController::LocalizeTitle(FacebookAppRequestType type) {
  if (type == FacebookAppRequestType::Invite)
    _title->SetTerm("FB_Invite_Title");
  else if (type == FacebookAppRequestType::Send)
    _title->SetTerm("Title_Request_Life");
  else
    DebugLog::LogError("Undefined request type: " + ToText(type));
}

/// All are chosen at first.
void MultiFriendSelectorController::InitializeFriendComponents() {
  auto friends = SocialManager::Instance()->RefreshGameFriendsEligibility().fbFriends;
  for (const auto& [id, fbFriend] : friends) {
    _rows.Add<FbFriendComponent>(_content, [this, fbFriend](const Ref<FbFriendComponent>& row) {
      row->Initialize(fbFriend, [this](bool) { OnFriendToggleChanged(); });
      _friendComponents.push_back(row);
    });
  }
  _rows.WhenComplete([this] { OnFriendToggleChanged(); });
}

void MultiFriendSelectorController::OnFriendToggleChanged() {
  auto isSelected = &FbFriendComponent::IsSelected;
  bool hasFriends = !_friendComponents.empty();
  _fbButton->SetInteractable(std::ranges::any_of(_friendComponents, isSelected));
  _selectAll->SetInteractable(hasFriends);
  _selectAll->SetOn(hasFriends && std::ranges::all_of(_friendComponents, isSelected), false);
}

void MultiFriendSelectorController::ToggleAll() {
  bool isOn = _selectAll->IsOn();  // read first, because it follows the friends' toggles
  for (const auto& row : _friendComponents) row->SetSelected(isOn);
}

void MultiFriendSelectorController::OnSubmit() {
  if (GameManager::IsGameOffline()) return GameManager::Instance()->OpenOnlineRequiredPopup();
  std::vector<std::string> chosen;
  for (const auto& row : _friendComponents)
    if (row->IsSelected()) chosen.push_back(row->FriendId());
  SocialManager::Instance()->SendFacebookAppRequest(chosen, _requestType);
  ClosePopup();
}
