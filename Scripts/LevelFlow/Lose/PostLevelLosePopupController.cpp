#include "Scripts/LevelFlow/Lose/PostLevelLosePopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Scripts/App/Root/MetaGameModeUtils.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LevelFlow/LevelTexts.h"
#include "Scripts/UI/Framework/ScreenFader.h"

REGISTER(PostLevelLosePopupController)

constexpr float FadeSeconds = 0.75f;

void PostLevelLosePopupController::Init(const SingleLevelProfile& level, MetaGameMode metaGameMode,
                                        bool, BoosterType preSelectedBooster) {
  // The ladders have no second try.
  if (HasAny(metaGameMode, MetaGameMode::LADDER | MetaGameMode::TLL)) return OnCancel();
  _preSelectedBooster = preSelectedBooster;
  _header->SetText(LevelTitle(level.LevelID));
  PopupController::Init();
  AudioManager::Instance()->GlobalMusicPlayer()->Play(AudioIdentifier::GIVE_UP_MUSIC, false);
}

/// Lives come back, and are bought, while it is open.
void PostLevelLosePopupController::Tick() { _livesText->SetText(LivesText()); }

void PostLevelLosePopupController::OnRetry() {
  if (!MetaGameModeUtils::HasLivesForCurrentMode()) return MetaGameModeUtils::OpenLifeRefillPopup();
  SetInteractablesEnabled(false);
  Ref<PlayerPersistenceManager> player = PlayerPersistenceManager::Instance();
  std::vector<BoosterType> boosters;
  if (_preSelectedBooster != BoosterType::INVALID) boosters.push_back(_preSelectedBooster);
  player->LastPlayedLevel().SetPrelevelBoosters(boosters);
  player->ConsumeLife(Bind([this](bool isSpent) {
    if (!isSpent) return OnCancel();
    ClosePopup();
    Ref<BoardManager> level = BoardManager::Instance();
    ScreenFader::Instance()->FadeOutToOpaque(level->Bind([level] { level->RestartBoard(); }),
                                             FadeSeconds);
  }));
}

void PostLevelLosePopupController::OnCancel() {
  ClosePopup([] {
    if (BoardManager::Exists()) BoardManager::Instance()->QuitBoard(false);
  });
}
