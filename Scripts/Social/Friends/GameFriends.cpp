// The player's friends, and the presents for having them.

#include <algorithm>

#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Data/Client/DataConverter.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/SocialManager.h"

namespace {

constexpr auto LastSeenKey = PlayerKeyValue::Key::LastSeenFriendsCount;

}  // namespace

void SocialManager::FetchFriends() {
  if (GameManager::IsGameOffline()) return;
  PlayerTransactionManager::ListFriends(FriendsListResponse());
}

Completion<TransactionResult> SocialManager::FriendsListResponse() {
  return [self = Ref(this), user = AuthManager::Instance().UserId(),
          request = _friendLists.Ask()](const TransactionResult& result) {
    if (!self || user != AuthManager::Instance().UserId()) return;
    if (!result.Success || self->_friendLists.Accept(request))
      self->OnFriendsListResponse(result);
    else  // the newer list may be from before this call made a friend
      self->FetchFriends();
  };
}

void SocialManager::OnFriendsListResponse(const TransactionResult& result) {
  if (!result.Success) return DebugLog::LogError("Fetching invited game friends error");
  const Value* friends = result.DataObject.Find("friends");
  if (!friends) return DebugLog::LogError("Null friends list is returned");
  try {
    ItemMap<InGameFriend> invited;
    for (const auto& [userId, profile] : friends->Entries())
      invited[userId] = DataConverter::ToObject<InGameFriend>(profile);
    _invitedGameFriends = std::move(invited);
    _areInvitedFriendsKnown = true;
    CheckIfHasNewFriends();
  } catch (const std::exception& error) {
    DebugLog::LogError(std::string("Failed to parse in game friends return: ") + error.what());
  }
  Events::Raise(SocialEvent{.EventType = SocialEvent::Type::GameFriends});
}

// The number of friends.

int SocialManager::GetTotalFriendsCount() const {
  return 1 + static_cast<int>(_fbGameFriends.size() + _invitedGameFriends.size());
}

int SocialManager::GetLastSeenFriendsCount() const {
  return PlayerKeyValue::GetIntValue(LastSeenKey);
}

void SocialManager::SetLastSeenFriendsCount(int count) {
  if (_areInvitedFriendsKnown) PlayerKeyValue::SetIntValue(LastSeenKey, count);
}

/// At the first count, no friend is new.
void SocialManager::CheckIfHasNewFriends() {
  if (!_areInvitedFriendsKnown) return;
  int count = GetTotalFriendsCount();
  if (!PlayerKeyValue::HasDataForKey(LastSeenKey)) SetLastSeenFriendsCount(count);
  HasNewFriends = GetLastSeenFriendsCount() < count;
}

// Quests for having friends.

void SocialManager::SetFriendRewardQuests(const ItemMap<std::string>& rewardQuestData) {
  if (rewardQuestData.empty()) return;
  _friendsRewardQuests.clear();
  for (const auto& [quest, item] : rewardQuestData) {
    int friends = 0;
    if (ParseNumber(quest.substr(quest.rfind('_') + 1), friends))
      _friendsRewardQuests.push_back({friends, quest, item});
    else
      DebugLog::LogError("Cannot parse vanity quest " + quest);
  }
  std::ranges::stable_sort(_friendsRewardQuests, {}, &FriendRewardQuestData::FriendsRequired);
}

std::optional<FriendRewardQuestData> SocialManager::GetNextFriendQuest() const {
  if (!PlayerPersistenceManager::IsPlayerLoaded()) return std::nullopt;
  for (const FriendRewardQuestData& quest : _friendsRewardQuests) {
    if (!IsQuestCompleted(quest.QuestName)) return quest;
  }
  return std::nullopt;
}
