// Loads the bundles of the map's regions: first those of the player's region, after the title the
// rest of its map, and before each return to the map what is then needed.

#include <algorithm>
#include <filesystem>

#include "Engine/Content/Template.h"
#include "Engine/Tasks/Completion.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Commands/CommandQueueHelpers.h"
#include "Scripts/App/Commands/SequenceCommands.h"
#include "Scripts/App/Core/Utilities/ListExtensions.h"
#include "Scripts/App/Root/CheckConnection.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/App/Startup/StartupEvents.h"
#include "Scripts/Content/AtlasLoader.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Content/Downloads/AssetBundleCache.h"
#include "Scripts/Content/Downloads/DownloadManager.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Map/Regions/RegionSectorManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Scripts/UI/Notices/NoticesController.h"

namespace {

using ListExtensions::Contains;
using Region = RegionDataManager::Region;

RegionDataManager& Regions() { return RegionDataManager::Instance(); }

/// The map that is shown or, during start-up, will be.
int ShownMap() {
  return MapController::Exists() ? MapController::Instance()->CurrentMapId()
                                 : Regions().HighestAvailableMap();
}

/// The last region that the player has reached on the current region's map.
int HighestRegion() {
  return Regions().GetMaxRegion(Regions().GetMapId(Regions().CurrentRegion()->DataId));
}

/// Whether the map may change. A playing scene would lose its characters and its quest, and a
/// loading level uses the cover.
bool IsMapAtRest() {
  const Ref<AbstractCommand>& command = CommandQueue::Instance().CurrentCommand();
  return !dynamic_cast<SequenceCommand*>(command.OrNull()) &&
         !CommandQueueHelpers::WillPopupInterruptRunningSequence() &&
         !(GameCanvas::Exists() && GameCanvas::Instance()->TransitionScreen()->IsOn());
}

/// Logs `problem` if the player's region is not known yet.
bool IsRegionKnown(std::string_view problem) {
  if (Regions().CurrentRegion()) return true;
  DebugLog::LogError(problem);
  return false;
}

Task<Region> Find(int regionId) {
  Answer<Region> region;
  Regions().GetDataById(regionId, region);
  co_return co_await region;
}

const std::vector<RegionAssetBundleData>& RequiredBundles(int regionId) {
  static const std::vector<RegionAssetBundleData> none;
  const auto& all = Regions().RequiredAssetBundlesPerRegion();
  auto found = all.find(regionId);
  return found == all.end() ? none : found->second;
}

bool IsOfCurrentRegion(const RegionAssetBundleData& bundle) {
  return std::ranges::any_of(Regions().CurrentRegion()->RegionAssetBundles,
                             [&](const auto& own) { return own.BundleName == bundle.BundleName; });
}

/// Texts and interface content are only needed for the player's region.
bool IsWanted(const RegionAssetBundleData& bundle) {
  return IsOfCurrentRegion(bundle) ||
         (bundle.BundledLanguages.empty() && bundle.BundledContentAssets.empty());
}

bool IsEmpty(const RegionAssetBundleData& bundle) {
  return bundle.BundledAssets.empty() && bundle.BundledCharacters.empty() &&
         bundle.BundledLanguages.empty() && bundle.BundledContentAssets.empty() &&
         bundle.SectorAssets.empty();
}

/// Texts and interface content without pictures are only loaded for the player's region.
bool IsOnlyForItsRegion(const RegionAssetBundleData& bundle) {
  return bundle.BundledAssets.empty() && bundle.BundledCharacters.empty() &&
         !(bundle.BundledLanguages.empty() && bundle.BundledContentAssets.empty());
}

std::string KeyOf(const std::string& path) { return std::filesystem::path(path).stem(); }

Task<> LoadCharacters(std::string key) {
  auto collection = co_await Assets::Load<CharacterContentCollection>(key);
  CharacterManager::Instance()->Content().LoadFromContentCollection(collection, false);
}

/// Keeps content that has survived a restart of the game.
Task<> LoadInterfaceContent(std::string key) {
  return ContentManager::Instance()->LoadFromResourcesAsync(std::move(key), {}, false);
}

/// While the game starts over, there is no map. The new one is given all bundles again.
Task<> LoadSector(std::string key, int regionId) {
  auto sector = co_await Assets::Load<Template>(key);
  if (!RegionSectorManager::Exists()) co_return;
  Answer<bool> isRegistered;
  RegionSectorManager::Instance()->RegisterSectorAsset(regionId, sector, isRegistered);
  co_await isRegistered;
}

}  // namespace

