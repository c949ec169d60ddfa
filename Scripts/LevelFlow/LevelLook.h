#pragma once

#include <string>

#include "Engine/Data/Enum.h"
#include "Engine/Scene/SceneObject.h"
#include "Scripts/App/Modes/MetaGameMode.h"

/// The looks of the popups around a level, from Data/LevelLooks.json. `CupcakeTrim` is the league's
/// look on a plain panel.
ENUM(LevelLook, Plain, Hard, Cupcake, CupcakeTrim)

/// The look of the popups that open during and after a level.
LevelLook LookOfLevel(int levelId, MetaGameMode mode);

/// Changes a popup, with all that is on it now, from the plain look.
void DressIn(LevelLook look, const Ref<SceneObject>& popup);
/// The picture that replaces a plain one.
std::string SpriteIn(LevelLook look, const std::string& plainSprite);
