#include "Scripts/App/Root/MetaGameModeUtils.h"

#include <algorithm>

#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/PreLevel/PreLevelPopupController.h"
#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeagueEventManager.h"
#include "Scripts/LiveEvents/CupcakeRun/EndOfContentPopups.h"
#include "Scripts/LiveEvents/CupcakeRun/LeagueEventManager.h"
#include "Scripts/LiveEvents/FirstTryTreasures/FirstTryTreasuresEventManager.h"
#include "Scripts/LiveEvents/Framework/BaseEventHUD.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"
#include "Scripts/LiveEvents/Ladders/ILadderEventManager.h"
#include "Scripts/LiveEvents/Progress/ProgressEventManager.h"
#include "Scripts/LiveEvents/StreakLeague/InfiniteStreakLeagueEventManager.h"
#include "Scripts/LiveEvents/UnlimitedLives/UnlimitedEventManager.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Map/Regions/RegionSectorManager.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/Quests/Tutorials/FtueCommand.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/Teams/Events/TeamGlobalLeaderboardEventManager.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Popups/LifeRefillPopupController.h"
#include "Scripts/UI/Popups/MessagePopupController.h"

using enum MetaGameMode;

namespace MetaGameModeUtils {
namespace {

constexpr MetaGameMode Progression = DEFAULT | PROGRESS, Ladders = LADDER | TLL;

bool IsIn(MetaGameMode modes) { return HasAny(CurrentMode(), modes); }

template <class Family>
bool IsActive() {
  Ref<Family> family = PlayerEventManager::Get<Family>();
  return family && family->IsEventActive();
}

/// The event in whose scene the player is; empty without one.
std::string CurrentLadderId() {
  Ref<ILadderEventManager> ladder = ILadderEventManager::Current();
  return ladder && ladder->BaseCurrentEvent() ? ladder->BaseCurrentEvent()->Id : "";
}

bool AreAllLevelsCompleted() {
  return PlayerPersistenceManager::Exists() && ThePlayer().AllLevelsCompleted();
}

}  // namespace

// Which mode it is.

MetaGameMode CurrentMode() {
  return GameManager::Exists() ? GameManager::Instance()->CurrentMetaGameMode() : DEFAULT;
}

bool ShouldCakeDecoratorEventBeActive() {
  const CakeDecoratorEventManager& cakes = GameManager::Instance()->CakeDecoratorEventManager();
  return CakeDecoratorEventManager::SceneIsLoaded() ||
         (cakes.IsEventActive() && cakes.IsCurrentEventUnlocked() && !cakes.EventCompleted());
}

namespace {

/// None when no event is active that gives lives without end.
MetaGameMode UnlimitedLivesMode() {
  if (!IsActive<UnlimitedEventManager>()) return {};
  Ref<UnlimitedEventManager> family = PlayerEventManager::Get<UnlimitedEventManager>();
  bool isForAds =
      family->CurrentEvent()->IsAdReward && !family->GetAdsCurrentlyDisabledForSpender();
  return isForAds ? UA : UC;
}

MetaGameMode ModeBesideLevels() {
  Ref<ProgressEventManager> progress = PlayerEventManager::Get<ProgressEventManager>();
  const std::pair<MetaGameMode, bool> flags[] = {
      {PROGRESS, IsActive<ProgressEventManager>() && !progress->HasPlayerCompletedEvent()},
      {HOT_STREAK, IsActive<HotStreakEventManager>()},
      {TE, IsActive<TeamEventManager>()},
      {SPL, IsActive<SinglePlayerLeagueEventManager>()},
      {BP, IsActive<SeasonPassEventManager>()},
      {GTE, IsActive<TeamGlobalLeaderboardEventManager>()},
      {FTT, IsActive<FirstTryTreasuresEventManager>()},
      {ISL, IsActive<InfiniteStreakLeagueEventManager>()},
      {CD, ShouldCakeDecoratorEventBeActive()},
  };
  bool isInLeague = IsActive<LeagueEventManager>() && AreAllLevelsCompleted();
  MetaGameMode mode = (isInLeague ? LEAGUE : DEFAULT) | UnlimitedLivesMode();
  for (const auto& [flag, isSet] : flags) {
    if (isSet) mode |= flag;
  }
  return mode;
}

/// The scene of a ladder stands for itself.
MetaGameMode ModeNow() {
  if (RegionSectorManager::Exists() && RegionSectorManager::Instance()->IsEventSceneLoaded()) {
    const std::string& scene = RegionSectorManager::Instance()->EventSceneName();
    for (const Ref<ILadderEventManager>& ladder : ILadderEventManager::All()) {
      if (ladder->SceneName() == scene) return ladder->Mode();
    }
  }
  return ModeBesideLevels();
}

}  // namespace

void RefreshMetaGameMode() {
  if (GameManager::Exists())
    GameManager::Instance()->SetCurrentMetaGameMode(ModeNow());
  else
    DebugLog::LogError("Refreshing meta mode before GameManager instance is loaded");
}

// What is allowed in which mode.

bool IsRewardedAdMetaMode() { return IsIn(Progression); }
bool IsFreeLifeRefillMetaMode() { return IsIn(Progression); }
bool IsOpenQuestPanelAfterLevelSuccessMetaMode() { return IsIn(Progression); }
bool CanTriggerOutOfLivesFtueInMetaMode() { return IsIn(Progression); }
bool CanTriggerBoardLoadFtueInMetaMode() { return IsIn(Progression); }
bool CanTriggerPreLevelFtueInMetaMode() { return IsIn(Progression); }
bool IsGoodBadPlayerMetaMode() { return IsIn(Progression); }
bool IsBoosterToolTipDisplayableMetaMode(MetaGameMode mode) { return HasAny(mode, Progression); }
bool CanPlayStarTweenInMetaMode(MetaGameMode mode) { return HasAny(mode, DEFAULT); }
bool CanTriggerLossPrevention() { return !IsIn(Ladders | LEAGUE); }
bool IsFacebookBtnEnabledMetaMode() { return !IsIn(Ladders); }
bool IsLadderEventOnScene() { return IsIn(Ladders); }
bool IsEventOnScene() {
  return IsIn(Ladders) || (IsIn(CD) && CakeDecoratorEventManager::SceneIsLoaded());
}
bool IsEventMapRefreshNeeded() { return IsEventOnScene(); }
bool IsExtremeDisplayableMetaMode(MetaGameMode mode) { return HasAny(mode, LEAGUE); }
bool DoesHardLevelHaveBonusReward(MetaGameMode mode) { return !HasAny(mode, Ladders | LEAGUE); }

// Texts.

namespace {

std::string LadderGiveUpKey() {
  if (IsIn(LADDER)) return "Msg_Ladder_Giveup";
  return ThePlayer().HasAtLeastOneLife(CurrentLadderId()) ? "Msg_Ten_Layer_Ladder_Giveup"
                                                          : "Msg_Ten_Layer_Ladder_Final_Giveup";
}

/// "league, te"
std::string NamesOfFlags(MetaGameMode mode) {
  std::string names;
  for (const EnumNames::Entry& flag : NamesOf(mode).All()) {
    if (!HasAny(mode, static_cast<MetaGameMode>(flag.value))) continue;
    if (!names.empty()) names += ", ";
    names += flag.name;
  }
  std::ranges::transform(names, names.begin(), [](char letter) {
    return static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
  });
  return names;
}

}  // namespace

std::string GetGameQuitMessageKey() {
  if (IsIn(Ladders)) return LadderGiveUpKey();
  Ref<HotStreakEventManager> streak = PlayerEventManager::Get<HotStreakEventManager>();
  bool losesStreak = IsIn(HOT_STREAK) && streak && streak->PreviousTier() > 0;
  return losesStreak ? "Msg_Hot_Streak_Giveup" : "Msg_Quit_Level_Confirm";
}

std::string GetStoreMetaContext(const std::string& context) {
  return IsIn(DEFAULT) ? context : NamesOfFlags(CurrentMode()) + "_" + context;
}

// The way into a level and its success.

namespace {

template <class T>
void OpenEndOfContentPopup(const std::function<void(bool)>& onSuccess) {
  UIManager::Instance()->OpenPopup<T>([onSuccess](Ref<T> popup) {
    if (popup) popup->Init();
    if (onSuccess) onSuccess(static_cast<bool>(popup));
  });
}

}  // namespace

void OnPlayButton(std::function<void(bool)> onSuccess) {
  using enum FeatureGates::FeatureType;
  Ref<GameManager> root = GameManager::Instance();
  if (AreAllLevelsCompleted() && IsIn(DEFAULT)) {
    return !IsFeatureOn(LEAGUE_NEW_FTUE)
               ? OpenEndOfContentPopup<EndOfContentPopupController>(onSuccess)
               : OpenEndOfContentPopup<EndOfContentPopupControllerV2>(onSuccess);
  }
  if (IsIn(LEAGUE) && root->IsOffline()) {
    root->OpenOnlineRequiredPopup();
    if (onSuccess) onSuccess(false);
    return;
  }
  int levelId = IsIn(LEAGUE) ? PlayerEventManager::Get<LeagueEventManager>()->GetCurrentEventLevel()
                             : ThePlayer().NextIncompleteLevelId();
  if (levelId == -1) {  // the league has none now
    if (onSuccess) onSuccess(false);
    return;
  }
  PreLevelPopupController::OpenPopup(levelId, CurrentMode(),
                                     [onSuccess](Ref<PreLevelPopupController> popup) {
                                       if (onSuccess) onSuccess(static_cast<bool>(popup));
                                     });
}

void LoadBoardScene(int levelId) {
  if (IsIn(LEAGUE)) {
    Ref<LeagueEventManager> league = PlayerEventManager::Get<LeagueEventManager>();
    levelId = league->GetCurrentEventLevel();
    if (levelId == -1) return league->OpenLeagueEndedPopup({});
  }
  LevelInfo& level = ThePlayer().LastPlayedLevel();
  level.LevelId = levelId;
  level.Success = false;
  level.MetaGameMode = CurrentMode();
  // What an earlier level has left of it is for no other mode.
  level.HotStreakTierBonus =
      IsIn(HOT_STREAK) ? PlayerEventManager::Get<HotStreakEventManager>()->GetHotStreakTierBonus()
                       : std::nullopt;
  GameSceneManager::Instance()->LoadScene(SceneType::BoardScene);
}

/// Modes other than the default one leave it to their live events.
void HandleLevelSuccessInCurrentGameMode(BoardSessionManager& currentSession,
                                         BoardManager& boardManager,
                                         std::function<void()> onComplete) {
  if (!IsIn(DEFAULT)) return;
  int levelId = currentSession.LevelId();
  BoosterType booster = ThePlayer().LastPlayedLevel().FTUEBooster;
  Ref<FTUEManager> tutorials = FTUEManager::Instance();
  if (tutorials->InFtueSequence() || booster != BoosterType::INVALID)
    tutorials->FinishFtue(levelId, true, booster);
  GameManager::Instance()->Commands().AddCommand(Make<LevelSuccessFtueCommand>(levelId));
  ThePlayer().HandleLevelSuccess(levelId, boardManager.CurrentRecording(),
                                 currentSession.MovesRemaining(), 0, std::move(onComplete));
}

// Lives.

bool HasLivesForCurrentMode() {
  return IsIn(Ladders) ? ThePlayer().GetEventLives(CurrentLadderId()) > 0 : ThePlayer().HasLives();
}

void RequestRefillLivesInCurrentGameMode(std::function<void()> onTransactionError) {
  if (IsIn(LADDER))
    ThePlayer().RequestRefillEventLives(CurrentLadderId(), std::move(onTransactionError));
  else if (IsIn(TLL))
    ThePlayer().RequestTenLayerRefillEventLives(std::move(onTransactionError));
  else
    ThePlayer().RequestRefillAllLives(std::move(onTransactionError));
}

void OnPlayerLivesUpdated(std::function<void(std::function<void()>)> closePopup) {
  bool isInLevel = GameSceneManager::Instance()->CurrentSceneType() == SceneType::BoardScene;
  bool isEnough = IsIn(Ladders)
                      ? ThePlayer().HasMaxEventLives(CurrentLadderId())
                      : ThePlayer().HasMaxLives() || (ThePlayer().HasLives() && isInLevel);
  if (isEnough) closePopup({});
}

void OpenLifeRefillPopup() {
  Ref<ILadderEventManager> ladder = ILadderEventManager::Current();
  if (ladder && ladder->IsEventActive() && ThePlayer().HasMaxEventLives(CurrentLadderId())) return;
  ShowPopup<LifeRefillPopupController>(false);
}

// Giving up.

void OnGameOverGiveUp(std::function<void()> onGiveUp) {
  if (!IsIn(Ladders)) return onGiveUp();
  AskBeforeHarm(LadderGiveUpKey(), "Title_Quit_Level", std::move(onGiveUp));
}

void OnGameQuit() {
  if (IsIn(Ladders))
    BoardManager::Instance()->QuitBoard(false);
  else
    Events::Raise(SessionEvent{.EventType = SessionEvent::SessionEventType::EndLevel});
}

void MarkBoosterFTUECompleteForMetaGameMode(BoosterType boosterType) {
  if (!IsIn(Ladders)) return;
  std::string tutorial = FTUEManager::GetExplicitFtueByBoosterType(boosterType);
  const std::vector<std::string>& completed = ThePlayer().PlayerData().completedFtues;
  if (!tutorial.empty() && std::ranges::find(completed, tutorial) == completed.end())
    ThePlayer().RequestCompleteFTUE(tutorial, true);
}

// The head-up display of the map, or of the event that stands in its place.

namespace {

/// Calls the same on whichever of the two is there.
template <class Call>
void WithMapDisplay(Call call) {
  Ref<UIManager> interface = UIManager::Instance();
  if (IsEventOnScene()) {
    if (Ref<BaseEventHUD> display = interface->EventHud()) call(*display);
  } else if (Ref<MapHUD> display = interface->MapHUD()) {
    call(*display);
  }
}

}  // namespace

void ShowMapHUDInCurrentGameMode(bool enabled) {
  Ref<UIManager> interface = UIManager::Instance();
  if (IsEventOnScene()) {
    if (Ref<BaseEventHUD> display = interface->EventHud()) display->ShowEventHUDUI(enabled);
  } else if (Ref<MapHUD> display = interface->MapHUD()) {
    display->ShowMapHUDUI(enabled);
  }
}

void ShowTopScrimBar() {
  WithMapDisplay([](auto& display) { display.ScrimTopBar(true, true, false, false); });
}

void HideTopScrimBar() {
  bool isInLevel = GameSceneManager::Instance()->CurrentSceneType() == SceneType::BoardScene;
  WithMapDisplay([isInLevel](auto& display) {
    if (isInLevel) display.ShowTopUI(false, true);
    display.ScrimTopBar(false, true, false, true);
  });
}

}  // namespace MetaGameModeUtils
