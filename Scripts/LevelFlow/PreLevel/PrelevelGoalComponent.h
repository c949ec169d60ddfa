#pragma once

#include <string>

#include "Scripts/UI/Framework/ComponentController.h"

class Text;

/// One thing that the next level asks for, and how many of it.
class PrelevelGoalComponent : public ComponentController {
  FIELDS(ComponentController, _goalImage, _goalText)

 public:
  void Init(Asset<Sprite> sprite, const std::string& count);

 private:
  Ref<Image> _goalImage;
  Ref<Text> _goalText;
};
