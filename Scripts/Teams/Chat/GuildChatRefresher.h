#pragma once

#include "Engine/Interface/Controls.h"

class GuildChatListAddon;
struct Finger;
struct UserTeamLeaveEvent;

/// Keeps the chat current while the team popup is open: asks for what is new, the less often the
/// longer nobody writes, and at once when the player pulls the list far beyond its lower end. When
/// the chat tells that the team has changed, it has the popup's other tabs hear of it too.
class GuildChatRefresher : public Component {
  FIELDS(Component, _chatList, _scrollRect, _spinnerBottom)

 public:
  void Init();
  /// From now on, whichever tab is open.
  void RequestNewestChats();
  void ScrollToBottom();
  void ResetRefresh();

 protected:
  void OnDestroyed() override;

 private:
  Task<> Poll();
  Task<> FetchNewest();
  Task<> Reload();
  void FollowNews();
  void OnScrollRefresh(Vector2 place);
  void OnFingerUp(const Finger& finger);
  void UserLeftTeam(const UserTeamLeaveEvent& event);

  Ref<GuildChatListAddon> _chatList;
  Ref<ScrollView> _scrollRect;
  Ref<SceneObject> _spinnerBottom;
  Task<> _polling, _reloading;
  bool _isRefreshing = false;
  int _pullingFinger = -1;         // whose letting go reloads the list
  std::int64_t _lastFollowed = 0;  // when what is known of the chat was written
  std::int64_t _refreshCountWithNoNewMessagesReceived = 0;
  double _timeSinceLastRefresh = 0;
};
