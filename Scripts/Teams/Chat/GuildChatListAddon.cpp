#include "Scripts/Teams/Chat/GuildChatListAddon.h"

#include <algorithm>

#include "Engine/Animation/Motion.h"
#include "Engine/Core/Log.h"
#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Teams/Chat/ChatEvents.h"
#include "Scripts/Teams/Chat/GuildChatComponent.h"
#include "Scripts/Teams/Chat/GuildChatHelpers.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(GuildChatListAddon)

namespace {

using PlayerKeyValue::Key;

constexpr float FadeInTime = 0.5f;
constexpr int ViewsPerFrame = 12;

const std::string& OwnUserId() { return AuthManager::Instance().UserId(); }

}  // namespace

void GuildChatListAddon::OnActivated() {
  _initialized = false;
  _isShown = true;
  if (_messagesContentGroup) _messagesContentGroup->SetAlpha(0);  // until all are there
  RefreshList();
  NoteSeen();
  Events::AddListenerWhileActive(this, &GuildChatListAddon::OnTeamDataUpdated);
  Events::AddListenerWhileActive(this, &GuildChatListAddon::ChatUpdateRequired);
  Events::AddListenerWhileActive(this, &GuildChatListAddon::RemoveReportedItem);
}

void GuildChatListAddon::OnDeactivated() { _isShown = false; }

void GuildChatListAddon::ClearList() {
  ++_filling;
  for (auto entry = _entries.begin(); entry != _entries.end();) entry = Remove(entry);
}

void GuildChatListAddon::ClearAndReloadAllChatItems() {
  _initialized = false;
  RefreshList();
}

// The shown entries.

GuildChatListAddon::Entries::iterator GuildChatListAddon::Find(const ChatUIItem& item) {
  return std::ranges::find_if(_entries, [&](const Entry& entry) {
    return entry.sentNumber == 0 && entry.item.IsSame(item);
  });
}

/// The player's own copy of an entry that the back end now knows. Of several with the same text,
/// the first.
GuildChatListAddon::Entries::iterator GuildChatListAddon::FindSent(const ChatUIItem& item) {
  return std::ranges::find_if(_entries, [&](const Entry& entry) {
    return entry.sentNumber != 0 && entry.item.Type == item.Type &&
           entry.item.UserId == item.UserId && entry.item.ChatData.Text == item.ChatData.Text;
  });
}

GuildChatListAddon::Entries::iterator GuildChatListAddon::Remove(Entries::iterator entry) {
  if (entry->view) UIManager::Instance()->ReleaseComponent(entry->view->Object());
  return _entries.erase(entry);
}

Task<bool> GuildChatListAddon::Show(ChatUIItem item, bool expandIn, int sentNumber) {
  const Class* view = Class::Find(GuildChatHelpers::ViewOf(item));
  int filling = _filling;
  Ref<ComponentController> made;
  if (view) made = co_await UIManager::Instance()->AddComponentAsync(view, Content(), {});
  if (!Object()) co_return false;  // closed meanwhile
  if (!made) {
    DebugLog::LogWarning("Unable to find component for item " + item.Key());
    co_return false;
  }
  bool isRefused = sentNumber != 0 && _copiesOnTheirWay.erase(sentNumber) == 0;
  if (filling != _filling || isRefused) {
    UIManager::Instance()->ReleaseComponent(made->Object());
    co_return false;
  }
  auto copy = sentNumber == 0 ? FindSent(item) : _entries.end();
  if (copy != _entries.end()) {
    Remove(copy);
    expandIn = false;
  }
  auto place = std::ranges::upper_bound(_entries, item.Timestamp, {},
                                        [](const Entry& entry) { return entry.item.Timestamp; });
  if (place != _entries.end()) made->Object()->SetIndex(place->view->Object()->Index());
  Ref<GuildChatComponent> chat = static_cast<GuildChatComponent*>(made.Get());
  _entries.insert(place, {item, chat, sentNumber});
  if (expandIn && item.UserId != OwnUserId())
    AudioManager::TryPlaySound(AudioIdentifier::RECEIVE_CHAT_MESSAGE);
  try {
    chat->Init(item, expandIn);
  } catch (const std::exception& error) {
    Log::Exception("chat entry " + item.Key(), error);
  }
  RefreshChatMessageCount();
  co_return true;
}

