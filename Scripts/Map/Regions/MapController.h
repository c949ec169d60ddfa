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

/// Shows and hides the world map, puts another one or the scene of an event in its place, and tells
/// when it is ready for the player. Its existence tells that the map scene is loaded.
class MapController : public SceneSingleton<MapController> {
  FIELDS(SceneSingleton<MapController>, _mapRoot, _refillLivesSequenceTemplate)

 public:
  /// Any of them may be empty.
  using Action = std::function<void()>;
  using TransitionType = TransitionScreen::TransitionType;

  MapController();
  ~MapController() override;

  void EnableMaps(bool enable, bool firstTimeLoad);
  bool MapIsReady() const { return _mapIsReady; }
  /// In a level or an event's scene, or on the way there or back. Not without a map.
  static bool IsPlayerAway();
  /// Each time that it becomes ready, a tutorial may begin.
  void SetMapIsReady(bool ready);
  int CurrentMapId() const { return _currentMapId; }

  // What it shows follows the player's progress.
  /// The pictures and texts of the regions that are in use.
  void LoadRegionContent();
  void RefreshMapState(bool resetNavLinks);
  void RefreshMapState(int regionID, float time, bool resetNavLinks);
  /// Sets up characters and ways anew, and with `refreshProps` the decorations.
  void FullMapRefresh(bool refreshProps);

  // Another map, or a scene in its place (MapSwitches.cpp)

  /// Behind the transition screen, after a download if one is needed.
  void LoadNewMap(int mapId, Action onComplete);
  /// Nothing happens when the event is not active. Throws for one without a scene of its own.
  void EnableLadderEventSector(bool enable, LiveOpsEventType eventType, Action onComplete);
  void EnableEventSector(bool enable, const std::string& sceneName, Action onComplete);
  /// The kitchen of the cake decorator.
  void EnableVoruDeredurSector(bool enable, Action onComplete, TransitionType type);
  /// The map is made anew when it is next shown.
  void ForceMapSectorsFullReload() { _fullSectorRefresh = true; }
  /// At once unless the player is away: he is in another region than that for which it was made.
  void MakeAnew();

  /// False when there is none.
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
  Task<> _showing;
  Owner<FrameRateSampler> _frameRate;
  Task<> _sampleFrameRate;
};
