#include "Scripts/Map/Regions/MapController.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/Analytics/App/PerformanceAnalytics.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Startup/StartupEvents.h"
#include "Scripts/Board/Session/FrameRateSampler.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Data/Record/PlayerEvents.h"
#include "Scripts/LiveEvents/DailyLogin/WelcomeBackFeature.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Map/Camera/MapCamera.h"
#include "Scripts/Map/Characters/CharacterGreetingCommand.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Characters/CollisionManager.h"
#include "Scripts/Map/Characters/WaypointManager.h"
#include "Scripts/Map/Regions/AfterLevel.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Map/Regions/RegionSectorManager.h"
#include "Scripts/Map/Scenery/MapBackgroundOverlay.h"
#include "Scripts/Quests/Tutorials/FtueCommand.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/MailManager.h"
#include "Scripts/Store/OfferNoticeEvents.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Notices/NoticesController.h"

REGISTER(MapController)

MapController::MapController() = default;
MapController::~MapController() = default;

// Start-up.

void MapController::OnCreated() {
  _currentMapId = std::max(1, RegionDataManager::Instance().HighestAvailableMap());
}

void MapController::OnStarted() {
  UIManager::Instance()->BlockMapControlInput();
  Events::AddListener(this, &MapController::OnIdentityChange);
  Events::AddListener(this, &MapController::OnRecordTakenOver);
  Events::AddListener(this, &MapController::OnForceRefreshMap);
  Events::AddListener(this, &MapController::OnSectorsLoaded);
  MapGeometryManager::Instance()->waypointManager->RefreshWaypoints(_currentMapId);
  CharacterManager::Instance()->Init(_currentMapId);
  LoadRegionContent();
  EnableMaps(true, true);
}

void MapController::OnStartupComplete(const StartupCompleteEvent&) {
  Events::RemoveListener(this, &MapController::OnStartupComplete);
  CommandQueue::Instance().AddCommand(Make<CharacterGreetingCommand>());
  AfterLevel::QueueMissedLesson();
  SetMapIsReady(true);
  Events::Raise(ExecuteCommandEvent());
}

// Showing and hiding.

void MapController::EnableMaps(bool enable, bool firstTimeLoad) {
  _mapIsReady = false;
  _showing.Stop();
  _mapRoot->SetActive(enable);
  if (enable) {
    Events::AddListener(this, &MapController::OnAndroidBackButton);
    _showing = StartRoutine(&MapController::WaitForSectors);
    if (firstTimeLoad) GameCanvas::Instance()->InitSafeArea();
    RefreshWhatIsOffered();
  } else {
    Events::RemoveListener(this, &MapController::OnAndroidBackButton);
  }
  CharacterManager::Instance()->EnableCharacters(enable);
}

bool MapController::IsMapLoaded() {
  return RegionSectorManager::Instance()->Loaded() && CharacterManager::Instance()->IsLoaded();
}

Task<> MapController::WaitForSectors() {
  co_await NextFrame();
  co_await Until(IsMapLoaded);
  co_await RemakeMapIfDue();
  ShowLoadedMap();
  if (!GameManager::Instance()->IsStartUpCompleted()) co_return;
  MetaGameModeUtils::RefreshMetaGameMode();
  UIManager::Instance()->CloseMapHUD(false, false);
  UIManager::Instance()->OpenMapHUD();
}

/// At start-up the player still has to press play.
void MapController::ShowLoadedMap() {
  Events::Raise(MapSceneLoadedEvent());
  MapGeometryManager::Instance()->MapCamera()->CenterOnCharacter();
  if (!GameManager::Instance()->IsStartUpCompleted())
    return Events::AddListener(this, &MapController::OnStartupComplete);
  auto letIn = [this] {
    CommandQueue::Instance().AddCommand(Make<TallyCollectionCommand>());
    SetMapIsReady(true);
  };
  Ref<TransitionScreen> cover = GameCanvas::Instance()->TransitionScreen();
  if (!cover->IsOn()) return letIn();
  cover->CloseTransitionScreen(Bind([this, letIn] {
    AfterLevel::QueueCommands(_refillLivesSequenceTemplate);
    letIn();
  }));
}

