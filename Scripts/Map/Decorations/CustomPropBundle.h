#pragma once

#include "Scripts/Map/Decorations/CustomPropGroup.h"

/// A decoration that shows its first look while the chosen one is being loaded.
class CustomPropBundle : public CustomPropGroup {
  FIELDS(CustomPropGroup)

 public:
  void Init() override {
    SetupProps(0, false);
    CustomPropGroup::Init();
  }
};
