#pragma once

#include <map>
#include <string>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/Board/Model/ObjectiveCounts.h"
#include "Scripts/UI/Framework/InteractableUIElement.h"

class BoardMascot;
class BoardSessionManager;
class BoosterButtonComponent;
class BoosterSetWidget;
class ObjectiveItemComponent;
class Particles;
class PausePopupController;
class Template;
class Text;
class TweenMovesToCoins;
class TweenMovesToMoves;
struct AndroidBackButtonEvent;
struct BoardHUDSkeletonEvent;
struct BoardHUDUpdateEvent;
struct BoosterUIEvent;
struct GameModeBannerFinishedEvent;
struct MatchEvent;
struct SeasonPassDoubleBadgeEventEnd;

/// The level's head-up display: moves, objectives, boosters, the pause button and the mascot. It
/// serves one session at a time. Each group of operations has a file of its own.
class BoardHUD : public InteractableUIElement {
  FIELDS(InteractableUIElement, _pauseBtn, _movesLabel, _tutorials, _tutorialLocator, _levelLabel,
         _ftueTwoBlocks, _debugHUD, MovesToCoins, MovesForISL, _winTrails1Pos, _winTrailsGlows,
         _standardSeasonPass, _doubleBadgeSeasonPass, _seasonPassStandardText,
         _seasonPassDoubleBadgeText, _toolBar, _boosterSet, _infoBar, _objectives, _objectivePanel,
         _mascot)
  METHODS(OnPauseBtnClicked, DebugRestart, ReturnToEditor, ToggleLevelStats)

 public:
  INNER_ENUM(JoyState, None, Random, Intro, Outro, Refill, Concern, Win)

  // Set-up, moves, mascot and pause (BoardHUD.cpp)

  /// Ends when everything of the running session is shown.
  Task<> InitUI();
  void CleanUpUI();
  void SetMoveCount(int moves);
  void AddMovesToHUD(int moves) { SetMoveCount(_shownMoves + moves); }
  void SetMovesHUDToZero() { ShowMoves(0); }
  /// The burst in which extra moves land.
  void PlayPlusMoveVfx();
  void StartJoyHUDState(JoyState state);
  /// Opens the pause popup, or closes it.
  void OnPauseBtnClicked();

  /// None if the bar has no button for it.
  Ref<BoosterButtonComponent> GetBoosterButtonComponent(BoosterType type) const;
  const Ref<BoosterSetWidget>& BoosterSet() const { return _boosterSet; }
  const Ref<SceneObject>& InfoBar() const { return _infoBar; }
  const Ref<SceneObject>& ObjectivePanel() const { return _objectivePanel; }
  /// Boosters and pause. Without them there is room for another button.
  void ShowToolBar(bool show);
  Ref<CanvasGroup> BoardCanvasGroup() const { return Get<CanvasGroup>(); }

  // Positions in the world, for what flies to or from them.
  Vector3 GetBoosterWidgetPosition() const;
  Vector3 GetQuitButtonPosition() const;
  Ref<SceneObject> MovesCounter() const;
  Vector3 GetMovesHUDPosition() const;
  Vector3 GetCoinHudPosition() const;
  Vector3 GetWinTrailLocation() const { return _winTrails1Pos->Position(); }

  // Objectives, and the coins that take their place after a win (BoardHUDObjectives.cpp)

  /// Whether the shown counts are the session's: nothing flies to the display any more.
  bool IsHUDSynced() const;
  Ref<ObjectiveItemComponent> GetObjectiveItem(const std::string& id) const;
  /// At most one new burst per item in a quarter of a second.
  void PlayObjectiveItemFX(const Ref<ObjectiveItemComponent>& item,
                           const std::string& effectName = "");
  void SwapToPostLevelWinCoins();
  void SetPostLevelCoinsCount(int coins);
  void AddMovesToPostLevelCoinsComponent(int coins);
  const Ref<ObjectiveItemComponent>& GetPostLevelCoinsComponent() const {
    return _postLevelCoinsComponent;
  }

  // Hints (BoardHUDHints.cpp)

  /// Tells a beginner that a move takes two of a kind.
  void ShowTwoBlocksFTUE();
  /// Removes the chosen booster's hint.
  void ClearTutorial();

  // Badges, glows, and what designers use (BoardHUDExtras.cpp)

  void ShowLevelNumber(bool show);
  void TurnWinTrailGlowOn();
  void TurnWinTrailGlowOff(bool instant);
  void EnableDebugHUD(bool enable) { _debugHUD->SetActive(enable); }
  void DebugRestart();
  void ReturnToEditor();
  void ToggleLevelStats();

  Ref<TweenMovesToCoins> MovesToCoins;
  Ref<TweenMovesToMoves> MovesForISL;
  int DebugLevelID = 0;  ///< the level that was started last

 protected:
  void OnDestroyed() override { CleanUpUI(); }

 private:
  void SetListening(bool listens);
  void UpdateHUD(const BoardHUDUpdateEvent& event);
  void UpdateMoves(int moves);
  void ShowMoves(int moves);
  void UpdateSkeletonStates(const BoardHUDSkeletonEvent& event);
  void OnBannerFinished(const GameModeBannerFinishedEvent& event);
  void ClosePausePopup();
  void OnBackButton(const AndroidBackButtonEvent& event);

  void InitObjectives();
  void ChangeTargetCount(const std::string& id, int by);
  void ReleaseObjectives();

  void OnBoosterUIEvent(const BoosterUIEvent& event);
  void ShowTutorial(BoosterType booster);
  Task<> RunTwoBlocksHint();
  void StopTwoBlocksHint();
  void OnMatch(const MatchEvent&) { StopTwoBlocksHint(); }

  void SetUpSeasonPassCounters();
  void OnDoubleBadgeEnd(const SeasonPassDoubleBadgeEventEnd&) { SetUpSeasonPassCounters(); }

  Ref<Button> _pauseBtn;
  Ref<Text> _movesLabel, _levelLabel;
  std::map<BoosterType, Asset<Template>> _tutorials;
  Ref<SceneObject> _tutorialLocator, _ftueTwoBlocks, _debugHUD, _winTrails1Pos;
  std::vector<Ref<Particles>> _winTrailsGlows;
  Ref<SceneObject> _standardSeasonPass, _doubleBadgeSeasonPass;
  Ref<Text> _seasonPassStandardText, _seasonPassDoubleBadgeText;
  Ref<SceneObject> _toolBar;
  Ref<BoosterSetWidget> _boosterSet;
  Ref<SceneObject> _infoBar, _objectives, _objectivePanel;
  Ref<BoardMascot> _mascot;

  Ref<BoardSessionManager> _session;
  int _sessionStartedListener = 0;
  int _shownMoves = 0;
  bool _plusMoveVfxPlaying = false;
  Ref<PausePopupController> _pausePopup;
  bool _isPausePopupLoading = false;

  ObjectiveCounts _totalTargets;  // of objectives with an item; lags behind the session's
  std::map<std::string, Ref<ObjectiveItemComponent>> _objectiveItems;
  std::map<Ref<ObjectiveItemComponent>, double> _nextObjectiveFX;  // game time
  Ref<ObjectiveItemComponent> _postLevelCoinsComponent;

  Ref<SceneObject> _activeTutorial;
  Task<> _twoBlocksRoutine;
};
