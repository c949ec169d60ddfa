#pragma once

#include "Engine/Interface/Controls.h"

class GuildChatListAddon;
struct Finger;
struct UserTeamLeaveEvent;

/// Keeps the chat current while the team popup is open. Fetches new messages, less often the longer
/// nobody writes, and at once when the player pulls the list far beyond its lower end. If the chat
/// tells of a change in the team, also fetches the team, for the popup's other tabs.
class GuildChatRefresher : public Component {
  FIELDS(Component, _chatList, _scrollRect, _spinnerBottom)

 public:
  void Init();
  /// Starts the regular fetches, whichever tab is open.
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
  int _pullingFinger = -1;         // reloads the list when lifted
  std::int64_t _lastFollowed = 0;  // time of the newest message that `FollowNews` has seen
  std::int64_t _refreshCountWithNoNewMessagesReceived = 0;
  double _timeSinceLastRefresh = 0;
};
