#pragma once

#include "Scripts/UI/Framework/ComponentController.h"

class Text;

/// One objective when the moves have run out: what is left of it, or a check mark.
class OutofMoveGoalComponentController : public ComponentController {
  FIELDS(ComponentController, _goalImage, _checkMark, _countText)

 public:
  void Init(Asset<Sprite> sprite, int target);

 private:
  Ref<Image> _goalImage;
  Ref<SceneObject> _checkMark;
  Ref<Text> _countText;
};
