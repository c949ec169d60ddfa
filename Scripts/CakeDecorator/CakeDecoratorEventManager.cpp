#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"

#include <algorithm>

#include "Scripts/Analytics/LiveEvents/CakeDecoratorAnalytics.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/CakeDecorator/CakeDecoratorCommands.h"
#include "Scripts/CakeDecorator/CakeDecoratorEvents.h"
#include "Scripts/CakeDecorator/Cakes.h"
#include "Scripts/CakeDecorator/Episodes/CakeDecoratorDataManager.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/Data/Record/QuestEvents.h"
#include "Scripts/LevelFlow/Win/PostLevelWinManager.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Map/Regions/RegionSectorManager.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/UI/Framework/UIManager.h"

namespace {

using Exclusivity = CommandQueue::ExclusivityType;
using TransitionType = MapController::TransitionType;

constexpr int ReminderLevelId = 3;
constexpr const char* ReminderQuestId = "3";

template <class Command, class... Args>
void Queue(Exclusivity exclusivity, Args&&... args) {
  CommandQueue::Instance().AddCommand(Make<Command>(std::forward<Args>(args)...), false,
                                      exclusivity);
}

/// Whether the makers have switched the tutorial on, and the player does not know it.
bool IsToBeTaught(const std::string& name) {
  return FTUEManager::Exists() && FTUEManager::Instance()->GetFtueTriggerData(name) &&
         !FTUEManager::Instance()->IsFtueRunning(name) && !IsFtueCompleted(name);
}

/// Queues nothing if the tutorial's scene is missing.
template <class Command>
void QueueTutorial(const char* name) {
  if (ContentManager::Instance()->GetAsset(name))
    Queue<Command>(Exclusivity::KeepNewOnly, name, CommandQueue::CommandType::FTUE);
  else
    DebugLog::LogError(std::string("[CakeDecorator] Missing tutorial asset ") + name);
}

}  // namespace

CakeDecoratorEventManager& CakeDecoratorEventManager::Instance() {
  return GameManager::Instance()->CakeDecoratorEventManager();
}

CakeDecoratorEventManager::CakeDecoratorEventManager()
    : _config(std::make_unique<CakeDecoratorEventConfig>()),
      _dataManager(Make<CakeDecoratorDataManager>()) {
  Events::AddListener(this, &CakeDecoratorEventManager::OnEpisodeLoaded);
  Events::AddListener(this, &CakeDecoratorEventManager::OnAllEpisodesLoaded);
  Events::AddListener(this, &CakeDecoratorEventManager::OnLevelSuccess);
  Events::AddListener(this, &CakeDecoratorEventManager::OnQuestCompleted);
  Events::AddListener(this, &CakeDecoratorEventManager::OnEconomyDataLoaded);
  Events::AddListener(this, &CakeDecoratorEventManager::OnPlayerReset);
  Events::AddListener(this, &CakeDecoratorEventManager::OnAuthEvent);
}

CakeDecoratorEventManager::~CakeDecoratorEventManager() = default;

std::string CakeDecoratorEventManager::SceneName() { return Constants::JOYS_KITCHEN_SCENE; }

bool CakeDecoratorEventManager::SceneIsLoaded() {
  return RegionSectorManager::Exists() &&
         RegionSectorManager::Instance()->EventSceneName() == Constants::JOYS_KITCHEN_SCENE;
}

bool CakeDecoratorEventManager::IsFeatureDisabled() {
  return GameManager::Exists() && !IsFeatureOn(FeatureGates::FeatureType::CAKE_DECORATOR_EVENT);
}

bool CakeDecoratorEventManager::IsInFtue() const {
  if (IsFeatureDisabled() || !FTUEManager::Exists()) return false;
  return std::ranges::any_of(
      std::to_array<const char*>({"FTUE_Map_Intro", FTUE_NAME, FTUE_NAME_WORLD_MAP}),
      [](const char* name) { return FTUEManager::Instance()->IsFtueRunning(name); });
}

const CakeDecoratorEventConfig* CakeDecoratorEventManager::Config() const {
  return IsFeatureDisabled() ? nullptr : _config.get();
}

int CakeDecoratorEventManager::HighestAvailableEpisodeId() {
  return ExperimentManager::Instance().MaxAvailableCakeSet();
}

void CakeDecoratorEventManager::RaiseEventUpdate() const {
  Events::Raise(CakeDecoratorEventUpdate{.RelatedEventConfig = Config()});
}

void CakeDecoratorEventManager::DataSync() const { ThePlayer().DataSync(); }

void CakeDecoratorEventManager::OnPlayerReset(const ResetPlayerEvent&) {
  _justCollectedAltCurrency = 0;
  _justCompletedDessertIndex = -1;
  _currentlyCompletedDessert = {};
}

