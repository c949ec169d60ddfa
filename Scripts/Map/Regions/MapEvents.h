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
/// All sectors of the map that is shown are in.
struct RegionSectorsLoadedEvent : GameEvent {};
/// Every sector shows its decorations anew.
struct IsoSectorRefreshEvent : GameEvent {};
/// Asks the map to set up its characters, ways and decorations anew.
struct ForceRefreshMapEvent : GameEvent {};
/// The map has been made anew, for another player or because an event asked for it.
struct IdentityChangeMapRefreshEvent : GameEvent {};
/// The map of an event is shown again after a level.
struct RefreshEventMapEvent : GameEvent {};
/// The scene of an event has given way to the map.
struct EventSceneUnloadedEvent : GameEvent {};
/// The notices count up what the player has collected while he was away.
struct TallyCollection : GameEvent {};
/// Asks for a character to hang below another object.
struct ChangeCharacterSceneObjectParentEvent : GameEvent {
  std::string ParentName;
  Ref<SceneObject> CharacterTransform;
  bool MoveToNewParent = false;  ///< or back
};
