#include "Scripts/LevelFlow/Lose/PostLevelLosePopupController.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Data/Record/LifeAtStake.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/PreLevel/PreLevelRules.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/UI/Framework/ScreenFader.h"

REGISTER(PostLevelLosePopupController)

constexpr float RetryFadeSeconds = 0.75f;

void PostLevelLosePopupController::Init(const SingleLevelProfile& level, MetaGameMode metaGameMode,
                                        bool, BoosterType preSelectedBooster) {
  // The ladders have no second try.
  if (HasAny(metaGameMode, MetaGameMode::LADDER | MetaGameMode::TLL)) return OnCancel();
  _levelId = level.LevelID;
  _metaGameMode = metaGameMode;
  LevelManager::Instance().GetLevelProfile(
      _levelId, Bind([this, preSelectedBooster](std::shared_ptr<LevelProfile> record) {
        if (!record) {
          DebugLog::LogError(Format("Cannot get level data for level {0}", _levelId));
          return OnCancel();
        }
        _levelProfile = std::move(record);
        StartRoutine(&PostLevelLosePopupController::SetUp, preSelectedBooster);
      }));
}

Task<> PostLevelLosePopupController::SetUp(BoosterType preSelectedBooster) {
  if (!LifeAtStake::Exists()) _heart->SetSprite(_wholeHeart);
  co_await ShowLevel(HeadingAfterLoss(LevelFacts::Of(_levelId, _metaGameMode)), preSelectedBooster);
  PopupController::Init();
  AudioManager::Instance()->GlobalMusicPlayer()->PlayMusicThenMapMusic(
      AudioIdentifier::GIVE_UP_MUSIC);
  if (FTUEManager::Instance()->InFtueSequence())
    FTUEManager::Instance()->FinishFtue(_levelId, false, BoosterType::INVALID);
}

void PostLevelLosePopupController::OnRetry() {
  if (HasAny(_metaGameMode, MetaGameMode::LEAGUE) && GameManager::IsGameOffline())
    GameManager::Instance()->OpenOnlineRequiredPopup();
  else if (MetaGameModeUtils::HasLivesForCurrentMode())
    OnLevelRetry();
  else if (MetaGameModeUtils::CanRefillForFree())
    OnCancel();  // the map offers the refill
  else
    OfferLives();
}

void PostLevelLosePopupController::OnLevelRetry() {
  EnableInteractables(false);
  ThePlayer().LastPlayedLevel().SetPrelevelBoosters(Boosters().SelectedBoosters());
  ThePlayer().ConsumeLife(Bind([this](bool isSpent) {
    if (!isSpent) return OnCancel();
    ClosePopup();
    Ref<BoardManager> level = BoardManager::Instance();
    ScreenFader::Instance()->FadeOutToOpaque(level->Bind([level] { level->RestartBoard(); }),
                                             RetryFadeSeconds);
  }));
}

void PostLevelLosePopupController::OnCancel() {
  ClosePopup([] {
    if (BoardManager::Exists()) BoardManager::Instance()->QuitBoard(false);
  });
}
