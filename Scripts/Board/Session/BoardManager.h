#pragma once

#include <functional>
#include <optional>
#include <string>
#include <typeindex>

#include "Engine/Core/Signal.h"
#include "Scripts/App/Singletons.h"
#include "Scripts/Board/Model/MatchInfo.h"
#include "Scripts/Board/Session/BoardSessionManager.h"

class Board;
class BoardHUD;
class BoardObjectCreatorManager;
class BonusComboPiece;
class Booster;
class GemCollectorHandler;
struct CollectEvent;
struct CreatedObjectInfo;

/// How a new piece takes the place of those that stand on its cells.
struct PieceReplacement {
  BoardPieceInfo newPieceInfo;
  float visualDelay = 0;
  bool withAnimation = false;  ///< it flies in
  Vector3 animationStartPosition;
  float duration = -1;                                   ///< of the flight; -1 for the usual one
  bool vfxActivate = false;                              ///< it arrives with a burst, and glows
  std::function<void(Ref<BoardBaseObject>)> onComplete;  ///< not called when none could be made
};

/// The running level, which everybody else asks. Exists only while the level scene is loaded.
class BoardManager : public SceneSingleton<BoardManager> {
  FIELDS(SceneSingleton<BoardManager>)
  METHODS(QuitBoard)

 public:
  /// None between two levels.
  Ref<BoardSessionManager> CurrentSession() const { return _currentSession; }
  Ref<Board> CurrentBoard() const;
  /// None when the level is played without a display.
  Ref<::BoardHUD> BoardHUD() const;
  /// The text of what has been played so far.
  std::string CurrentRecording() const;
  bool IsEssenceTweenEnabled() const { return true; }
  template <class State>
  bool IsBoardInState() const {
    return IsBoardInState(typeid(State));
  }
  bool IsBoardInState(std::type_index state) const;

  // Leaving.
  /// For the map, behind the transition screen.
  void QuitBoard(bool isAdReady);
  /// Cleans up and sets the level up again.
  void RestartBoard();
  /// Cleans up and sets up the next level.
  Task<> RefreshBoard();
  /// Leaves the level because the game starts over; ends when all is cleaned up.
  Task<> HandleApplicationRestart();
  void HandleLevelLoss(bool quit);

  // Places.
  Vector3 GetBoardPosition(int row, int column) const;
  /// From a piece's anchor cell to its middle.
  static Vector3 GetPieceOffSet(const BoardPieceInfo& info);
  static Vector3 GetOffsetPiecePosition(const BoardPieceInfo& info, const Vector3& position);
  /// Shows a piece in a cell, at its resting place.
  static void LayoutPiece(const Ref<BoardBaseObject>& piece, const Ref<Slot>& slot);

  // New pieces; none when there is no template for the record.
  Ref<BoardBaseObject> CreatePiece(BoardPieceInfo info, bool placeholder = false);
  /// The old pieces have left the grid when this returns; ends when the new one is in place.
  Task<> ReplacePiece(PieceReplacement replacement);
  /// Makes a piece above `spawnPosition`, from where it falls into its cell.
  Ref<BoardBaseObject> SpawnPieceOnBoard(const BoardPieceInfo& newPieceInfo,
                                         const Vector3& spawnPosition);
  void AddPieceToCreate(CreatedObjectInfo request);
  Task<> CreatePendingPieces();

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
  /// Nothing is in the air any more.
  bool IsHUDUpdated() const;

  // What the states hand to each other.
  std::optional<MatchesInfo> CurrentMatches;
  std::vector<MatchRef> PendingMatches;
  Pieces CollectedPieces;
  Ref<Booster> CurrentBooster;
  Ref<BoardBaseObject> CurrentBoosterSelectedPiece;

  Ref<::GemCollectorHandler> GemCollectorHandler() const;
  Vector3 BoardCenterPosition;
  Signal<> BoardSessionStarted;

 private:
  Owner<BoardSessionManager> _currentSession;
};
