#pragma once

#include <string>

#include "Engine/Data/Enum.h"
#include "Engine/Scene/SceneObject.h"
#include "Scripts/App/Modes/MetaGameMode.h"

/// How the popups around a level look: the rows of Data/LevelLooks.json. `CupcakeTrim` is the
/// league's look on a plain panel.
ENUM(LevelLook, Plain, Hard, Cupcake, CupcakeTrim)

/// Of the popups that open during and after a level.
LevelLook LookOfLevel(int levelId, MetaGameMode mode);

/// Gives the look to a popup that was made in the plain one, with all that is on it now.
void DressIn(LevelLook look, const Ref<SceneObject>& popup);
/// The picture that stands in this look for a plain one.
std::string SpriteIn(LevelLook look, const std::string& plainSprite);
