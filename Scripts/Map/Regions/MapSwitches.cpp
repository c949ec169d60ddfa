// The half of the map controller that replaces the shown map by another one, another player's or an
// event's scene. Also handles the back key.

#include <optional>
#include <stdexcept>

#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/App/Startup/StartupEvents.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/CakeDecorator/Kitchen/CakeDecoratorEventHud.h"
#include "Scripts/Content/Downloads/DownloadContentPopupController.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Ladders/ILadderEventManager.h"
#include "Scripts/Map/Camera/MapCamera.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Characters/ChatBubblePopupController.h"
#include "Scripts/Map/Characters/CollisionManager.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Map/Regions/RegionSectorManager.h"
#include "Scripts/Quests/Actions/PlayingScene.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Notices/NoticesController.h"
#include "Scripts/UI/Popups/MessagePopupController.h"

namespace {

Ref<TransitionScreen> TheCover() { return GameCanvas::Instance()->TransitionScreen(); }

Task<> CoverScreen(TransitionScreen::TransitionType type) {
  Answer<bool> isCovered;
  TheCover()->ShowTransitionScreen([tell = Completion<bool>(isCovered)] { tell(true); }, type);
  co_await isCovered;
}

/// False if something is missing for which the player has waited. The map then comes with what
/// there is. A player with land to stand on, who has not chosen the map, waits only a moment.
Task<bool> DownloadAssetBundles(bool isChosen) {
  Ref<GameSceneManager> scenes = GameSceneManager::Instance();
  if (!scenes->GetPendingDownloadBundles().empty()) {
    ShowPopup<DownloadContentPopupController>(true, false);
  }
  const bool isNeeded = isChosen || !scenes->HasLand();
  bool areAllLoaded =
      co_await (isNeeded ? scenes->RefreshRegionAssetBundles() : scenes->LoadLandForArrival());
  UIManager::Instance()->ClosePopupsOfType<DownloadContentPopupController>();
  co_return areAllLoaded || !isNeeded;
}

/// Called when the player sees the map, because popups close while the screen is covered.
void TellOfFailedDownload() {
  GameManager::Instance()->OpenDownloadErrorPopup();
  Events::Raise(NoticesController::DownloadNoticeEvent{.Enable = true});
}

/// The scene in which a live event takes place.
struct EventStage {
  bool isActive = false;
  std::string sceneName;
};

EventStage StageOf(LiveOpsEventType type) {
  for (const Ref<ILadderEventManager>& ladder : ILadderEventManager::All()) {
    if (ladder->LiveOpsEventType() == type) return {ladder->IsEventActive(), ladder->SceneName()};
  }
  if (type == LiveOpsEventType::CakeDecorator) {
    return {CakeDecoratorEventManager::Instance().IsEventActive(), Constants::JOYS_KITCHEN_SCENE};
  }
  throw std::invalid_argument(
      Format("eventType {0} not supported in EnableLadderEventSector", type));
}

/// The display follows the player's progress, and an event's display is gone with its scene.
void ShowDisplayOfMap() {
  MetaGameModeUtils::RefreshMetaGameMode();
  UIManager::Instance()->CloseMapHUD(false, false);
  UIManager::Instance()->OpenMapHUD();
}

/// Blocks touches while the old map and its popups are still seen. They offer what the new record
/// cannot buy, such as tasks. The queue begins no scene meanwhile.
class OldOffersHold {
 public:
  OldOffersHold() { UIManager::Instance()->BlockAllInput(Reason); }
  ~OldOffersHold() {
    if (UIManager::Exists()) UIManager::Instance()->UnBlockAllInput(Reason);
  }
  OldOffersHold(const OldOffersHold&) = delete;
  OldOffersHold& operator=(const OldOffersHold&) = delete;

 private:
  static constexpr auto Reason = UIManager::BlockInputType::Cinematic;
};

void PlayOpeningOfEvent() {
  if (Ref<ILadderEventManager> ladder = ILadderEventManager::Current())
    ladder->TryPlayStartSequence();
}

}  // namespace

// Another map.

void MapController::LoadNewMap(int mapId, Action onComplete) {
  _voyage = StartRoutine(&MapController::SwitchMap, mapId, std::move(onComplete));
}