/// Checks the loaded episodes again for the new account.
void CakeDecoratorEventManager::OnAuthEvent(const AuthEvent& event) {
  if (event.EventType != AuthEvent::Type::BackendIdentityChange) return;
  OnPlayerReset({});
  if (!AllConfigLoaded()) return;
  Events::Raise(CakeDecoratorEpisodeDataLoadingFinishedEvent());
  RaiseEventUpdate();
}

// Loading the episodes.

void CakeDecoratorEventManager::InsertEpisodeConfig(
    std::shared_ptr<const CakeDecoratorEpisodeConfig> config) {
  _config->Insert(config);
}

void CakeDecoratorEventManager::OnEpisodeLoaded(const CakeDecoratorEpisodeDataLoadedEvent& event) {
  if (!Config() || event.Config->DataId > HighestAvailableEpisodeId()) return;
  InsertEpisodeConfig(event.Config);
  RaiseEventUpdate();
  int episode = LastValidEpisodeIndex();
  bool isFirstKnown = Config()->Find(1);
  if (episode == 1 && isFirstKnown) {
    TryTriggerWorldMapFtue();
  } else if (episode == 0 && Config()->Find(0) && isFirstKnown && IsUnlocked() &&
             !Data().Ftue1Completed) {
    LeaveIntroduction();
    ScheduleInfoPopup();
  }
}

void CakeDecoratorEventManager::OnAllEpisodesLoaded(
    const CakeDecoratorEpisodeDataLoadingFinishedEvent&) {
  if (!Config()) return;
  _allConfigLoaded = true;
  EnsureNotFTUECake();
  if (Data().PrizeAvailability) ScheduleEpisodeEndPopup();
  TryTriggerFtue(ThePlayer().NextIncompleteLevelId());
  TryScheduleEventCompletePopup();
}

bool CakeDecoratorEventManager::TryStartEpisode() {
  if (!CurrentEpisodeIsUnlocked() || Data().GetCakeDecoratorEpisodeUnlockTime(EpisodeIndex()) > 0)
    return false;
  Data().SetCakeDecoratorEpisodeUnlockTime(EpisodeIndex(), PlayerClockManager::CurrentEpoch());
  AnalyticsManager::RecordCakeDecoratorDessertStart();
  return true;
}

// The introduction.

void CakeDecoratorEventManager::Reset() {
  Data().EpisodeIndex = Data().DessertIndex = Data().LayerIndex = 0;
}

/// Does nothing for a player who is further already.
void CakeDecoratorEventManager::LeaveIntroduction() {
  if (EpisodeIndex() > 0) return;
  Reset();
  Data().EpisodeIndex = 1;
}

void CakeDecoratorEventManager::EnsureNotFTUECake() {
  if (!IsUnlocked() || EpisodeIndex() != 0) return;
  LeaveIntroduction();
  TryStartEpisode();
}

void CakeDecoratorEventManager::TriggerFTUECake(Action onFinished) {
  if (!PlayerPersistenceManager::IsPlayerLoaded()) {
    if (onFinished) onFinished();
    return;
  }
  _onFTUECakeFinished = std::move(onFinished);
  MapController::Instance()->EnableVoruDeredurSector(true, {}, TransitionType::Flashback);
}

void CakeDecoratorEventManager::FTUECakeFinished() {
  auto& manager = CakeDecoratorEventManager::Instance();
  if (Action onFinished = std::exchange(manager._onFTUECakeFinished, nullptr)) onFinished();
}

// The ways into the kitchen.

void CakeDecoratorEventManager::VisitCollection(int requestedIndex) {
  auto enter = [this, requestedIndex] {
    CakeCollectionMode = true;
    CakeCollectionModeRequestedIndex = requestedIndex;
    MapController::Instance()->EnableVoruDeredurSector(true, {}, TransitionType::Casual);
  };
  LoadIcons(UIManager::Instance()->BindToScreen(enter), -1, true);
}

void CakeDecoratorEventManager::VisitCurrentCake(Action onLeaving) {
  LoadSelectionIcons(UIManager::Instance()->BindToScreen([onLeaving] {
    MapController::Instance()->EnableVoruDeredurSector(true, {}, TransitionType::Casual);
    if (onLeaving) onLeaving();
  }));
}

/// Lets waiting commands run as soon as the map is shown.
void CakeDecoratorEventManager::LeaveKitchen() {
  CommandQueue::Instance().ResetCommandsExecutedThisMapLoad();
  MapController::Instance()->EnableVoruDeredurSector(false, {}, TransitionType::Casual);
}

// Levels and quests.

