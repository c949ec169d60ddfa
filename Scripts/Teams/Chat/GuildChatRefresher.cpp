#include "Scripts/Teams/Chat/GuildChatRefresher.h"

#include <algorithm>

#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Engine/Input/Touch.h"
#include "Engine/Interface/Elements.h"
#include "Engine/Interface/Rectangle.h"
#include "Engine/Interface/TextBar.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/Teams/Chat/GuildChatListAddon.h"
#include "Scripts/Teams/Popup/GuildSystemMessageEvent.h"
#include "Scripts/Teams/Service/TeamManager.h"

REGISTER(GuildChatRefresher)

namespace {

constexpr double ShortestInterval = 5;  // seconds
constexpr float PullShare = 0.75f;      // of the list's height
constexpr float SpinnerTime = 1;
constexpr float ScrollTime = 1;

double Interval() {
  return std::max(TeamManager::Instance().TeamRemoteConfig().MinChatRefreshDelayMs / 1000.0,
                  ShortestInterval);
}

}  // namespace

void GuildChatRefresher::Init() {
  _scrollRect->Moved().Add(Bind([this](Vector2 place) { OnScrollRefresh(place); }));
  Input::FingerLeft().Add(Bind([this](const Finger& finger) { OnFingerUp(finger); }));
  Events::AddListener(this, &GuildChatRefresher::UserLeftTeam);
  ResetRefresh();
}

void GuildChatRefresher::OnDestroyed() {
  _polling.Stop();
  _reloading.Stop();
}

void GuildChatRefresher::UserLeftTeam(const UserTeamLeaveEvent&) {
  _chatList->ClearList();
  _lastFollowed = 0;
}

void GuildChatRefresher::ResetRefresh() {
  _spinnerBottom->SetActive(false);
  _isRefreshing = false;
  _timeSinceLastRefresh = 0;
  _refreshCountWithNoNewMessagesReceived = 0;
}

// Regular fetches.

void GuildChatRefresher::RequestNewestChats() {
  if (!_polling.IsRunning()) _polling = Poll();
}

Task<> GuildChatRefresher::Poll() {
  while (true) {
    co_await Seconds(1);
    if (!TeamManager::Instance().HasTeam() || _isRefreshing) continue;
    FollowNews();
    if (TextBar::IsOpen()) {
      _timeSinceLastRefresh = 0;
      _refreshCountWithNoNewMessagesReceived = 0;
      continue;
    }
    _timeSinceLastRefresh += 1;
    auto intervals = static_cast<double>(_refreshCountWithNoNewMessagesReceived + 1);
    if (_timeSinceLastRefresh >= Interval() * intervals) co_await FetchNewest();
  }
}

Task<> GuildChatRefresher::FetchNewest() {
  _isRefreshing = true;
  const auto& chat = TeamManager::Instance().TeamMessageData();
  Answer<TeamAnswer> answer;
  TeamManager::Instance().GetTeamMessages(
      {.afterMillis = chat ? chat->LatestMessageTimestamp() : 0, .appendToExisting = true}, answer);
  if (!co_await answer) {
    DebugLog::LogWarning("Unable to get team messages!");
  } else if (co_await _chatList->LoadUnseenChatItems()) {
    _refreshCountWithNoNewMessagesReceived = 0;
  } else {
    ++_refreshCountWithNoNewMessagesReceived;
  }
  _isRefreshing = false;
  _timeSinceLastRefresh = 0;
}

/// Reacts to news of members and orders. The first page is no news.
void GuildChatRefresher::FollowNews() {
  const auto& chat = TeamManager::Instance().TeamMessageData();
  if (!chat) return;
  std::int64_t known = std::exchange(_lastFollowed, chat->LatestMessageTimestamp());
  bool hasNews = std::ranges::any_of(chat->ChatMessages, [=](const TeamChatMessageData& message) {
    return message.Type != TeamMessageType::USER_CHAT && message.TimestampMillis > known;
  });
  if (known != 0 && hasNews) TeamManager::Instance().LookAgain();
}

// Pulling.

void GuildChatRefresher::OnScrollRefresh(Vector2 place) {
  if (_isRefreshing || place.y >= 0 || Input::Fingers().empty()) return;
  const Finger& finger = Input::Fingers().front();
  const SceneObject& list = *_scrollRect->Object();
  float pulled =
      Elements::FromScreen(list, finger.point).y - Elements::FromScreen(list, finger.start).y;
  if (pulled < _scrollRect->Get<Rectangle>()->Height() * PullShare) return;
  _isRefreshing = true;
  _pullingFinger = finger.number;
  _spinnerBottom->SetActive(true);
}

void GuildChatRefresher::OnFingerUp(const Finger& finger) {
  if (finger.number != _pullingFinger) return;
  _pullingFinger = -1;
  _reloading = Reload();
}

Task<> GuildChatRefresher::Reload() {
  Answer<TeamAnswer> answer;
  TeamManager::Instance().GetTeamMessages({}, answer);
  if (co_await answer) {
    _chatList->ClearAndReloadAllChatItems();
    co_await Seconds(SpinnerTime);
  } else {
    GuildSystemMessageEvent::Show("Msg_Team_Message_Fetch_Error");
  }
  ResetRefresh();
}

void GuildChatRefresher::ScrollToBottom() {
  if (_isRefreshing) return;
  Motions::Number(_scrollRect->Object(), _scrollRect->Place().y, 0, ScrollTime,
                  [scroll = _scrollRect](float y) { scroll->SetPlace({scroll->Place().x, y}); })
      .Ease(Easing::OutBack);
}
