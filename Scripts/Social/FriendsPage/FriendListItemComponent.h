#pragma once

#include <memory>

#include "Engine/Interface/Text.h"
#include "Engine/Tasks/Completion.h"
#include "Scripts/UI/Lists/ListItemComponent.h"
#include "Scripts/UI/Tweens/TweenController.h"

class TaskManagerPopupController;
struct AppEvent;
struct FacebookFriendData;
struct InGameFriend;
struct PlayerCloudData;

/// A friend to whom the player can send a life once a day: from the social network, from an
/// invitation, or Diz, who gives it back at once.
class FriendListItemComponent : public ListItemComponent {
  FIELDS(ListItemComponent, _checkAnimator, _checkedIcon, _buttonTweener, _playerName,
         _playerPortrait, _playerPortraitFrame, _playerPortraitFrameGold, _spinner, _isJoy)
  METHODS(OnButtonClicked)

 public:
  void Init(const FacebookFriendData& fbFriend);
  void Init(const std::string& friendId, const InGameFriend& gameFriend);
  /// For Diz, whose name and portrait the template has.
  void InitStatic();
  void OnButtonClicked();

  Ref<TaskManagerPopupController> TaskManager;
  std::string FriendId;  ///< at the social network, or the user id

 protected:
  void OnActivated() override;

 private:
  class PendingRequest;

  void Show(const std::string& name, bool isEligible);
  void AskForRecord(const std::string& name);
  void ShowPhoto(const PlayerCloudData& record);

  void SendRequest(Completion<bool> onResult);
  void OnResult(bool isSent, const std::shared_ptr<PendingRequest>& pending);
  Task<> ShowSent(std::shared_ptr<PendingRequest> pending);
  void SetToCheckedState() { ShowChecked(true); }
  void ShowChecked(bool isChecked);

  Ref<Animator> _checkAnimator;  // a tick that appears; `_checkedIcon` is just there
  Ref<SceneObject> _checkedIcon;
  Ref<Tween::TweenController> _buttonTweener;
  Ref<Text> _playerName;
  Ref<Image> _playerPortrait;
  Ref<SceneObject> _playerPortraitFrame, _playerPortraitFrameGold, _spinner;
  bool _isJoy = false;

  bool _isfacebookFriend = false;
  bool _requestSent = false;  // or on its way
  bool _isOnItsWay = false;
};
