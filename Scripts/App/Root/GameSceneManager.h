#pragma once

#include <deque>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "Scripts/App/Core/Events.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/App/Root/RegionAssetBundleData.h"

class Bundle;
struct PressPlayEvent;
struct RegionData;
struct TitleAnimationCompleteEvent;

/// The game's main scenes, named like the values.
ENUM(SceneType, Uninitialized, MapScene, BoardScene, Startup)

/// The scene was switched. `Scene` is the current one at that moment, often not yet the new one.
struct SceneEvent : GameEvent {
  enum class EventType { LEVEL_WAS_LOADED };
  EventType Type = EventType::LEVEL_WAS_LOADED;
  SceneType Scene = SceneType::Uninitialized;
};

/// Switches between title, map and level, and loads the bundles of the map's regions.
class GameSceneManager : public SceneSingleton<GameSceneManager> {
  FIELDS(SceneSingleton<GameSceneManager>)

 public:
  /// With `asyncLoadRegions`, the map opens with what it needs first; the rest is loaded after the
  /// title.
  void LoadScene(SceneType scene, bool asyncLoadRegions = false);
  void SetActiveScene(SceneType scene);
  static bool IsSceneLoaded(SceneType scene);
  /// Begins to load the interface content that every screen shares.
  void LoadStartupContent();

  SceneType CurrentSceneType() const { return _currentSceneType; }
  bool IsLoadingScene() const { return _isLoadingScene; }

  // Bundles of regions.
  /// Where the bundles may come from.
  enum class Source { Site, Device };
  /// Loads what the player's region and the shown map need. False if some of it cannot be loaded;
  /// the player is then taken back to the last region that the device has.
  Task<bool> RefreshRegionAssetBundles(Source source = Source::Site);
  /// The same for a player who comes back to the map, and sees no progress: waits only a moment for
  /// downloads, which go on in the background. Who has land to stand on stays there.
  Task<bool> LoadLandForArrival();
  /// Whether the player can stand in their region or, before a voyage, in the last one of the shown
  /// map.
  bool HasLand() const;
  /// Downloads what the map still lacks, one bundle after another up to the first that fails. All
  /// that call it meanwhile share the task. A restart stops it.
  Task<> FetchMissingLand();
  std::vector<std::string> GetPendingDownloadBundles() const;
  bool DoesBundleNeedDownload(const std::string& bundleName) const;
  /// The last region of the map up to which nothing is missing.
  int GetMaxLoadedRegionId() const;
  Task<bool> IsMaxRegionLoaded();
  Task<bool> IsRegionDependencyLoaded(std::vector<int> dependencyIds);
  bool IsRegionloaded(const RegionData* region) const;
  /// Moves the player back to the last region that is loaded.
  Task<> RefreshMaxLoadedMapRegion();
  void RefreshDownloadNotice();
  bool LoadingBundle() const { return _loadingBundle; }
  static std::string GetSharedUIAssetBundleName() { return "shareddownloadableelements.asset"; }

 protected:
  void OnCreated() override { _currentSceneType = SceneType::Startup; }

 private:
  struct RegionAssetBundleDataId : RegionAssetBundleData {
    int Id = 0;  ///< the region that needs it
  };

  Task<> Switch(SceneType scene, bool asyncLoadRegions);
  void DropWhatIsUnderWay();
  Task<> ReturnToMap();
  void LoadHighestAvailableMapScene();
  Task<> LoadMap();
  Task<> LoadBoardScene();
  Task<> ShowBoard();
  Task<> PrepareBoard();
  void OnBoardSceneLoaded();
  void GiveUpBoardScene(const char* problem);

  void AwaitTitle();
  void StopAwaitingTitle();
  void OnStartupComplete(const TitleAnimationCompleteEvent& event);
  void OnTitleSkipped(const PressPlayEvent& event);
  Task<> LoadStartupBundles();
  std::vector<int> QueueWhatIsNeededFirst();
  Task<> LoadRegionBundlesAsync();
  Task<> AwaitLandBehindTitle();
  Task<> LoadQueuedRegions(Source source);
  Task<> FindLandAtHand(int regionId);
  std::string NextMissingBundle() const;
  Task<> FetchLand();
  Task<> TakePlayerBack(int regionId);
  Task<bool> LoadAssetBundlesAsync(std::vector<RegionAssetBundleData> bundles, int regionId,
                                   Source source);
  Task<bool> LoadRegionSpecificAssetBundles(RegionAssetBundleData data, int regionId,
                                            Source source);
  Task<> LoadAssetBundle(RegionAssetBundleData data, int regionId);
  bool IsLoaded(const RegionAssetBundleData& bundle) const;
  std::vector<RegionAssetBundleDataId> RequiredForCurrentMap() const;
  std::vector<RegionAssetBundleDataId> RequiredForMapsOf(int ownRegion) const;

  SceneType _currentSceneType = SceneType::Uninitialized;
  bool _isLoadingScene = false;
  Task<> _mapLoad;  // the scene, then the bundles that it needs first

  /// Open while the game runs, because files are read when they are first needed.
  std::map<std::string, std::shared_ptr<Bundle>> _loadedRegionAssetBundles;
  bool _loadingBundle = true;
  bool _isPlayerTakenBack = false;  // to a region that could be loaded
  Task<> _landFetch;
  std::deque<int> _bundleQueue;
};
