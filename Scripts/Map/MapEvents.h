#pragma once

#include <string>

#include "Scripts/App/Core/Events.h"

class SceneObject;

/// The map's regions and characters are in.
struct MapSceneLoadedEvent : GameEvent {};
/// The player's current region is known, or another one.
struct RegionDataLoadedEvent : GameEvent {};
/// All bundles of one region have been loaded.
struct RegionBundleLoaded : GameEvent {};
/// The scene of an event has given way to the map.
struct EventSceneUnloadedEvent : GameEvent {};
/// Asks for a character to hang below another object.
struct ChangeCharacterSceneObjectParentEvent : GameEvent {
  std::string ParentName;
  Ref<SceneObject> CharacterTransform;
  bool MoveToNewParent = false;  ///< or back
};
