#pragma once

#include <vector>

#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Text.h"

/// One of several buttons that each open a part of a popup. The popup tells it what to show.
class TabAddon : public Component {
 public:
  INNER_ENUM(TabOrientation, Portrait, Landscape)
  FIELDS(Component, _orientation, _selectWiggle, _tabImage, _tabText, _tabButton, _disableImages,
         _disableMaterial, _activeSprites, _inactiveSprites, _activeStyle, _inactiveStyle, _tabIcon,
         _activeColor, _inactiveColor, _floatyTipButton, _activeImage, _newBadge)

 public:
  void ToggleTab(bool active);
  /// A tab that cannot be pressed is grey.
  void ToggleTabButtonInteractive(bool active);
  void ToggleFloatyToolTip(bool active);
  /// The open tab has no badge, because the player sees what is new there.
  void UpdateBadge(bool hasNewItems);
  TabOrientation Orientation() const { return _orientation; }
  void SetOrientation(TabOrientation orientation);
  const Ref<Button>& TabButton() const { return _tabButton; }

 protected:
  void OnCreated() override;

 private:
  void SetTabVisuals();
  void Wiggle();

  TabOrientation _orientation = TabOrientation::Portrait;
  Ref<SceneObject> _selectWiggle;
  Ref<Image> _tabImage;
  Ref<Text> _tabText;
  Ref<Button> _tabButton;
  std::vector<Ref<Image>> _disableImages;
  std::string _disableMaterial = "Grey";
  std::vector<Asset<Sprite>> _activeSprites, _inactiveSprites;  // one, or one for each orientation
  std::string _activeStyle, _inactiveStyle;
  Ref<Image> _tabIcon;
  Color _activeColor, _inactiveColor;
  Ref<SceneObject> _floatyTipButton;
  Ref<Image> _activeImage;
  Ref<SceneObject> _newBadge;
  bool _active = false;
};

/// Marks the parent of a popup's tabs.
class TabButtons : public Component {
  FIELDS(Component)
};