void GuildChatListAddon::RefreshChatMessageCount() {
  if (_noChatText) _noChatText->SetActive(_entries.empty());
}

// The load pass.

Task<bool> GuildChatListAddon::LoadUnseenChatItems() {
  if (_isRefreshingChat) co_return false;
  _isRefreshingChat = true;
  int filling = _filling;
  std::vector<ChatUIItem> wanted = WantedItems();
  RemoveOutdated(wanted);
  bool gotNewData = UpdateCounts(wanted);
  int made = 0;
  for (const ChatUIItem& item : wanted) {
    if (filling != _filling) break;
    if (Find(item) != _entries.end()) continue;
    bool isShown = co_await Show(item, _initialized && _isShown, 0);
    gotNewData |= isShown && item.Type != ChatUIItemType::JoinRequest;
    if (++made % ViewsPerFrame == 0) co_await NextFrame();
    if (!Object()) co_return gotNewData;  // the list is gone
  }
  _isRefreshingChat = false;
  RefreshChatMessageCount();
  EndFirstShowing();
  NoteSeen();
  co_return gotNewData;
}

std::vector<ChatUIItem> GuildChatListAddon::WantedItems() const {
  const TeamManager& teams = TeamManager::Instance();
  std::vector<ChatUIItem> wanted;
  if (const auto& chat = teams.TeamMessageData()) {
    for (const TeamChatMessageData& message : GuildChatHelpers::DisplayedOf(chat->ChatMessages)) {
      if (!IsHiddenForPlayer(message)) wanted.emplace_back(message);
    }
    for (const auto& [userId, request] : chat->LifeRequests) {
      bool isByMember = teams.TeamData() && teams.TeamData()->FindMember(userId);
      if (isByMember && !teams.IsTeamMemberLivesRequestFulfilled(userId))
        wanted.emplace_back(request, userId);
    }
  }
  if (teams.TeamData()) {
    for (const auto& [userId, profile] : teams.TeamData()->PendingMembers)
      wanted.emplace_back(profile, userId);
  }
  return wanted;
}

bool GuildChatListAddon::IsHiddenForPlayer(const TeamChatMessageData& message) const {
  return message.ReportedBy.contains(OwnUserId()) ||
         std::ranges::count(_locallyReportedMessages, message.MessageId) > 0;
}

/// Messages stay until they are reported, because the record may hold only the newest.
void GuildChatListAddon::RemoveOutdated(const std::vector<ChatUIItem>& wanted) {
  bool hasMessages = TeamManager::Instance().TeamMessageData() != nullptr;
  for (auto entry = _entries.begin(); entry != _entries.end();) {
    const ChatUIItem& item = entry->item;
    bool isWanted =
        std::ranges::any_of(wanted, [&](const ChatUIItem& other) { return other.IsSame(item); });
    bool isMessage = item.Type == ChatUIItemType::TeamMessage;
    bool stays = isMessage ? hasMessages && !IsHiddenForPlayer(item.ChatData) : isWanted;
    if (stays || entry->sentNumber != 0)
      ++entry;
    else
      entry = Remove(entry);
  }
}

bool GuildChatListAddon::UpdateCounts(const std::vector<ChatUIItem>& wanted) {
  bool hasRisen = false;
  for (const ChatUIItem& item : wanted) {
    auto entry = Find(item);
    if (item.Type == ChatUIItemType::LivesRequest && entry != _entries.end() && entry->view)
      hasRisen |= entry->view->UpdateCount(item.LifeData.ReceivedCount());
  }
  return hasRisen;
}

