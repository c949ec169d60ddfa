#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Controls.h"

/// A chest of the First-Try Treasures, made of three pictures.
class FirstTryTreasuresChest : public Component {
  FIELDS(Component, _button, _chestTopOpen, _chestTopClosed, _chestBottom, _celebrationFx,
         _animator)

 public:
  static constexpr const char *TopOpen = "FTT_Chest_Top_Open_0",
                              *TopClosed = "FTT_Chest_Top_Closed_0", *Bottom = "FTT_Chest_Btm_0";

  void Init(int chestTierIndex);
  const Ref<::Button>& Button() const { return _button; }
  /// Opens the lid.
  void CelebrationEffect();

 private:
  Ref<::Button> _button;
  Ref<Image> _chestTopOpen, _chestTopClosed, _chestBottom;
  std::vector<Ref<SceneObject>> _celebrationFx;
  Ref<Animator> _animator;
};
