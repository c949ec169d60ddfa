#pragma once

#include <map>
#include <string>

#include "Scripts/UI/Lists/ListAddon.h"
#include "Scripts/UI/Lists/ListRows.h"

class FriendListItemComponent;
class FriendRewardStrip;
class TaskManagerPopupController;
struct AuthEvent;

/// The friends in the task manager: Diz, friends of the social network, and those who came by an
/// invitation. The list is filled when it is first shown.
class FriendListAddon : public ListAddon {
  FIELDS(ListAddon, _joyFriendItem, _noFriendsPicture, _rewardStrip)

 public:
  static constexpr const char* VIRAL_FTUE_NAME = "FTUE_ViralFeature";

  void Init(const Ref<TaskManagerPopupController>& taskManager);
  void Cleanup();
  void RefreshList() override;
  void ClearList() override;
  void RemoveItem(const std::string& id);
  int ItemCount() const { return static_cast<int>(_allComps.size()); }

 protected:
  void OnActivated() override;

 private:
  void AddRow(const std::string& id, std::function<void(FriendListItemComponent&)> init);
  void OnAuthEvent(const AuthEvent& event);

  Ref<FriendListItemComponent> _joyFriendItem;
  Ref<SceneObject> _noFriendsPicture;  // while Diz is the only one
  Ref<FriendRewardStrip> _rewardStrip;

  Ref<TaskManagerPopupController> _taskManager;
  ListRows _rows;
  std::map<std::string, Ref<FriendListItemComponent>> _allComps;
  bool _isFilled = false;
};
