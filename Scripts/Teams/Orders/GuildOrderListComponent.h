#pragma once

#include <functional>
#include <string>

#include "Scripts/Teams/Events/TeamEventData.h"
#include "Scripts/UI/Framework/ComponentController.h"

class CustomTimer;
class Image;
class TeamMemberFace;
class Text;

/// An order's slip on the board: what there is to bake, or who bakes it. Also shows an order that
/// is turned in.
class GuildOrderListComponent : public ComponentController {
  FIELDS(ComponentController, _open, _held, _ownPlate, _selectedGlow, _title, _orderIcon,
         _scoreText, _face, _holderName, _taskTimer, _animator)
  METHODS(OnTaskSelected)

 public:
  /// Without `onTapped`, the slip takes no taps.
  void Init(const TeamEventTask& order, std::function<void()> onTapped = {});
  void ShowSelected(bool isSelected);
  void OnTaskSelected();

 private:
  void ShowOpen();
  void ShowHolder();
  void ShowTimeLeft();
  void OnExpired();

  Ref<SceneObject> _open, _held, _ownPlate, _selectedGlow;
  Ref<Text> _title, _scoreText, _holderName;
  Ref<Image> _orderIcon;
  Ref<TeamMemberFace> _face;
  Ref<CustomTimer> _taskTimer;
  Ref<Animator> _animator;

  TeamEventTask _order;
  std::function<void()> _onTapped;
  std::int64_t _expiryAskedFor = 0;
};
