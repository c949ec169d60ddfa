#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <typeindex>

#include "Engine/Core/Signal.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Board/Model/MatchInfo.h"
#include "Scripts/Board/Pieces/Seekers/ObjectiveSeekerInfo.h"
#include "Scripts/Board/Session/BoardSessionManager.h"

class Board;
class BoardFrameController;
class BoardHUD;
class BoardObjectCreatorManager;
class BoardStateMachine;
class BonusComboPiece;
class Booster;
class FrameRateSampler;
class GameplayRecorder;
class GemCollectorHandler;
struct BoardHintDisableEvent;
struct BoardStateEvent;
struct BoardStatePauseEvent;
struct CollectEvent;
struct CreatedObjectInfo;
struct LevelInfo;
struct SessionEvent;

/// How a new piece replaces those on its cells.
struct PieceReplacement {
  BoardPieceInfo newPieceInfo;
  float visualDelay = 0;
  bool withAnimation = false;  ///< it flies in
  Vector3 animationStartPosition;
  float duration = -1;                                   ///< of the flight; -1 for the usual one
  bool vfxActivate = false;                              ///< it arrives with a burst, and glows
  std::function<void(Ref<BoardBaseObject>)> onComplete;  ///< not called if no piece could be made
};

/// The running level. Exists only while the level scene is loaded. Sets up a level each time the
/// scene is shown.
class BoardManager : public SceneSingleton<BoardManager> {
  FIELDS(SceneSingleton<BoardManager>, _boardObject, _BoardFrameController)
  METHODS(QuitBoard)

 public:
  BoardManager();
  ~BoardManager() override;

  /// None between two levels.
  Ref<BoardSessionManager> CurrentSession() const { return _currentSession; }
  Ref<Board> CurrentBoard() const;
  Ref<GameplayRecorder> GameRecorder() const;
  /// The record that is played. Null if it could not be loaded.
  const std::shared_ptr<SingleLevelProfile>& Level() const { return _level; }
  /// Empty until the board is built.
  const std::string& LevelAttemptId() const { return _levelAttemptId; }
  std::vector<BoosterType> GetAllowedBoosters() const;
  float GetBoardTimeScale() const;
  /// None if the level is played without a display.
  Ref<::BoardHUD> BoardHUD() const;
  /// The `GameplayRecorder`'s text so far.
  std::string CurrentRecording() const;
  bool IsEssenceTweenEnabled() const { return true; }
  template <class State>
  bool IsBoardInState() const {
    return IsBoardInState(typeid(State));
  }
  bool IsBoardInState(std::type_index state) const;
  /// True from the end of the set-up to the clean-up.
  bool IsActiveSession() const { return _isActiveSession; }
  bool Paused() const;
  bool UserCanMatch() const { return _userCanMatch; }
  /// Whether no shuffle could bring a move.
  bool InSolvable() const { return _inSolvable; }
  /// Whether the level could not be set up or has broken down.
  bool HasFailed() const { return _hasFailed; }

  // Display.
  /// A `GameModeBannerFinishedEvent` always follows.
  void InitGameModeBannner();
  /// Lifts everything on the slots above the scrim, or puts it back.
  void ScrimBoard(bool addToScrim);
  /// Removes the chosen booster's hint and the scrim.
  void EndAiming();
  void HideBoard(bool hide);

  // Leaving.
  /// Returns to the map behind the transition screen, or to the editor.
  void QuitBoard(bool isAdReady);
  /// Cleans up and sets the level up again.
  void RestartBoard();
  /// Cleans up and sets up the next level.
  Task<> RefreshBoard();
  /// Leaves the level because the game starts over. Ends when all is cleaned up.
  Task<> HandleApplicationRestart();
  void HandleLevelLoss(bool quit);
  /// The booster to suggest for the next attempt, or `INVALID`.
  BoosterType CanShowLossAdvicePopup() const;
  /// Removes the board and the remaining moves after a win.
  void PostWinEffects();

  // Positions.
  const Ref<SceneObject>& BoardObject() const { return _boardObject; }
  Vector3 GetBoardPosition(int row, int column) const;
  /// From a piece's anchor cell to its middle.
  static Vector3 GetPieceOffSet(const BoardPieceInfo& info);
  static Vector3 GetOffsetPiecePosition(const BoardPieceInfo& info, const Vector3& position);
  /// Shows a piece in a cell, at its resting place.
  static void LayoutPiece(const Ref<BoardBaseObject>& piece, const Ref<Slot>& slot);
  static void LayoutElement(const Ref<SceneObject>& obj, const Vector3& position,
                            const Ref<SceneObject>& parent);
  void LayoutCurrentBoard();

  /// False, with a warning, if the piece would lack one of its cells.
  bool CanPlace(const BoardPieceInfo& info) const;
  // New pieces. None if the record has no template.
  Ref<BoardBaseObject> CreatePiece(BoardPieceInfo info, bool placeholder = false);
  Ref<BoardBaseObject> CreateBoosterPiece(BoosterType boosterType, BoardPieceInfo info,
                                          bool isOnBoard);
  /// Removes the old pieces from the grid at once. Ends when the new one is in place.
  Task<> ReplacePiece(PieceReplacement replacement);
  /// Makes a piece above `spawnPosition`, from where it falls into its cell.
  Ref<BoardBaseObject> SpawnPieceOnBoard(const BoardPieceInfo& newPieceInfo,
                                         const Vector3& spawnPosition);
  void AddPieceToCreate(CreatedObjectInfo request);
  Task<> CreatePendingPieces();

