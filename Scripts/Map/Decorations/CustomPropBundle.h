#pragma once

#include "Scripts/Map/Decorations/CustomPropGroup.h"

/// A decoration that stands there in its first look while the chosen one is still loaded.
class CustomPropBundle : public CustomPropGroup {
  FIELDS(CustomPropGroup)

 public:
  void Init() override {
    SetupProps(0, false);
    CustomPropGroup::Init();
  }
};