void CakeDecoratorEventManager::OnLevelSuccess(const LevelSuccessEvent& event) {
  // A ladder's levels count only for the ladder.
  if (!Config() || EventCompleted() || MetaGameModeUtils::IsLadderEventOnScene()) return;
  int levelId = ThePlayer().LastPlayedLevel().LevelId;
  if (levelId != event.levelId)
    return DebugLog::LogError(Format("Unexpected level: {0}", event.levelId));
  OnEventLevelComplete(levelId);
  if (EventCompleted()) OnEventComplete();
}

void CakeDecoratorEventManager::OnEventComplete() {
  MetaGameModeUtils::RefreshMetaGameMode();
  RaiseEventUpdate();
}

/// The board saves the record after this event: one save holds sugar and progress.
void CakeDecoratorEventManager::OnEventLevelComplete(int levelId) {
  TryShowReminderPopup();
  TryTriggerFtue(levelId + 1);
  if (!MetaGameModeUtils::ShouldCakeDecoratorEventBeActive()) return;
  if (levelId == Config()->UnlockLevelId() && !Data().Ftue1Completed) {
    LeaveIntroduction();
    ScheduleInfoPopup();
  }
  if (!IsUnlocked() || EventCompleted()) return;
  int earned = PotentialCountOfCurrencyToEarnForLevel(levelId);
  if (earned > 0) {
    _justCollectedAltCurrency = earned;
    Data().Currency += earned;
    PostLevelWinManager::Instance().AlternativeCurrencyAdded = true;
    // The amount was lower if the win has only now opened the event.
    PostLevelWinManager::Instance().AlternativeCurrencyTotalAmount = earned;
    AnalyticsManager::RecordAltCurrencyReceived(earned);
  }
  if (TryStartEpisode() || earned > 0) {
    RaiseEventUpdate();
    DataSync();
  }
  TryScheduleTrackerPopup();
}

void CakeDecoratorEventManager::OnQuestCompleted(const QuestCompletedEvent&) {
  if (!Config()) return;
  TryShowReminderPopup();
  if (!TryStartEpisode()) return;
  RaiseEventUpdate();
  DataSync();
}

// Queued popups and tutorials.

void CakeDecoratorEventManager::TryShowReminderPopup() {
  bool willOpen = UnlockLevelId() > 0 && !IsUnlocked();
  if (willOpen && !Data().ReminderPopupShowed && PlayerRecord().maxLevelId >= ReminderLevelId &&
      IsQuestCompleted(ReminderQuestId)) {
    Queue<OpenCakeDecoratorPopupControllerCommand>(Exclusivity::KeepNewOnly, false, true);
  }
}

void CakeDecoratorEventManager::ScheduleInfoPopup() {
  Queue<OpenCakeDecoratorRulesPopupControllerCommand>(Exclusivity::None);
}

void CakeDecoratorEventManager::TryScheduleTrackerPopup() {
  if (EpisodeIndex() > 0 && CurrentEpisodeIsUnlocked() &&
      EnoughCurrencyToCompleteWholeCurrentDessert())
    Queue<OpenCakeDecoratorTrackerPopupControllerCommand>(Exclusivity::KeepNewOnly);
}

void CakeDecoratorEventManager::ScheduleEpisodeEndPopup() {
  Queue<OpenCakeDecoratorEpisodeEndPopupControllerCommand>(Exclusivity::KeepNewOnly);
}

/// Does nothing if the popup of an episode's end is queued, which leads on to this one.
void CakeDecoratorEventManager::TryScheduleEventCompletePopup() {
  using EpisodeEnd = OpenCakeDecoratorEpisodeEndPopupControllerCommand;
  if (EventCompleted() && AltCurrencyCount() > 0 &&
      !CommandQueue::Instance().GetExistingCommandOfType<EpisodeEnd>())
    Queue<OpenCakeDecoratorEventEndPopupControllerCommand>(Exclusivity::None);
}

void CakeDecoratorEventManager::TryTriggerFtue(int nextLevelId) {
  bool isAtItsLayers = EpisodeIndex() == 1 && DessertIndex() == 0 && LayerIndex() <= 1;
  if (Config() && isAtItsLayers && nextLevelId >= FTUE_UNLOCK_LEVEL && IsToBeTaught(FTUE_NAME))
    QueueTutorial<TriggerCakeDecoratorFtueCommand>(FTUE_NAME);
}

void CakeDecoratorEventManager::TryTriggerWorldMapFtue() {
  if (HasKitchen() && IsToBeTaught(FTUE_NAME_WORLD_MAP))
    QueueTutorial<TriggerCakeDecoratorWorldMapFtueCommand>(FTUE_NAME_WORLD_MAP);
}
