#include "Scripts/LevelFlow/PreLevel/PreLevelPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/App/Commands/CommandQueueHelpers.h"
#include "Scripts/App/Commands/FTUETriggerEvent.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Startup/StartupEvents.h"
#include "Scripts/Board/Model/Levels/LevelData.h"
#include "Scripts/Board/Model/Levels/LevelDataManager.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/PreLevel/EventInfoStrip.h"
#include "Scripts/LevelFlow/PreLevel/LadderProgress.h"
#include "Scripts/LevelFlow/PreLevel/PreLevelRules.h"
#include "Scripts/LevelFlow/PreLevel/PrelevelGoalComponent.h"
#include "Scripts/LiveEvents/FirstTryTreasures/FirstTryTreasuresEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"
#include "Scripts/LiveEvents/Ladders/ILadderEventManager.h"
#include "Scripts/LiveEvents/Progress/ProgressEventManager.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Quests/Tutorials/BoosterGift.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/Store/Ads/AdOfferPanel.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/Teams/Popup/GuildManagerPopupController.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Popups/MessagePopupController.h"

REGISTER(PreLevelPopupController)

namespace {

bool IsOverTitle() { return !GameManager::Instance()->IsStartUpCompleted(); }

bool IsLevelRunning() {
  return BoardManager::Exists() && BoardManager::Instance()->CurrentSession();
}

LevelInfo& ComingLevel() { return ThePlayer().LastPlayedLevel(); }

void FetchLevelFile(int levelId, std::function<void(bool)> onFetched) {
  auto onAnswered = [levelId, onFetched](const std::shared_ptr<LevelData>& data) {
    if (!data)
      DebugLog::LogError(
          Format("[PreLevelPopupController] OpenPopup failed to load level: {0}", levelId));
    onFetched(data != nullptr);
  };
  LevelDataManager::Instance().GetDataById(levelId,
                                           UIManager::Instance()->BindToScreen(onAnswered));
}

void GiveTitleBack() {
  Events::Raise(TitleScreenButtonRefreshEvent());
  Events::Raise(ToggleLogoEvent{.Enabled = true});
}

void ShowMapNotices(bool show) {
  if (Ref<MapHUD> display = UIManager::Instance()->MapHUD()) display->ShowNoticesUI(show);
}

bool ModeNeedsNetwork() {
  Ref<ILadderEventManager> ladder = ILadderEventManager::Current();
  return (ladder && !ladder->AllowOffline()) ||
         HasAny(MetaGameModeUtils::CurrentMode(), MetaGameMode::LEAGUE);
}

/// The current mode, unless its levels are others than those of the mode that was asked for. Events
/// can begin or end while the level is downloaded, and not every caller knows them.
MetaGameMode ModeOnOpening(MetaGameMode asked) {
  const MetaGameMode current = MetaGameModeUtils::CurrentMode();
  for (MetaGameMode own : {MetaGameMode::LEAGUE, MetaGameMode::LADDER, MetaGameMode::TLL}) {
    if (HasAny(asked, own) != HasAny(current, own)) return asked;
  }
  return current;
}

/// The booster that an advertisement pays if the popup closes meanwhile, as when another device's
/// progress comes.
BoosterType FirstOffered(const LevelProfile& level, int levelId) {
  return BoosterSlotsOf(level.PrelevelBoosters, levelId).front().type;
}

void LoadLevelScene(int levelId, std::vector<BoosterType> boosters) {
  ComingLevel().SetPrelevelBoosters(std::move(boosters));
  if (Ref<BoardHUD> display = UIManager::Instance()->BoardHUD()) display->DebugLevelID = levelId;
  MetaGameModeUtils::LoadBoardScene(levelId);
}

}  // namespace

// Opening.

