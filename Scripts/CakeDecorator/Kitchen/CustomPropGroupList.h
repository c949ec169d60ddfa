#pragma once

#include <string>
#include <vector>

#include "Engine/Content/Template.h"

/// The slots of a cake's layers, the lowest first.
struct CustomPropGroupList {
  std::vector<Asset<Template>> PropList;    ///< those that come with the game
  std::vector<std::string> PropListString;  ///< if there are none, those of the downloaded bundle
  RECORD(PropList, PropListString)
};