void GuildChatListAddon::EndFirstShowing() {
  if (_initialized || !_isShown) return;
  _initialized = true;
  if (_messagesContentGroup) {
    _messagesContentGroup->SetAlpha(0);
    Motions::FadeTo(_messagesContentGroup->Object(), 1, FadeInTime);
  }
}

/// Stores for the badges how many entries of others the player has not seen.
void GuildChatListAddon::NoteSeen() {
  const auto& chat = TeamManager::Instance().TeamMessageData();
  std::int64_t lastSeen =
      PlayerKeyValue::GetLongValue(Key::LastSeenChatMessageTimestamp).value_or(0);
  if (_isShown && chat) lastSeen = std::max(lastSeen, chat->LatestMessageTimestamp());
  auto unseen = std::ranges::count_if(_entries, [&](const Entry& entry) {
    return entry.item.Type != ChatUIItemType::JoinRequest && entry.item.UserId != OwnUserId() &&
           entry.item.Timestamp > lastSeen;
  });
  int before = PlayerKeyValue::GetIntValue(Key::UnseenChatMessageCount);
  PlayerKeyValue::SetIntValue(Key::UnseenChatMessageCount, static_cast<int>(unseen));
  PlayerKeyValue::SetLongValue(Key::LastSeenChatMessageTimestamp, lastSeen);
  ThePlayer().PlayerSessionData().HasNewTeamMessage = unseen > 0;
  if (before != unseen) Events::Raise(TeamMessageUpdateEvent{});
}

/// If the answer was lost, the request gets a new entry.
void GuildChatListAddon::ChatUpdateRequired(const GuildChatUpdatedEvent& event) {
  FadeOut([&](const Entry& entry) { return entry.view == event.View; });
  RefreshList();
}

void GuildChatListAddon::FadeOut(const std::function<bool(const Entry&)>& leaves) {
  std::erase_if(_entries, [&](const Entry& entry) {
    if (!leaves(entry)) return false;
    entry.view->DelayCollapse(
        [view = entry.view->Object()] { UIManager::Instance()->ReleaseComponent(view); });
    return true;
  });
  RefreshChatMessageCount();
}

void GuildChatListAddon::RemoveReportedItem(const GuildChatReportedEvent& event) {
  _locallyReportedMessages.push_back(event.ReportedMessage.MessageId);
  auto entry = Find(ChatUIItem(event.ReportedMessage));
  if (entry != _entries.end()) Remove(entry);
  RefreshChatMessageCount();
}

// The player's own entries.

int GuildChatListAddon::ShowCopy(const ChatUIItem& item, bool expandIn) {
  _copiesOnTheirWay.insert(++_sentCount);
  Show(item, expandIn, _sentCount);
  return _sentCount;
}

int GuildChatListAddon::ShowSentMessage(const std::string& text) {
  TeamChatMessageData message{.TimestampMillis = PlayerClockManager::CurrentEpoch(), .Text = text};
  static_cast<TeamPlayerLook&>(message.Sender) = TeamPlayerLook::OfPlayer();
  message.Sender.UserId = OwnUserId();
  return ShowCopy(ChatUIItem(message), true);
}

void GuildChatListAddon::RemoveSentMessage(int number) {
  _copiesOnTheirWay.erase(number);
  auto entry = std::ranges::find(_entries, number, &Entry::sentNumber);
  if (entry != _entries.end()) Remove(entry);
  RefreshChatMessageCount();
}

void GuildChatListAddon::RefreshCurrentPlayerLivesRequest() {
  DestroyCurrentLivesRequest();
  TeamLivesRequestData request{.TimestampMillis = PlayerClockManager::CurrentEpoch()};
  _livesRequestCopy = ShowCopy(ChatUIItem(request, OwnUserId()), _initialized);
}

void GuildChatListAddon::DestroyCurrentLivesRequest() {
  _copiesOnTheirWay.erase(_livesRequestCopy);
  FadeOut([](const Entry& entry) {
    return entry.item.Type == ChatUIItemType::LivesRequest && entry.item.UserId == OwnUserId();
  });
}