void PreLevelPopupController::OpenPopup(int levelId, MetaGameMode metaGameMode, Opened callback) {
  if (!callback) callback = [](Ref<PreLevelPopupController>) {};
  FetchLevelFile(levelId, [=](bool isThere) {
    if (isThere) {
      return Open(levelId, metaGameMode, {}, [callback](Ref<PreLevelPopupController> popup) {
        if (popup && !popup->IsClosing()) Events::Raise(ToggleLogoEvent{.Enabled = false});
        callback(popup);
      });
    }
    GameManager::Instance()->OpenDownloadRetryPopup([=](bool triesAgain) {
      if (triesAgain)
        OpenPopup(levelId, metaGameMode, callback);
      else
        callback(nullptr);
    });
  });
}

void PreLevelPopupController::OpenPopup(int levelId, MetaGameMode metaGameMode,
                                        const Ref<SceneObject>& root, bool doNotUseScrim,
                                        bool createNewScrim, Opened callback) {
  FetchLevelFile(levelId, [=](bool isThere) {
    if (isThere)
      return Open(levelId, metaGameMode, {root, doNotUseScrim, createNewScrim}, callback);
    GameManager::Instance()->OpenDownloadErrorPopup();
    if (callback) callback(nullptr);
  });
}

void PreLevelPopupController::Open(int levelId, MetaGameMode metaGameMode, PopupOptions options,
                                   Opened callback) {
  options.forceLevelDownload = false;
  UIManager::Instance()->OpenPopup<PreLevelPopupController>(
      [=](Ref<PreLevelPopupController> popup) {
        if (popup) popup->Init(levelId, ModeOnOpening(metaGameMode));
        if (callback) callback(popup);
      },
      options);
}

void PreLevelPopupController::Init(int levelId, MetaGameMode metaGameMode) {
  _levelId = levelId;
  _metaGameMode = metaGameMode;
  Get<CanvasGroup>()->SetTakesTouches(false);  // the popup is invisible until it enters
  LevelManager::Instance().GetLevelProfile(
      levelId, Bind([this](std::shared_ptr<LevelProfile> level) {
        if (!level) {
          DebugLog::LogError(Format("Cannot get level data for level {0}", _levelId));
          return ClosePopup([] { GameManager::Instance()->OpenDownloadErrorPopup(); });
        }
        _levelProfile = level;
        BoardPoolingManager::Instance()->PreAllocateLevel = level;
        StartRoutine(&PreLevelPopupController::SetUp);
      }));
}

Task<> PreLevelPopupController::SetUp() {
  if (HasAny(_metaGameMode, MetaGameMode::LEAGUE)) LeaveUnlessReachable();
  ShowLadderProgress();
  EventInfoStrip::Fill(_eventWidgets, _metaGameMode, this);
  co_await ShowGoals();
  // If another map has come instead of the level, a free booster is still there.
  co_await ShowLevel(HeadingBeforeLevel(LevelFacts::Of(_levelId, _metaGameMode)),
                     ComingLevel().AdGrantedBooster);
  if (IsClosing()) co_return;
  OfferAdvertisement();
  if (IsOverTitle())
    AnalyticsManager::RecordEvent(AnalyticsEventType::title_screen_prelevel_show, {});
  PopupController::Init();
  if (!IsOverTitle() && MetaGameModeUtils::CanTriggerPreLevelFtueInMetaMode())
    StartRoutine(&PreLevelPopupController::Teach);
  Events::AddListener(this, &PreLevelPopupController::OnMetaGameModeUpdated);
}

Task<> PreLevelPopupController::ShowGoals() {
  for (ObjectiveCounts::Entry goal : _levelProfile->SingleLevelData.GetTotalTargets()) {
    Ref<ComponentController> item = co_await UIManager::Instance()->AddComponentAsync(
        &Class::Of<PrelevelGoalComponent>(), _goals, {});
    if (item)
      item->Get<PrelevelGoalComponent>()->Init(ContentSprite(goal.first), ToText(goal.second));
  }
}

