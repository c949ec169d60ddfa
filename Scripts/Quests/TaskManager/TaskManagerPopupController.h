#pragma once

#include <array>

#include "Scripts/Quests/TaskManager/QuestPurchasePopup.h"

class FriendListAddon;
class ListAddon;
class MailListAddon;
class QuestListAddon;
class TabAddon;
class ToolTipAddon;
struct AdsManagerUpdateEvent;
struct CloseTaskManagerPopupEvent;
struct ForceTabBadgeStateEvent;
struct FriendListItemPressedEvent;
struct ListToolTipEvent;
struct MailListItemPressedEvent;
struct MailUpdatedEvent;
struct NewMailHUDEvent;
struct NotEnoughStarsEvent;
struct QuestListItemPressedEvent;
struct TaskManagerInteractableEvent;

/// The player's quests, mail and friends, in tabs.
class TaskManagerPopupController : public QuestPurchasePopup {
  FIELDS(QuestPurchasePopup, _questList, _friendList, _mailList, _listToolTipAddon, _questTab,
         _friendsTab, _mailTab, _questHeader, _friendsHeader, _mailHeader, _headerRoot,
         _listHeaderOffset, _listNoOffset, _inviteButton, _JoyTag)
  METHODS(SwitchToQuestTab, SwitchToFriendTab, SwitchToMailTab, OnInviteFriends)

 public:
  INNER_ENUM(TaskType, None, Quest, Mail, Friend)

  void Init(TaskType startTaskType);
  void SwitchTabs(TaskType task);
  void SwitchToQuestTab() { Press(TaskType::Quest); }
  void SwitchToFriendTab() { Press(TaskType::Friend); }
  void SwitchToMailTab() { Press(TaskType::Mail); }
  void OnInviteFriends();
  void ShowQuestIds(bool show);

  /// Lock the other tabs while a friend's row awaits a reply.
  void IncrementRequests();
  void DecrementRequests();

  // For tutorials that point at them.
  Ref<SceneObject> GetQuestListObject() const;
  Ref<SceneObject> GetFriendTab() const;
  const Ref<SceneObject>& GetInviteFriendButton() const { return _inviteButton; }
  const Ref<SceneObject>& GetJoyTab() const { return _JoyTag; }

  void OnCancel() override;
  void StateBehaviorOnEnter(const std::string& stringValue, Animator& animator) override;

 protected:
  void OnOrientationChanged(const UIOrientationChangedEvent& event) override;
  void LiftStars(bool lift) override;
  void TransitionOut(PopupAnimationState state) override;
  void HandleBackSoftButton() override;

 private:
  struct Page {
    TaskType task;
    Ref<TabAddon> tab;
    Ref<ListAddon> list;
    Ref<SceneObject> header;
  };
  std::array<Page, 3> Pages() const;

  void FillLists();
  void Press(TaskType task);
  void ShowHeader();
  void ShowHeader(const Page& page);
  void TransitionQuests();

  void OnInteractable(const TaskManagerInteractableEvent& event);
  void OnNotEnoughStars(const NotEnoughStarsEvent& event);
  void OnQuestPressed(const QuestListItemPressedEvent& event);
  void OnFriendPressed(const FriendListItemPressedEvent& event);
  void OnMailPressed(const MailListItemPressedEvent& event);
  void OnMailUpdated(const MailUpdatedEvent&);
  void OnNewMail(const NewMailHUDEvent&);
  void ShowNewMail();
  void OnListToolTip(const ListToolTipEvent& event);
  void OnForceTabBadge(const ForceTabBadgeStateEvent& event);
  void OnCloseRequest(const CloseTaskManagerPopupEvent& event);
  void OnAdsUpdate(const AdsManagerUpdateEvent& event);

  Ref<QuestListAddon> _questList;
  Ref<FriendListAddon> _friendList;
  Ref<MailListAddon> _mailList;
  Ref<ToolTipAddon> _listToolTipAddon;
  Ref<TabAddon> _questTab, _friendsTab, _mailTab;
  Ref<SceneObject> _questHeader, _friendsHeader, _mailHeader, _headerRoot;
  Vector2 _listHeaderOffset,
      _listNoOffset;  // of a list's upper right corner, with and without a header
  Ref<SceneObject> _inviteButton, _JoyTag;

  TaskType _activeTaskType = TaskType::None;
  bool _questItemsTransitioned = false;
  int _pendingRequests = 0;
};
