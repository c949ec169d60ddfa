#pragma once

#include <vector>

#include "Engine/Data/Fields.h"
#include "Engine/Depth/IsoObject.h"

/// Where the models of one look stand, in their order.
struct IsoLocator {
  std::vector<Ref<IsoObject>> ModelLocators;
  RECORD(ModelLocators)
};