/// Replaces the sentence about the level.
void PreLevelPopupController::ShowLadderProgress() {
  if (HasAny(_metaGameMode, MetaGameMode::LADDER))
    _ladder->Show();
  else if (HasAny(_metaGameMode, MetaGameMode::TLL))
    _tenLayers->Show();
  else
    return;
  _messageRoot->SetActive(false);
}

void PreLevelPopupController::LeaveUnlessReachable() {
  GameManager::Instance()->AssertInternetReachability(Bind([this](bool isReachable) {
    if (isReachable) return;
    ClosePopup(GiveTitleBack);
    GameManager::Instance()->OpenOnlineRequiredPopup();
  }));
}

Task<> PreLevelPopupController::Teach() {
  co_await GiveBoosterOf(_levelId);
  Events::Raise(TutorialTrigger());
}

FTUETriggerEvent PreLevelPopupController::TutorialTrigger() const {
  return FTUETriggerEvent({FTUETrigger::Prelevel_Open, _levelId});
}

void PreLevelPopupController::StateBehaviorOnEnter(const std::string& stringValue, Animator&) {
  if (stringValue == "Enter") Get<CanvasGroup>()->SetTakesTouches(true);
  if (IsOverTitle() || IsClosing()) return;
  if (stringValue == "Enter") {
    ShowMapNotices(false);
    EnableInteractables(true);
  } else if (stringValue == "Idle" && HasAny(_metaGameMode, MetaGameMode::TLL)) {
    _tenLayers->CelebrateNewMilestone();
  }
}

// A booster for an advertisement.

void PreLevelPopupController::OfferAdvertisement() {
  bool isOfUse = Boosters().CanGrantBooster() && MetaGameModeUtils::HasLivesForCurrentMode();
  if (!isOfUse || HasFreeBooster() || !AdOfferPanel::CanOffer() ||
      FTUEManager::Instance()->WillFtueBeTriggered(TutorialTrigger()))
    return;
  ComingLevel().AdGrantedBooster = BoosterType::INVALID;
  _adOffer->Offer({AdPlacement::PREGAME, "RANDOM_BOOSTER", "Msg_Watch_Video_Booster",
                   [self = Ref(this), first = FirstOffered(*_levelProfile, _levelId)](int) {
                     if (self && !self->IsClosing()) return self->GrantAdBooster();
                     ThePlayer().ModifyItemBalance(ToText(first), 1);
                   }});
}

bool PreLevelPopupController::HasFreeBooster() const {
  return Boosters().Has(ComingLevel().AdGrantedBooster);
}

void PreLevelPopupController::GrantAdBooster() {
  BoosterType booster = Boosters().GrantRandomBooster();
  if (booster == BoosterType::INVALID)
    return DebugLog::LogError("No valid booster found to grant ad reward");
  ComingLevel().AdGrantedBooster = booster;
}

// Into the level.

void PreLevelPopupController::OnPlay() {
  if (!_levelProfile) return DebugLog::LogError(Format("Cannot open level {0}", _levelId));
  if (GameManager::IsGameOffline() && ModeNeedsNetwork()) {
    GameManager::Instance()->OpenOnlineRequiredPopup();
    return ClosePopup(GiveTitleBack);
  }
  if (!MetaGameModeUtils::HasLivesForCurrentMode()) return OfferLives();
  EnableInteractables(false);
  _showNoticesOnExit = false;
  ThePlayer().ConsumeLife(Bind([this](bool isSpent) {
    if (!isSpent) {
      _showNoticesOnExit = true;
      return ClosePopup([] {
        GiveTitleBack();
        CommandQueueHelpers::LeaveKitchenForProgress();
      });
    }
    ClosePopup(UIManager::Instance()->BindToScreen(
        [levelId = _levelId, boosters = Boosters().SelectedBoosters()] {
          LoadLevelScene(levelId, boosters);
        }));
  }));
}

// Leaving.

