#include "Scripts/Social/FriendsPage/FriendListAddon.h"

#include "Engine/Data/Register.h"
#include "Scripts/Analytics/Social/SocialAnalytics.h"
#include "Scripts/Quests/TaskManager/TaskManagerPopupController.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/FriendRewards/FriendRewardStrip.h"
#include "Scripts/Social/FriendsPage/FriendListItemComponent.h"
#include "Scripts/Social/SocialManager.h"

REGISTER(FriendListAddon)

void FriendListAddon::Init(const Ref<TaskManagerPopupController>& taskManager) {
  _taskManager = taskManager;
  SocialManager& social = *SocialManager::Instance();
  HasNewItems = social.HasNewFriends;
  auto [fbFriends, gsFriends] = social.RefreshGameFriendsEligibility();
  AnalyticsManager::RecordSocialEvent("total_friends_count",
                                      {.fbFriendsCount = static_cast<int>(fbFriends.size()),
                                       .inGameFriendsCount = static_cast<int>(gsFriends.size())});
}

void FriendListAddon::Cleanup() { _rewardStrip->Cleanup(); }

void FriendListAddon::OnActivated() {
  SocialManager& social = *SocialManager::Instance();
  // Friends may have come since the list was filled.
  if (!std::exchange(_isFilled, true) || social.HasNewFriends) RefreshList();
  if (const FTUETriggerData* lesson = FTUEManager::Instance()->GetFtueTriggerData(VIRAL_FTUE_NAME))
    Events::Raise(FTUETriggerEvent(*lesson));
  _rewardStrip->Show();
  HasNewItems = social.HasNewFriends = false;
  social.SetLastSeenFriendsCount(social.GetTotalFriendsCount());
  Events::AddListenerWhileActive(this, &FriendListAddon::OnAuthEvent);
}

/// Closes the popup: the next one lists the network's friends.
void FriendListAddon::OnAuthEvent(const AuthEvent& event) {
  if (event.EventType == AuthEvent::Type::FacebookLinkSuccess) _taskManager->OnCancel();
}

// The rows.

void FriendListAddon::RefreshList() {
  ClearList();
  auto [fbFriends, gsFriends] = SocialManager::Instance()->RefreshGameFriendsEligibility();
  _joyFriendItem->TaskManager = _taskManager;
  _joyFriendItem->InitStatic();
  _noFriendsPicture->SetActive(fbFriends.empty() && gsFriends.empty());
  for (const auto& [id, fbFriend] : fbFriends)
    AddRow(id, [fbFriend](FriendListItemComponent& row) { row.Init(fbFriend); });
  for (const auto& [id, gameFriend] : gsFriends)
    AddRow(id, [id, gameFriend](FriendListItemComponent& row) { row.Init(id, gameFriend); });
}

void FriendListAddon::AddRow(const std::string& id,
                             std::function<void(FriendListItemComponent&)> init) {
  _rows.Add<FriendListItemComponent>(
      Content(), [this, id, init = std::move(init)](const Ref<FriendListItemComponent>& row) {
        row->TaskManager = _taskManager;
        init(*row);
        _allComps[id] = row;
      });
}

void FriendListAddon::ClearList() {
  _rows.Clear();
  _allComps.clear();
}

void FriendListAddon::RemoveItem(const std::string& id) {
  if (auto row = _allComps.extract(id)) _rows.Remove(row.mapped()->Object());
}