Task<> MapController::SwitchMap(int mapId, Action onComplete) {
  UIManager::Instance()->BlockAllInput();
  _currentMapId = mapId;
  RegionDataManager& regions = RegionDataManager::Instance();
  const bool isVisit = mapId < regions.HighestAvailableMap();
  // The player sees the progress of a download.
  bool mustDownload = !GameSceneManager::Instance()->GetPendingDownloadBundles().empty();
  if (!mustDownload) co_await CoverScreen(TransitionType::Casual);
  bool areAllLoaded = co_await DownloadAssetBundles(true);
  if (mustDownload) co_await CoverScreen(TransitionType::Casual);
  co_await MakeMap(mapId);
  // What an earlier map lacks takes nobody back from their own land.
  if (isVisit && !areAllLoaded) regions.RefreshCurrentRegion();
  UIManager::Instance()->UnBlockAllInput();
  ShowLoadedMap();
  if (!areAllLoaded) TellOfFailedDownload();
  if (onComplete) onComplete();
}

/// Ends when everything is loaded.
Task<> MapController::MakeMap(int mapId) {
  _currentMapId = mapId;
  MapGeometryManager::Instance()->collisionManager->SetMasterPolyMap(mapId);
  CharacterManager::Instance()->RemoveAllCharacters();
  CharacterManager::Instance()->LoadMapHamsters(mapId, {});
  RegionSectorManager::Instance()->RefreshLoadedSectors(mapId, {});
  co_await Until(IsMapLoaded);
  LoadRegionContent();
  FullMapRefresh(false);
}

// Another player, or the same player's record from another device.

void MapController::OnIdentityChange(const AuthEvent& event) {
  if (event.EventType == AuthEvent::Type::BackendIdentityChange) ShowOtherMap();
}

void MapController::OnRecordTakenOver(const RecordTakenOverEvent&) { ShowOtherMap(); }

/// Both events may come at once.
void MapController::ShowOtherMap() {
  if (!std::exchange(_isOtherMapDue, true)) StartRoutine(&MapController::ShowMapOfNewRecord);
}

/// Waits a frame, because the player's region is known only after the event, and for the end of a
/// voyage, which also shows a map.
Task<> MapController::ShowMapOfNewRecord() {
  std::optional<OldOffersHold> hold;
  const bool isMapSeen = _mapRoot->IsOn() && !_voyage.IsRunning();
  if (isMapSeen && GameManager::Instance()->IsStartUpCompleted()) hold.emplace();
  co_await NextFrame();
  co_await Until([this] { return !_voyage.IsRunning(); });
  _isOtherMapDue = false;
  _currentMapId = RegionDataManager::Instance().HighestAvailableMap();
  if (!_mapRoot->IsOn()) {
    _fullSectorRefresh = true;
    co_return;
  }
  bool areAllLoaded = co_await DownloadAssetBundles(false);
  co_await ReloadAllMapSectorsWithTransitionScreen();
  hold.reset();
  RefreshWhatIsOffered();
  auto seasons = PlayerEventManager::Get<SeasonPassEventManager>();
  if (seasons && seasons->CurrentEvent()) seasons->LoadTheme();
  // The player is new to the map, as after a start.
  if (GameManager::Instance()->IsStartUpCompleted()) OnStartupComplete({});
  if (!areAllLoaded) TellOfFailedDownload();
}

bool MapController::IsPlayerAway() {
  return Exists() && (!Instance()->_mapRoot->IsOn() || TheCover()->IsOn() ||
                      RegionSectorManager::Instance()->IsEventSceneLoaded());
}

void MapController::MakeAnew() {
  if (IsPlayerAway() || _showing.IsRunning())
    _fullSectorRefresh = true;
  else
    StartRoutine(&MapController::ReloadAllMapSectorsWithTransitionScreen);
}

/// Before the start, the title covers the map.
Task<> MapController::ReloadAllMapSectorsWithTransitionScreen() {
  bool isSeen = GameManager::Instance()->IsStartUpCompleted();
  if (isSeen) co_await CoverScreen(TransitionType::Casual);
  co_await RemakeMap();
  MapGeometryManager::Instance()->MapCamera()->CenterOnCharacter();
  if (!isSeen) co_return;
  ShowDisplayOfMap();
  TheCover()->CloseTransitionScreen();
}