void PreLevelPopupController::CancelWithCallback(std::function<void()> callback) {
  if (IsClosing()) return;
  auto onClosed = [callback] {
    if (callback) callback();
    GiveTitleBack();
  };
  // The cover of another map closes the popup without a question, and keeps the booster.
  if (HasFreeBooster() && !GameCanvas::Instance()->TransitionScreen()->IsOn())
    ConfirmLossOfAdBooster(onClosed);
  else
    ClosePopup(onClosed);
  if (IsOverTitle())
    AnalyticsManager::RecordEvent(AnalyticsEventType::title_screen_prelevel_exit, {});
}

void PreLevelPopupController::ConfirmLossOfAdBooster(std::function<void()> onClosed) {
  std::function<void(bool)> onAnswer = Bind([this, onClosed](bool isConfirmed) {
    if (!isConfirmed) {
      _eventInfoActivated = false;
      return;
    }
    ComingLevel().AdGrantedBooster = BoosterType::INVALID;
    ClosePopup(onClosed);
  });
  UIManager::Instance()->OpenPopup<MessagePopupController>(
      [onAnswer, self = Ref<PopupController>(this)](Ref<MessagePopupController> popup) {
        if (!popup) return onAnswer(true);
        popup->Init({.Type = MessagePopupController::MessageType::Confirm,
                     .MsgKey = "Msg_Ads_Booster_Loss_Confirmation",
                     .TitleKey = "Msg_Generic_Confirm_Title",
                     .SmallSize = true,
                     .Callback = onAnswer,
                     .ConfirmingHarms = true,
                     .Asker = self});
      });
}

/// Starts the queued command that tells the player why, because no level follows.
void PreLevelPopupController::OnMetaGameModeUpdated(const MetaGameModeUpdatedEvent& event) {
  if (event.New == _metaGameMode) return;
  ClosePopup([] {
    GiveTitleBack();
    Events::Raise(ExecuteCommandEvent());
  });
}

void PreLevelPopupController::TransitionOut(PopupAnimationState state) {
  _adOffer->SlideIn();
  LevelStartPopup::TransitionOut(state);
}

void PreLevelPopupController::StateBehaviorOnExit(const std::string& stringValue, Animator&) {
  if (stringValue == "Exit" && _showNoticesOnExit && !IsOverTitle() && !IsLevelRunning())
    ShowMapNotices(true);
}

// The widgets of live events.

bool PreLevelPopupController::CanLeaveForEvent() const {
  return !_eventInfoActivated && !IsOverTitle() && IsInteractable();
}

void PreLevelPopupController::LeaveForEvent(std::function<void()> openEvent) {
  if (CanLeaveForEvent()) AudioManager::Instance()->PlaySound(AudioIdentifier::BUTTON_CLICK);
  LeaveSilently(std::move(openEvent));
}

void PreLevelPopupController::LeaveSilently(std::function<void()> openEvent) {
  if (!CanLeaveForEvent()) return;
  _eventInfoActivated = true;
  CancelWithCallback(std::move(openEvent));
}

void PreLevelPopupController::OnProgressEventInfoPressed() {
  LeaveForEvent([] {
    auto progress = PlayerEventManager::Get<ProgressEventManager>();
    if (progress->IsPreviewActive() || progress->IsEventActive()) progress->InitEventPopup();
  });
}

void PreLevelPopupController::OnHotStreakEventInfoPressed() {
  LeaveSilently([] {
    auto streak = PlayerEventManager::Get<HotStreakEventManager>();
    if (streak->IsEventActive()) streak->InitEventPopup();
  });
}

void PreLevelPopupController::OnGuildEventInfoPressed() {
  LeaveForEvent([] {
    if (PlayerEventManager::Get<TeamEventManager>()->IsEventActive())
      GuildManagerPopupController::Open(GuildTabType::Order);
  });
}

void PreLevelPopupController::OnFirstTryTreasuresInfoPressed() {
  LeaveForEvent([] {
    auto treasures = PlayerEventManager::Get<FirstTryTreasuresEventManager>();
    if (treasures->IsEventActive()) treasures->ShowPopupImmediate();
  });
}