  // Between two moves.
  /// Lets everything on the board react to the end of a move. Ends with the longest reaction.
  Task<> StartPostTurnActions();
  /// Ends when the pieces have flown to their new cells. False if no order has a move.
  Task<bool> ShuffleBoard();
  /// After a while, lets the pieces of one move pulse.
  void StartCheckingForMoves();
  void StopCheckingForMoves();

  // Boosters that the board places by itself.
  bool IsPrelevelBonusesTurn() const;
  /// Works once per attempt.
  Task<> ExecutePrelevelBonuses();
  bool PrelevelBoostersExecuted() const { return _prelevelBoostersExecuted; }
  bool IsMidlevelBonusesTurn() const;
  Task<> ExecuteMidLevelBonuses();
  /// A new piece flies in from the display and takes a plain one's place. False if none does.
  Task<bool> ReplaceRandomPiece(BoardPieceType type, BoardPieceColor pieceColor,
                                BoardPieceColor secondaryColor);
  std::vector<BoosterType> PrelevelBoosters;
  int LevelExtraMoves = 0;            ///< of a hot streak; they come with the boosters
  int PrelevelBoosterMovesDelay = 0;  ///< moves made before they come

  // Bonuses.
  Task<> CreateBonus(BonusInfo bonusInfo, Pieces creators);
  /// Hits one cell, as every area effect does.
  Task<> BonusMatch(Ref<Slot> slot, float visualDelay, bool matchedByBooster);
  void HandleBonusComboMatch(MatchInfo& match);
  Ref<BonusComboPiece> CreateBonusComboPiece(const BoardPieceInfo& piece1,
                                             const BoardPieceInfo& piece2, ComboMatchType comboType,
                                             bool isPending, const std::string& contentID,
                                             std::vector<std::string> originContentIds,
                                             bool placeholder);
  void UpdatePieceSymbolsAndHints(bool updateNonRegularPieces);

  // Objectives.
  /// Lets what the session has counted fly to the display, which counts it on arrival.
  void HandleObjectivesCollected(const CollectEvent& msg);
  /// Whether nothing flies to the display any more.
  bool IsHUDUpdated() const;

  // Data that the states pass to each other.
  std::optional<MatchesInfo> CurrentMatches;
  std::vector<MatchRef> PendingMatches;
  Pieces CollectedPieces;
  std::vector<ObjectiveSeekerInfo> ObjectiveSeekers;  ///< the last one takes off first
  Ref<Booster> CurrentBooster;
  Ref<BoardBaseObject> CurrentBoosterSelectedPiece;
  BoardCoordinates LastTappedCell;  ///< of the last move

  Ref<::GemCollectorHandler> GemCollectorHandler() const;
  Vector3 BoardCenterPosition;
  Signal<> BoardSessionStarted;

 protected:
  void OnCreated() override;
  void OnActivated() override;
  void OnDeactivated() override;

 private:
  void SetupBoardScene();
  Task<> SetUpOrFail();
  Task<bool> SetUp();
  Task<> FetchLevel();
  void TakeGifts(LevelInfo& info);
  void BeginSession();
  Task<> SetUpDisplay();
  void MarkSessionStart();
  void MarkSessionEnd();
  void StartAILevelTestManager();
  void OnBoardSessionFailed();
  Task<> ShowErrorPopup();

  Task<> EndStateMachine();
  Task<> CleanUpBoardScene();
  void TearDown();
  Task<> Restart();
  Task<> ReturnToMap();
  Task<> ReturnToEditor();
  Task<> GiveUp();
  Task<> ShowLoss(bool quit);

  void Listen();
  void StopListening();
  void OnChangeSession(const SessionEvent& event);
  void OnBoardStateEvent(const BoardStateEvent& event);
  void OnBoardStatePaused(const BoardStatePauseEvent& event);
  void OnBoardHintDisabled(const BoardHintDisableEvent& event);

  Ref<BoardBaseObject> TakePiece(const std::string& name, const BoardPieceInfo& info,
                                 bool placeholder);
  Task<> DoReplacePiece(PieceReplacement replacement);
  Task<float> SpreadHoney();
  Task<> CheckMoves();
  Task<> ExecuteBoosters(std::vector<BoosterType> types);

  Ref<SceneObject> _boardObject;  // slots and portals hang below it
  Ref<BoardFrameController> _BoardFrameController;
  Owner<BoardStateMachine> _boardStateMachine;
  int _lossStreakCount = 0;

  // Of one attempt.
  std::shared_ptr<SingleLevelProfile> _level;
  std::string _levelAttemptId;
  Owner<BoardSessionManager> _currentSession;
  Owner<Board> _currentBoard;
  Owner<GameplayRecorder> _gameRecorder;
  Owner<BoardObjectCreatorManager> _objectCreatorManager;
  Owner<::GemCollectorHandler> _gemCollectorHandler;
  Owner<FrameRateSampler> _frameRate;
  Task<> _setUp, _moveCheckingRoutine;
  bool _isActiveSession = false, _userCanMatch = false, _inSolvable = false, _hasFailed = false;
  bool _hintDisabled = false, _prelevelBoostersExecuted = false;
};
