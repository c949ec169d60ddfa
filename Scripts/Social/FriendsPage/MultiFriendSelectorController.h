#pragma once

#include <vector>

#include "Scripts/Social/Friends/FacebookAppRequest.h"
#include "Scripts/UI/Framework/PopupController.h"
#include "Scripts/UI/Lists/ListRows.h"

class FbFriendComponent;
class Text;
class Toggle;

/// Lets the player choose several friends of the social network, and sends the same request to all.
class MultiFriendSelectorController : public PopupController {
  FIELDS(PopupController, _title, _content, _fbButton, _selectAll)
  METHODS(OnSubmit, ToggleAll)

 public:
  void Initialize(FacebookAppRequestType type);
  void OnSubmit();
  void ToggleAll();

 private:
  void LocalizeTitle(FacebookAppRequestType type);
  void InitializeFriendComponents();
  void OnFriendToggleChanged();

  Ref<Text> _title;
  Ref<SceneObject> _content;
  Ref<Button> _fbButton;
  Ref<Toggle> _selectAll;

  FacebookAppRequestType _requestType = FacebookAppRequestType::Invite;
  ListRows _rows;
  std::vector<Ref<FbFriendComponent>> _friendComponents;
};