// One bundle.

bool GameSceneManager::IsLoaded(const RegionAssetBundleData& bundle) const {
  return _loadedRegionAssetBundles.contains(bundle.BundleName);
}

Task<bool> GameSceneManager::LoadRegionSpecificAssetBundles(RegionAssetBundleData data,
                                                            int regionId, Source source) {
  if (IsLoaded(data)) co_return true;
  if (IsOnlyForItsRegion(data) && regionId != Regions().CurrentRegion()->DataId) co_return true;

  const bool useLocalOnly = source == Source::Device || GameManager::Instance()->IsOffline();
  std::shared_ptr<Bundle> bundle;
  // Before the levels, all of which are queued when the title closes.
  if (!useLocalOnly || AssetBundleCache::IsAssetBundleCached(data.BundleName, true))
    bundle = co_await AssetBundleCache::LoadLatestAssetBundleAsync(data.BundleName, useLocalOnly,
                                                                   !useLocalOnly);
  if (!bundle) {
    if (source == Source::Site)
      DebugLog::LogError("Error loading region asset bundle " + data.BundleName);
    co_return false;
  }
  for (const auto& atlas : data.BundledAssets)
    AtlasLoader::Instance()->LoadAtlasFromBundle(bundle, KeyOf(atlas));
  co_await LoadAssetBundle(data, regionId);
  _loadedRegionAssetBundles[data.BundleName] = bundle;
  if (!data.BundledCharacters.empty()) CharacterManager::Instance()->RefreshCharacters();
  co_return true;
}

/// Gives each asset to the manager of its kind. Texts are there as soon as the bundle is open.
Task<> GameSceneManager::LoadAssetBundle(RegionAssetBundleData data, int regionId) {
  std::vector<Task<>> loads;
  for (const auto& path : data.BundledCharacters) loads.push_back(LoadCharacters(KeyOf(path)));
  for (const auto& path : data.BundledContentAssets)
    loads.push_back(LoadInterfaceContent(KeyOf(path)));
  for (const auto& path : data.SectorAssets) loads.push_back(LoadSector(KeyOf(path), regionId));
  co_await All(loads);
}

Task<bool> GameSceneManager::LoadAssetBundlesAsync(std::vector<RegionAssetBundleData> bundles,
                                                   int regionId, Source source) {
  bool areAllLoaded = true;
  for (const RegionAssetBundleData& bundle : bundles)
    areAllLoaded &= co_await LoadRegionSpecificAssetBundles(bundle, regionId, source);
  co_return areAllLoaded;
}

// At start-up.

/// The map opens without what cannot be loaded.
Task<> GameSceneManager::LoadStartupBundles() {
  _isPlayerTakenBack = false;  // each start begins in their own region
  if (IsRegionKnown("Region data is still loading")) {
    std::vector<int> deferred = QueueWhatIsNeededFirst();
    TaskOutcome outcome = co_await Outcome(LoadQueuedRegions(Source::Site));
    if (outcome.error) DebugLog::LogError(outcome.What());
    _bundleQueue.insert(_bundleQueue.end(), deferred.begin(), deferred.end());
  }
  RegionSectorManager::Instance()->LoadStartupSectors();
}

/// Queues the player's region, those that it needs, and the last one reached on the shown map:
/// after a finished map, that is another one. Returns the other regions.
std::vector<int> GameSceneManager::QueueWhatIsNeededFirst() {
  std::vector<int> first = Regions().GetCurrentRegionDependencies(), deferred;
  first.push_back(Regions().CurrentRegion()->DataId);
  first.push_back(Regions().GetMaxRegion(ShownMap()));
  for (int region : Regions().RegionPriority()) {
    if (Contains(first, region))
      _bundleQueue.push_back(region);
    else
      deferred.push_back(region);
  }
  return deferred;
}

/// The rest waits for the title's animation, which loading would disturb. A skipped title has none.
void GameSceneManager::AwaitTitle() {
  Events::AddListener(this, &GameSceneManager::OnStartupComplete);
  Events::AddListener(this, &GameSceneManager::OnTitleSkipped);
}

