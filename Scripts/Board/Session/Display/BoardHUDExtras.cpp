#include "Engine/Drawing/Particles.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Board/Model/Levels/LevelDataManager.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelEditor/LevelTestManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"

// What the head-up display shows only now and then: badges, glows, and the designers' controls.

namespace {

/// None if levels earn no badges now.
Ref<SeasonPassEventManager> RunningSeason() {
  if (!IsFeatureOn(FeatureGates::FeatureType::BAKING_PASS_EVENT) ||
      MetaGameModeUtils::IsLadderEventOnScene())
    return nullptr;
  Ref<SeasonPassEventManager> season = PlayerEventManager::Get<SeasonPassEventManager>();
  return season && season->IsEventActive() ? season : nullptr;
}

std::string LevelNumber(int startedLevelId) {
  MetaGameMode mode = MetaGameModeUtils::CurrentMode();
  if (HasAny(mode, MetaGameMode::LADDER)) return Format("5L:{0}", startedLevelId);
  if (HasAny(mode, MetaGameMode::TLL)) return Format("10L:{0}", startedLevelId);
  int id = ThePlayer().AllLevelsCompleted() ? startedLevelId : ThePlayer().NextIncompleteLevelId();
  return Format("{0}{1}", id, LevelDataManager::Instance().GetVariant(id));
}

}  // namespace

void BoardHUD::SetUpSeasonPassCounters() {
  Ref<SeasonPassEventManager> season = RunningSeason();
  int badges = season ? season->GetCurrentLevelEarnedBadges() : -1;
  bool isDouble = season && season->CurrentDoubleBadgeEvent();
  _standardSeasonPass->SetActive(badges != -1 && !isDouble);
  _doubleBadgeSeasonPass->SetActive(badges != -1 && isDouble);
  _seasonPassStandardText->SetText(ToText(badges));
  _seasonPassDoubleBadgeText->SetText(ToText(badges));
}

void BoardHUD::TurnWinTrailGlowOn() {
  for (const Ref<Particles>& glow : _winTrailsGlows) {
    if (!glow->IsPlaying()) glow->Play();
  }
}

void BoardHUD::TurnWinTrailGlowOff(bool instant) {
  for (const Ref<Particles>& glow : _winTrailsGlows) {
    if (glow->IsPlaying()) glow->Stop(instant);
  }
}

void BoardHUD::ShowLevelNumber(bool show) {
  _levelLabel->Object()->Parent()->SetActive(show);
  if (show && GameManager::Exists() && PlayerPersistenceManager::Exists())
    _levelLabel->SetText(LevelNumber(DebugLevelID));
}

void BoardHUD::DebugRestart() {
  if (!_session) return;
  EnableDebugHUD(false);
  BoardManager::Instance()->RestartBoard();
}

void BoardHUD::ReturnToEditor() { BoardManager::Instance()->QuitBoard(false); }

void BoardHUD::ToggleLevelStats() {
  if (!_session || !_session->LevelEditingEnabled || !LevelTestManager::Exists()) return;
  LevelTestManager::Instance()->ShowStats = !LevelTestManager::Instance()->ShowStats;
}
