#pragma once

#include <string>

#include "Scripts/UI/Framework/ComponentController.h"

class Text;

/// One objective of the next level, and its count.
class PrelevelGoalComponent : public ComponentController {
  FIELDS(ComponentController, _goalImage, _goalText)

 public:
  void Init(Asset<Sprite> sprite, const std::string& count);

 private:
  Ref<Image> _goalImage;
  Ref<Text> _goalText;
};
