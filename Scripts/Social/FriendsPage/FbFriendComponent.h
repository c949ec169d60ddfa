#pragma once

#include <functional>
#include <string>

#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Text.h"
#include "Scripts/UI/Framework/ComponentController.h"

struct FacebookFriendData;

/// A friend of the social network whom the player can choose.
class FbFriendComponent : public ComponentController {
  FIELDS(ComponentController, _playerName, _picture, _checkmark)

 public:
  /// The callback gets whether the friend is chosen, each time this changes.
  void Initialize(const FacebookFriendData& fbFriend, std::function<void(bool)> onToggleChanged);
  const std::string& FriendId() const { return _friendId; }
  bool IsSelected() const { return _checkmark->IsOn(); }
  void SetSelected(bool isSelected) { _checkmark->SetOn(isSelected); }

 private:
  Ref<Text> _playerName;
  Ref<Image> _picture;
  Ref<Toggle> _checkmark;

  std::string _friendId;
};
