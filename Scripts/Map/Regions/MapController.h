#pragma once

#include <functional>
#include <string>

#include "Engine/Content/Template.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/UI/Framework/TransitionScreen.h"

class FrameRateSampler;
struct AndroidBackButtonEvent;
struct AuthEvent;
struct ForceRefreshMapEvent;
struct RecordTakenOverEvent;
struct RegionSectorsLoadedEvent;
struct StartupCompleteEvent;
enum class LiveOpsEventType : int;

/// Shows and hides the world map, replaces it by another one or by an event's scene, and reports
/// when it is ready for the player. Exists only while the map scene is loaded.
class MapController : public SceneSingleton<MapController> {
  FIELDS(SceneSingleton<MapController>, _mapRoot, _refillLivesSequenceTemplate)

 public:
  /// May be empty.
  using Action = std::function<void()>;
  using TransitionType = TransitionScreen::TransitionType;

  MapController();
  ~MapController() override;

  void EnableMaps(bool enable, bool firstTimeLoad);
  bool MapIsReady() const { return _mapIsReady; }
  /// Whether the player is in a level or an event's scene, or on the way there or back. False
  /// without a map.
  static bool IsPlayerAway();
  /// Each time the map becomes ready, a tutorial may begin.
  void SetMapIsReady(bool ready);
  int CurrentMapId() const { return _currentMapId; }

  // The content follows the player's progress.
  /// The pictures and texts of the regions that are in use.
  void LoadRegionContent();
  void RefreshMapState(bool resetNavLinks);
  void RefreshMapState(int regionID, float time, bool resetNavLinks);
  /// Sets up characters and ways again, and with `refreshProps` the decorations.
  void FullMapRefresh(bool refreshProps);

  // Another map, or a scene in its place (MapSwitches.cpp)

  /// Works behind the transition screen, after a download if one is needed.
  void LoadNewMap(int mapId, Action onComplete);
  /// Enters only the scene of an active event. Throws if the event has no scene of its own.
  void EnableLadderEventSector(bool enable, LiveOpsEventType eventType, Action onComplete);
  void EnableEventSector(bool enable, const std::string& sceneName, Action onComplete);
  /// The kitchen of the cake decorator.
  void EnableVoruDeredurSector(bool enable, Action onComplete, TransitionType type);
  /// Rebuilds the map when it is next shown.
  void ForceMapSectorsFullReload() { _fullSectorRefresh = true; }
  /// Rebuilds the map for the player's new region, now or when the player returns to the map.
  void MakeAnew();

  /// False if there is none.
  bool SpawnRefillLivesSequence();

  // One stay on the map, for the statistics.
  void MarkSessionStart();
  void MarkSessionEnd();

 protected:
  void OnCreated() override;
  void OnStarted() override;

 private:
  struct EventSwap {
    bool enable;
    std::string sceneName;
    Action onComplete;
    TransitionType transition = TransitionType::Casual;
    bool isKitchen = false;
  };

  static bool IsMapLoaded();
  Task<> WaitForSectors();
  void ShowLoadedMap();
  void RefreshWhatIsOffered();
  void OnStartupComplete(const StartupCompleteEvent& event);
  void OnSectorsLoaded(const RegionSectorsLoadedEvent& event);
  void OnForceRefreshMap(const ForceRefreshMapEvent& event);

  Task<> SwitchMap(int mapId, Action onComplete);
  Task<> MakeMap(int mapId);
  Task<> RemakeMapIfDue();
  Task<> RemakeMap();
  void ShowOtherMap();
  Task<> ShowMapOfNewRecord();
  Task<> ReloadAllMapSectorsWithTransitionScreen();
  Task<> SwapEventSector(EventSwap swap);
  void OnIdentityChange(const AuthEvent& event);
  void OnRecordTakenOver(const RecordTakenOverEvent& event);
  void OnAndroidBackButton(const AndroidBackButtonEvent& event);

  Ref<SceneObject> _mapRoot;  // all that is seen; a hidden map costs nothing
  Asset<Template> _refillLivesSequenceTemplate;
  bool _mapIsReady = false;
  bool _fullSectorRefresh = false;
  bool _isOtherMapDue = false;
  int _currentMapId = 1;
  Task<> _showing, _voyage;
  Owner<FrameRateSampler> _frameRate;
  Task<> _sampleFrameRate;
};
