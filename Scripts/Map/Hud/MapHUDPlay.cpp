// The way from the map into the next level.

#include "Engine/Animation/Motion.h"
#include "Engine/Drawing/Particles.h"
#include "Scripts/App/Commands/CommandQueueHelpers.h"
#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/CupcakeRun/EndOfContentPopups.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Map/Hud/PlayButton.h"
#include "Scripts/Quests/Tutorials/BoosterGift.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Scripts/UI/Framework/UIManager.h"

namespace {

constexpr int LastLevelWithoutPopup = 10;
constexpr float ItemDelay = 0.1f, ItemGrowthSeconds = 0.8f;

bool IsInFirstLesson() {
  return FTUEManager::Exists() && FTUEManager::Instance()->IsFtueRunning("FTUE_Map_Intro");
}

}  // namespace

void MapHUD::RefreshPlayButton() {
  EnableInteractables(true);
  _playButtonFace->Refresh("RefreshPlayButton threw an error: {0}");
}

void MapHUD::OnPlayButton() {
  if (!UIManager::Exists() || !UIManager::Instance()->IsHUDClear() || IsInFirstLesson() ||
      GameCanvas::Instance()->TransitionScreen()->IsOn())
    return;
  MetaGameModeUtils::RefreshMetaGameMode();
  int levelId = ThePlayer().NextIncompleteLevelId();
  if (levelId > LastLevelWithoutPopup) return MetaGameModeUtils::OnPlayButton();
  auto enter = UIManager::Instance()->BindToScreen(
      [this, levelId](const std::shared_ptr<LevelProfile>& level) {
        if (!level) {
          DebugLog::LogError(Format("Cannot get level data for level {0}", levelId));
          return GameManager::Instance()->OpenDownloadErrorPopup();
        }
        if (!level->PrelevelBoosters.empty()) return MetaGameModeUtils::OnPlayButton();
        BoardPoolingManager::Instance()->PreAllocateLevel = level;
        StartRoutine(&MapHUD::EnterFirstLevel, levelId);
      });
  EnableInteractables(false);
  LevelManager::Instance().GetLevelProfile(
      levelId, Bind([this, enter](const std::shared_ptr<LevelProfile>& level) mutable {
        EnableInteractables(true);
        enter(level);
      }));
}

/// The booster's lesson also ends when the game starts over. No life must be spent then.
Task<> MapHUD::EnterFirstLevel(int levelId) {
  auto start = UIManager::Instance()->BindToScreen([=, this] { FTUELoadBoardScene(levelId); });
  EnableInteractables(false);
  co_await GiveBoosterOf(levelId);
  EnableInteractables(true);
  start();
}

void MapHUD::FTUELoadBoardScene(int levelId) {
  if (!MetaGameModeUtils::HasLivesForCurrentMode()) return MetaGameModeUtils::OpenLifeRefillPopup();
  EnableInteractables(false);
  HideArrows();
  ThePlayer().ConsumeLife(Bind([this, levelId](bool isSpent) {
    if (isSpent) return MetaGameModeUtils::LoadBoardScene(levelId);
    EnableInteractables(true);
    CommandQueueHelpers::RunIfIdle();  // another device's progress may wait there
  }));
}

void MapHUD::ReachedEndOfContent(const EndOfContentReachedEvent&) {
  if (!IsFeatureOn(FeatureGates::FeatureType::LEAGUE_NEW_FTUE)) return;
  CommandQueue::Instance().AddCommand(MakeOpenPopupCommand<EndOfContentPopupControllerV2>(
      {"OpenEndOfContentPopup", CommandQueue::CommandType::USER_DRIVEN_HIGH_PRIORITY}));
}

void MapHUD::SetPlayButtonGameItem(const std::string& itemKey) {
  bool isShown = !itemKey.empty();
  Ref<SceneObject> icon = _playButtonGameItem->Object();
  Motions::StopAllOf(icon);
  icon->SetLocalScale({0, 0, 1});
  _playButtonGameItem->SetEnabled(isShown);
  for (const Ref<Particles>& effect : _playButtonGameItemFX) effect->Object()->SetActive(isShown);
  if (!isShown) return;
  ContentManager::Instance()->GetSprite(_playButtonGameItem, itemKey);
  Motions::ScaleTo(icon, {1, 1, 1}, ItemGrowthSeconds).Delay(ItemDelay).Ease(Easing::OutBack);
}
