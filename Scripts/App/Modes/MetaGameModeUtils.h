#pragma once

#include <functional>
#include <string>

#include "Scripts/App/Modes/MetaGameMode.h"

class BoardManager;
class BoardSessionManager;
enum class BoosterType : int;

/// The rules that depend on the current mode: which lives count, what may be shown, how levels
/// start and end.
namespace MetaGameModeUtils {

MetaGameMode CurrentMode();
/// Determines the mode from the live events and stores it in `GameManager`.
void RefreshMetaGameMode();

bool HasLivesForCurrentMode();
bool IsRewardedAdMetaMode();
bool IsFreeLifeRefillMetaMode();
/// Whether the player is out of lives and holds a free refill.
bool CanRefillForFree();
bool IsOpenQuestPanelAfterLevelSuccessMetaMode();
bool CanTriggerOutOfLivesFtueInMetaMode();
bool CanTriggerBoardLoadFtueInMetaMode();
bool CanTriggerPreLevelFtueInMetaMode();
bool IsGoodBadPlayerMetaMode();
bool IsBoosterToolTipDisplayableMetaMode(MetaGameMode mode);
bool CanPlayStarTweenInMetaMode(MetaGameMode mode);
bool CanTriggerLossPrevention();
bool IsFacebookBtnEnabledMetaMode();
bool IsLadderEventOnScene();
bool IsEventOnScene();
bool IsEventMapRefreshNeeded();
bool IsExtremeDisplayableMetaMode(MetaGameMode mode);
bool DoesHardLevelHaveBonusReward(MetaGameMode mode);
bool ShouldCakeDecoratorEventBeActive();
std::string GetGameQuitMessageKey();
std::string GetStoreMetaContext(const std::string& context);

void OnPlayButton(std::function<void(bool)> onSuccess = {});
void LoadBoardScene(int levelId);
void HandleLevelSuccessInCurrentGameMode(BoardSessionManager& currentSession,
                                         BoardManager& boardManager,
                                         std::function<void()> onComplete);
void RequestRefillLivesInCurrentGameMode(std::function<void()> onTransactionError);
void OnPlayerLivesUpdated(std::function<void(std::function<void()>)> closePopup);
void OpenLifeRefillPopup();
void OnGameOverGiveUp(std::function<void()> onGiveUp);
void OnGameQuit();
void MarkBoosterFTUECompleteForMetaGameMode(BoosterType boosterType);
void ShowMapHUDInCurrentGameMode(bool enabled);
void ShowTopScrimBar();
void HideTopScrimBar();

}  // namespace MetaGameModeUtils