void GameSceneManager::StopAwaitingTitle() {
  Events::RemoveListener(this, &GameSceneManager::OnStartupComplete);
  Events::RemoveListener(this, &GameSceneManager::OnTitleSkipped);
}

void GameSceneManager::OnStartupComplete(const TitleAnimationCompleteEvent&) {
  StopAwaitingTitle();
  if (IsRegionKnown("RegionDataManager is still loading"))
    StartRoutine(&GameSceneManager::LoadRegionBundlesAsync);
}

void GameSceneManager::OnTitleSkipped(const PressPlayEvent&) { OnStartupComplete({}); }

Task<> GameSceneManager::LoadRegionBundlesAsync() {
  if (_mapLoad.IsRunning()) co_await _mapLoad;  // play can be pressed before the map is there
  // A player without land is taken back at once, and does not wait for the rest of the map.
  co_await LoadQueuedRegions(HasLand() ? Source::Site : Source::Device);
  _loadingBundle = false;
  co_await RefreshMaxLoadedMapRegion();
  RefreshDownloadNotice();
  if (_isPlayerTakenBack) co_await AwaitLandBehindTitle();
}

/// Land may still arrive while the title waits for the player, who then stands on it. The pauses
/// between two tries grow, because each would fetch a broken file in vain.
Task<> GameSceneManager::AwaitLandBehindTitle() {
  auto isPlaying = [] { return GameManager::Instance()->IsStartUpCompleted(); };
  for (double pause = DownloadManager::ShortWait;; pause *= 2) {
    co_await Until([=] { return isPlaying() || !GameManager::IsGameOffline(); });
    if (isPlaying()) co_return;
    co_await Until([=, fetch = FetchMissingLand()] { return isPlaying() || !fetch.IsRunning(); });
    if (isPlaying()) co_return;
    if (NextMissingBundle().empty()) break;
    co_await CheckConnection();
    co_await RealSeconds(pause);
  }

  if (!_isPlayerTakenBack) co_return;  // another account may have signed in
  co_await RefreshRegionAssetBundles(Source::Device);
  co_await Until(IsMapAtRest);  // the player may have pressed play meanwhile
  if (MapController::Exists()) MapController::Instance()->MakeAnew();
}

/// Leaves out regions of other maps, except the player's and those that it needs.
Task<> GameSceneManager::LoadQueuedRegions(Source source) {
  while (!_bundleQueue.empty()) {
    int region = _bundleQueue.front();
    _bundleQueue.pop_front();
    bool isOnMap = Regions().GetMapId(region) == ShownMap();
    bool isNeeded = region == Regions().CurrentRegion()->DataId ||
                    Contains(Regions().GetCurrentRegionDependencies(), region);
    if (!isOnMap && !isNeeded) continue;

    bool isLoaded = co_await LoadAssetBundlesAsync(RequiredBundles(region), region, source);
    Events::Raise(RegionBundleLoaded());
    // Another account may have signed in meanwhile, whose player is on another map or not that far.
    bool isReached =
        Regions().GetMapId(region) == ShownMap() && region <= Regions().GetMaxRegion(ShownMap());
    if (!isLoaded || !isReached || !RegionSectorManager::Exists()) continue;
    Answer<bool> sector;
    RegionSectorManager::Instance()->LoadRegionSector(region, sector, false, false);
    co_await sector;
  }
}

// Before the map is shown again.

std::vector<GameSceneManager::RegionAssetBundleDataId> GameSceneManager::RequiredForCurrentMap()
    const {
  if (!Regions().CurrentRegion()) return {};
  return RequiredForMapsOf(Regions().CurrentRegion()->DataId);
}

/// Also includes the shown map: a player who was moved back to it is on the way to their own.
std::vector<GameSceneManager::RegionAssetBundleDataId> GameSceneManager::RequiredForMapsOf(
    int ownRegion) const {
  std::vector<RegionAssetBundleDataId> required;
  const int shown = ShownMap(), own = Regions().GetMapId(ownRegion);
  for (const auto& [region, bundles] : Regions().RequiredAssetBundlesPerRegion()) {
    if (int map = Regions().GetMapId(region); map != shown && map != own) continue;
    for (const RegionAssetBundleData& bundle : bundles) required.push_back({bundle, region});
  }
  return required;
}