/// Waits while an event's scene is in the map's place.
Task<> MapController::RemakeMapIfDue() {
  if (_fullSectorRefresh && !RegionSectorManager::Instance()->IsEventSceneLoaded())
    co_await RemakeMap();
}

Task<> MapController::RemakeMap() {
  _fullSectorRefresh = false;
  co_await MakeMap(RegionDataManager::Instance().HighestAvailableMap());
  Events::Raise(IdentityChangeMapRefreshEvent());
}

// The scenes of events.

void MapController::EnableLadderEventSector(bool enable, LiveOpsEventType eventType,
                                            Action onComplete) {
  EventStage stage = StageOf(eventType);
  if (!enable || stage.isActive) EnableEventSector(enable, stage.sceneName, std::move(onComplete));
}

void MapController::EnableEventSector(bool enable, const std::string& sceneName,
                                      Action onComplete) {
  StartRoutine(&MapController::SwapEventSector,
               EventSwap{enable, sceneName, std::move(onComplete)});
}

void MapController::EnableVoruDeredurSector(bool enable, Action onComplete, TransitionType type) {
  StartRoutine(&MapController::SwapEventSector,
               EventSwap{enable, Constants::JOYS_KITCHEN_SCENE, std::move(onComplete), type, true});
}

/// If the event's scene cannot be loaded, the map returns. Leaving it ends the scripted scene that
/// plays there, which would otherwise go on in the village.
Task<> MapController::SwapEventSector(EventSwap swap) {
  Ref<UIManager> interface = UIManager::Instance();
  interface->BlockAllInput();
  co_await CoverScreen(swap.transition);
  if (!swap.isKitchen) interface->UnBlockAllInput();
  if (!swap.enable) PlayingScene::GiveUp();
  interface->CloseMapHUD(false, false);
  CharacterManager::Instance()->RemoveAllCharacters();

  Answer<bool> isLoaded;
  RegionSectorManager::Instance()->LoadEventScene(swap.enable, swap.sceneName, isLoaded);
  bool isInEvent = co_await isLoaded && swap.enable;
  if (!isInEvent) {
    co_await RemakeMapIfDue();
    CharacterManager::Instance()->ResetAllCharacters();
    MapGeometryManager::Instance()->MapCamera()->CenterOnCharacter();
  }
  MapCamera::CutToOtherView();
  MetaGameModeUtils::RefreshMetaGameMode();
  if (isInEvent && !swap.isKitchen) PlayOpeningOfEvent();
  TheCover()->CloseTransitionScreen([interface, isKitchen = swap.isKitchen] {
    if (isKitchen) interface->UnBlockAllInput();
  });
  interface->OpenMapHUD(true, true, true, true, false, swap.onComplete);
  if (!swap.enable) Events::Raise(EventSceneUnloadedEvent());
}

// The back key.

void MapController::OnAndroidBackButton(const AndroidBackButtonEvent&) {
  using enum MetaGameMode;
  const CakeDecoratorEventManager& cakes = CakeDecoratorEventManager::Instance();
  Ref<UIManager> interface = UIManager::Instance();
  // Before the map is ready, the title covers it. The scenes of events only block the map's input.
  if (!_mapIsReady || QuestManager::Instance().InQuestSequence() || interface->MapInputBlocked() ||
      TheCover()->IsOn() || cakes.IsInFtue() || FTUEManager::Instance()->InFtueSequence())
    return;
  bool isOnlyChatting =
      interface->PopupCount() == 1 && interface->IsPopupActive<ChatBubblePopupController>();
  if ((interface->PopupCount() > 0 || interface->BlockingInput()) && !isOnlyChatting) return;

  MetaGameMode mode = MetaGameModeUtils::CurrentMode();
  bool isInKitchen = HasAny(mode, CD) && RegionSectorManager::Instance()->EventSceneName() ==
                                             Constants::JOYS_KITCHEN_SCENE;
  if (Ref<ILadderEventManager> ladder = ILadderEventManager::Current()) {
    ladder->LeaveScene();
  } else if (isInKitchen) {
    if (auto display = interface->GetEventHudInstanceComponent<CakeDecoratorEventHud>())
      display->OnExitEventClicked();
  } else {
    AskToQuitGame();
  }
}
