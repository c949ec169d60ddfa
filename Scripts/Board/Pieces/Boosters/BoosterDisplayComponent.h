#pragma once

#include "Scripts/UI/Framework/ComponentController.h"

/// A booster that comes with an offer, and how many of it.
class BoosterDisplayComponent : public ComponentController {
  FIELDS(ComponentController, _item, _count)

 public:
  void Init(Asset<Sprite> sprite, int count);

 private:
  Ref<Image> _item;
  Ref<Text> _count;
};