Task<bool> GameSceneManager::LoadLandForArrival() {
  co_await Until([fetch = FetchMissingLand(), start = Clock::SinceStart()] {
    return !fetch.IsRunning() || Clock::SinceStart() - start > DownloadManager::ShortWait;
  });
  if (HasLand() && !NextMissingBundle().empty()) co_return false;
  co_return co_await RefreshRegionAssetBundles(Source::Device);
}

Task<bool> GameSceneManager::RefreshRegionAssetBundles(Source source) {
  const bool wasTakenBack = std::exchange(_isPlayerTakenBack, false);
  if (wasTakenBack) Regions().RefreshCurrentRegion();
  const auto required = RequiredForCurrentMap();
  if (required.empty()) co_return true;
  _loadingBundle = true;
  // A new start loads what it needs itself, and another account may need less.
  auto isNeeded = [start = GameManager::Instance()->LastStartupTime()](int region) {
    return GameManager::Instance()->LastStartupTime() == start &&
           Regions().RequiredAssetBundlesPerRegion().contains(region);
  };
  for (auto next = required.begin(); next != required.end() && isNeeded(next->Id); ++next) {
    const bool isLoaded = co_await LoadRegionSpecificAssetBundles(*next, next->Id, source);
    if (isLoaded || !isNeeded(next->Id)) continue;

    std::for_each(std::next(next), required.end(), [](const auto& waiting) {
      DownloadManager::Instance()->CancelDownload(waiting.BundleName);
    });
    _loadingBundle = false;
    _isPlayerTakenBack = true;
    co_await FindLandAtHand(std::max(next->Id - 1, 1));
    Events::Raise(RegionBundleLoaded());
    co_return false;
  }
  _loadingBundle = false;
  RefreshDownloadNotice();
  Events::Raise(RegionBundleLoaded());
  co_return true;
}

// Missing bundles.

bool GameSceneManager::DoesBundleNeedDownload(const std::string& bundleName) const {
  return !_loadedRegionAssetBundles.contains(bundleName) &&
         !AssetBundleCache::IsAssetBundleCached(bundleName, GameManager::Instance()->IsOffline());
}

std::vector<std::string> GameSceneManager::GetPendingDownloadBundles() const {
  std::vector<std::string> pending;
  if (!Regions().CurrentRegion()) return pending;
  for (const auto& [region, bundles] : Regions().RequiredAssetBundlesPerRegion()) {
    for (const RegionAssetBundleData& bundle : bundles) {
      if (IsWanted(bundle) && DoesBundleNeedDownload(bundle.BundleName))
        pending.push_back(bundle.BundleName);
    }
  }
  return pending;
}

bool GameSceneManager::HasLand() const {
  const Region current = Regions().CurrentRegion();
  if (!current) return false;
  if (IsRegionloaded(current.get())) return true;
  const int last = Regions().GetMaxRegion(ShownMap());
  return last < current->DataId &&
         std::ranges::all_of(
             RequiredBundles(last),
             [&](const auto& bundle) { return IsLoaded(bundle) || IsOnlyForItsRegion(bundle); });
}

/// Names what the map still lacks. Empty if that is nothing.
std::string GameSceneManager::NextMissingBundle() const {
  const auto& required = Regions().RequiredAssetBundlesPerRegion();
  if (required.empty()) return "";
  const int own = required.rbegin()->first;  // a player who was taken back is on the way there
  for (const RegionAssetBundleDataId& bundle : RequiredForMapsOf(own)) {
    if ((bundle.Id == own || !IsOnlyForItsRegion(bundle)) &&
        DoesBundleNeedDownload(bundle.BundleName))
      return bundle.BundleName;
  }
  return "";
}

Task<> GameSceneManager::FetchMissingLand() {
  if (!_landFetch.IsRunning()) _landFetch = StartRoutine(&GameSceneManager::FetchLand);
  return _landFetch;
}

/// Tries again what has failed while the player pressed play. Otherwise, the cakes would be fetched
/// first, and the land only after a level.
Task<> GameSceneManager::FetchLand() {
  auto isPlaying = [] { return GameManager::Instance()->IsStartUpCompleted(); };
  std::string next;
  while (!GameManager::IsGameOffline() && !(next = NextMissingBundle()).empty()) {
    const bool wasPlaying = isPlaying();
    if (!co_await AssetBundleCache::FetchAhead(next) && wasPlaying == isPlaying()) co_return;
  }
}

