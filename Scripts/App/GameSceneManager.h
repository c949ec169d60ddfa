#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "Scripts/App/Events.h"
#include "Scripts/App/Singletons.h"

/// The game's main scenes; a scene is named as its value.
ENUM(SceneType, Uninitialized, MapScene, BoardScene, Startup)

/// A switch of scenes has been made. `Scene` is what was current at that moment, often not what was
/// asked for.
struct SceneEvent : GameEvent {
  enum class EventType { LEVEL_WAS_LOADED };
  EventType Type = EventType::LEVEL_WAS_LOADED;
  SceneType Scene = SceneType::Uninitialized;
};

/// Switches between title, map and level, and loads the bundles of the map's regions.
class GameSceneManager : public SceneSingleton<GameSceneManager> {
  FIELDS(SceneSingleton<GameSceneManager>)

 public:
  void LoadScene(SceneType scene, bool asyncLoadRegions = false);
  void SetActiveScene(SceneType scene);
  static bool IsSceneLoaded(SceneType scene);
  /// Begins to load the interface content that every screen shares.
  void LoadStartupContent();

  SceneType CurrentSceneType() const { return _currentSceneType; }
  bool IsLoadingScene() const { return _isLoadingScene; }

 protected:
  void OnCreated() override;

 private:
  SceneType _currentSceneType = SceneType::Uninitialized;
  bool _isLoadingScene = false;
};
