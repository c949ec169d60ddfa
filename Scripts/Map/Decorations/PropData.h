#pragma once

#include <string>
#include <vector>

#include "Engine/Data/Enum.h"
#include "Engine/Drawing/Sprite.h"
#include "Scripts/Content/Lookup/AssetReferences.h"
#include "Scripts/Map/Decorations/CustomProp.h"

/// Whether a look is offered to a player who does not own it.
ENUM(PropConfigState, Enabled, Disabled)

/// One look of a decoration.
struct PropData {
  PropConfigState State = PropConfigState::Enabled;
  std::string DescKey;
  Asset<::Sprite> Sprite;
  std::vector<Asset<Template>> Models;  ///< one for each place of an `IsoLocator`; may have gaps
  std::vector<ComponentReferenceCustomProp> propReferences;  ///< loaded when `Models` has none
  bool IsProgressionProp = false;                            ///< follows the quests
  std::string EnableAfterQuestId;
  std::string Tag;
  RECORD(State, DescKey, Sprite, Models, propReferences, IsProgressionProp, EnableAfterQuestId, Tag)
};