int GameSceneManager::GetMaxLoadedRegionId() const {
  if (!IsRegionKnown("[GameSceneManager] GetMaxLoadedRegionId currentRegion is null")) return 1;
  int lowest = RegionSectorManager::GetMinRegion(ShownMap());
  for (const auto& [region, bundles] : Regions().RequiredAssetBundlesPerRegion()) {
    if (region < lowest && !Contains(Regions().GetCurrentRegionDependencies(), region)) continue;
    bool isMissing = std::ranges::any_of(bundles, [&](const auto& bundle) {
      return !IsEmpty(bundle) && IsWanted(bundle) && !IsLoaded(bundle);
    });
    if (isMissing) return region - 1;
  }
  return Regions().CurrentRegion()->DataId;
}

bool GameSceneManager::IsRegionloaded(const RegionData* region) const {
  if (!region) return false;
  Region current = Regions().CurrentRegion();
  bool isCurrent = current && region->DataId == current->DataId;
  return std::ranges::all_of(region->RegionAssetBundles, [&](const auto& bundle) {
    const std::string& name = bundle.BundleName;
    bool isOnlyForItsRegion = name.ends_with("languages") || name.ends_with("regionspecific");
    return IsLoaded(bundle) || (!isCurrent && isOnlyForItsRegion);
  });
}

Task<bool> GameSceneManager::IsMaxRegionLoaded() {
  if (!IsRegionKnown("[RegionSectorManager] IsCurrentRegionLoaded currentRegion is null"))
    co_return false;
  int map = Regions().GetMapId(Regions().CurrentRegion()->DataId);
  Region highest = co_await Find(Regions().GetMaxRegion(map));
  if (!IsRegionloaded(highest.get())) co_return false;
  co_return co_await IsRegionDependencyLoaded(highest->DependencyIds);
}

Task<bool> GameSceneManager::IsRegionDependencyLoaded(std::vector<int> dependencyIds) {
  for (int id : dependencyIds) {
    Region region = co_await Find(id);
    if (!IsRegionloaded(region.get())) co_return false;
  }
  co_return true;
}

Task<> GameSceneManager::RefreshMaxLoadedMapRegion() {
  if (!IsRegionKnown("RegionDataManager is still loading")) co_return;
  if (GetMaxLoadedRegionId() < HighestRegion()) co_await Until(IsMapAtRest);
  int target = HighestRegion();
  if (target == 0) co_return;  // another account is being loaded, with a new map
  if (int loaded = std::max(GetMaxLoadedRegionId(), 1); loaded < target)
    co_return co_await TakePlayerBack(loaded);
  Region region = co_await Find(target);
  if (!region) co_return;
  ContentManager::Instance()->LoadFromResourcesAsync(
      region->GetUIContentName(),
      [target] {
        if (MapController::Exists()) MapController::Instance()->RefreshMapState(target, 0, false);
      },
      false);
}

/// Moves the player to the last region up to this one that the device has. The others are not worth
/// waiting for, because the player has no land until then.
Task<> GameSceneManager::FindLandAtHand(int regionId) {
  Regions().SetCurrentRegion(regionId);
  while (regionId > 1 &&
         !co_await LoadAssetBundlesAsync(RequiredBundles(regionId), regionId, Source::Device))
    Regions().SetCurrentRegion(--regionId);
}

Task<> GameSceneManager::TakePlayerBack(int regionId) {
  _isPlayerTakenBack = true;
  co_await FindLandAtHand(regionId);
  co_await NextFrame();  // a map that is just being shown would not be made anew
  co_await Until(IsMapAtRest);
  if (MapController::Exists()) MapController::Instance()->MakeAnew();
}

/// Other maps have their own notice when the player goes there.
void GameSceneManager::RefreshDownloadNotice() {
  bool isMissing = std::ranges::any_of(RequiredForCurrentMap(), [&](const auto& bundle) {
    return IsWanted(bundle) && !IsLoaded(bundle);
  });
  Events::Raise(NoticesController::DownloadNoticeEvent{.Enable = _isPlayerTakenBack || isMissing});
}
