#pragma once

#include <string>

#include "Scripts/App/Core/Events.h"

class SceneObject;

/// The map's regions and characters are loaded.
struct MapSceneLoadedEvent : GameEvent {};
/// The player's current region is known, or has changed.
struct RegionDataLoadedEvent : GameEvent {};
/// All bundles of one region have been loaded.
struct RegionBundleLoaded : GameEvent {};
/// All sectors of the shown map are loaded.
struct RegionSectorsLoadedEvent : GameEvent {};
/// Lets every sector show its decorations again.
struct IsoSectorRefreshEvent : GameEvent {};
/// Asks the map to set up its characters, ways and decorations again.
struct ForceRefreshMapEvent : GameEvent {};
/// The map was rebuilt, for another player or because an event asked for it.
struct IdentityChangeMapRefreshEvent : GameEvent {};
/// The map of an event is shown again after a level.
struct RefreshEventMapEvent : GameEvent {};
/// The scene of an event has given way to the map.
struct EventSceneUnloadedEvent : GameEvent {};
/// The notices count up what was collected while the player was away.
struct TallyCollection : GameEvent {};
/// Hangs a character below another object.
struct ChangeCharacterSceneObjectParentEvent : GameEvent {
  std::string ParentName;
  Ref<SceneObject> CharacterTransform;
  bool MoveToNewParent = false;  ///< or back
};