void MapController::SetMapIsReady(bool ready) {
  _mapIsReady = ready;
  if (ready && GameManager::Exists())
    CommandQueue::Instance().AddCommand(Make<MapLoadFtueCommand>());
}

/// Offers may have changed since the map was last seen.
void MapController::RefreshWhatIsOffered() {
  MailManager::Instance().FetchMail();
  bool hasStarterBundles = IsFeatureOn(FeatureGates::FeatureType::STARTER_BUNDLE_V2);
  if (hasStarterBundles && StarterBundleV2Manager::Exists()) {
    for (const auto& [id, bundle] : StarterBundleV2Manager::Instance()->CurrentlyDisplayedBundles)
      Events::Raise(NoticesController::StarterBundleV2HUDEvent{
          .Enable = true, .BundleId = bundle.PriceBundleId, .Bundle = bundle});
  }
  if (TeamManager::Instance().HasTeam()) TeamManager::Instance().GetTeamMessages();
  WelcomeBackFeature::Instance().Refresh();
  if (auto seasonPass = PlayerEventManager::Get<SeasonPassEventManager>()) seasonPass->Refresh();
}

bool MapController::SpawnRefillLivesSequence() {
  return static_cast<bool>(Templates::Make(_refillLivesSequenceTemplate, Object()));
}

// Content.

/// The content of the player's region, and of the last one reached on this map.
void MapController::LoadRegionContent() {
  RegionDataManager& regions = RegionDataManager::Instance();
  const RegionDataManager::Region& current = regions.CurrentRegion();
  std::string content = current ? current->GetUIContentName() : "";
  if (content.empty())
    return DebugLog::LogError("Content unavailable for Region " +
                              (current ? ToText(current->DataId) : ""));
  ContentManager::Instance()->LoadFromResources(content, false);
  int highest = regions.GetMaxRegion(_currentMapId);
  regions.GetDataById(highest, [](const RegionDataManager::Region& region) {
    if (region) ContentManager::Instance()->LoadFromResources(region->GetUIContentName(), false);
  });
  MapGeometryManager::Instance()->MapOverlay()->Refresh(highest, 0);
}

void MapController::RefreshMapState(bool resetNavLinks) {
  RefreshMapState(RegionDataManager::Instance().GetMaxRegion(_currentMapId), 0, resetNavLinks);
}

void MapController::RefreshMapState(int regionID, float time, bool resetNavLinks) {
  Ref<MapGeometryManager> map = MapGeometryManager::Instance();
  map->MapOverlay()->Refresh(regionID, time);
  map->waypointManager->RefreshWaypoints(_currentMapId);
  map->collisionManager->Refresh(regionID, resetNavLinks);
}

void MapController::FullMapRefresh(bool refreshProps) {
  RefreshMapState(true);
  CharacterManager::Instance()->ResetAllCharacters();
  if (refreshProps) Events::Raise(IsoSectorRefreshEvent());
}

void MapController::OnForceRefreshMap(const ForceRefreshMapEvent&) { FullMapRefresh(true); }

/// Each sector has brought its ways.
void MapController::OnSectorsLoaded(const RegionSectorsLoadedEvent&) {
  int highest = RegionDataManager::Instance().GetMaxRegion(_currentMapId);
  MapGeometryManager::Instance()->collisionManager->Refresh(highest, false);
}

// One stay on the map.

void MapController::MarkSessionStart() {
  _frameRate = Make<FrameRateSampler>();
  _sampleFrameRate.Stop();
  _sampleFrameRate = StartRoutine([this] { return _frameRate->SampleFrameRate(); });
}

void MapController::MarkSessionEnd() {
  if (!_sampleFrameRate.IsRunning()) return;
  _sampleFrameRate.Stop();
  AnalyticsManager::RecordMapFrameRate(_frameRate->Average(), _frameRate->Lowest());
}
