#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Board/Model/Matching.h"
#include "Scripts/Board/Model/Objects/Collectible.h"
#include "Scripts/Board/Model/Portal.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Pieces/Boosters/Booster.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/ControlManager.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Scripts/Board/Session/States/BoardStates.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/PreLevel/PreLevelPopupController.h"
#include "Scripts/Quests/Actions/ActionShapes.h"
#include "Scripts/Quests/Actions/SceneTraces.h"

// Starts levels, finds pieces, allows taps, and awaits what happens on the board.

namespace {

BoardCoordinates CellAt(Vector2 point) {
  return {static_cast<int>(point.x), static_cast<int>(point.y)};
}

// Starting.

/// Starts the next level from a scene on the map, even if the player has no life.
class LoadBoardScene : public GraphAction {
  FIELDS(GraphAction)

 public:
  void OnEnter(const Finisher& finish) override {
    int levelId = ThePlayer().NextIncompleteLevelId();
    LevelManager::Instance().GetLevelProfile(
        levelId, [levelId, finish](const std::shared_ptr<LevelProfile>& level) {
          if (!finish.IsValid()) return;
          if (level) return Begin(levelId, level, finish);
          DebugLog::LogError(Format("[LoadBoardScene] OnEnter failed to load level: {0}", levelId));
          GameManager::Instance()->OpenDownloadErrorPopup();
          finish();
        });
  }

 private:
  static void Begin(int levelId, const std::shared_ptr<LevelProfile>& level,
                    const Finisher& finish) {
    BoardPoolingManager::Instance()->PreAllocateLevel = level;
    ThePlayer().ConsumeLife([levelId, finish](bool) {
      MetaGameModeUtils::LoadBoardScene(levelId);
      finish();
    });
  }
};
REGISTER(LoadBoardScene)

// Finding. If something is missing, the tutorial ends rather than point at something else.

class BoardAction : public GraphAction {
  FIELDS(GraphAction)

 public:
  void OnEnter(const Finisher& finish) final {
    Ref<Board> board = BoardManager::Exists() ? BoardManager::Instance()->CurrentBoard() : nullptr;
    if (!board)
      DebugLog::LogError("Cannot find BoardManager, make sure FSM is running in the board scene");
    if (board ? Act(*board) : EndsWithoutBoard())
      finish();
    else
      Send("LOST");
  }

 protected:
  /// True to end the action, false to send "LOST".
  virtual bool Act(Board& board) = 0;
  virtual bool EndsWithoutBoard() const { return false; }
};

class FindGameBoardPieces : public BoardAction {
  FIELDS(BoardAction, Coordinates, storeGameBoardPieces, UseSlot, UsePortal)

  bool Act(Board& board) override {
    std::vector<Ref<SceneObject>> found;
    for (Vector2 point : Coordinates) {
      Ref<SceneObject> object = Find(board, CellAt(point));
      if (!object) break;
      found.push_back(object);
    }
    Store(storeGameBoardPieces, found);
    return found.size() == Coordinates.size();
  }

  Ref<SceneObject> Find(const Board& board, BoardCoordinates cell) const {
    if (!UseSlot && !UsePortal) {
      Ref<BoardBaseObject> piece = board.GetPiece(cell.row, cell.column);
      if (!piece) DebugLog::LogError("Board piece is null");
      return piece ? piece->Object() : nullptr;
    }
    Ref<Slot> slot = board.GetSlot(cell.row, cell.column);
    if (!slot) DebugLog::LogError("Slot is null");
    if (slot && UsePortal && slot->Tunnel && slot->Tunnel->Portal)
      return slot->Tunnel->Portal->Object();
    return slot ? slot->Object() : nullptr;
  }

  std::vector<Vector2> Coordinates;  // row and column
  std::vector<Ref<SceneObject>> storeGameBoardPieces;
  bool UseSlot = false, UsePortal = false;
};
REGISTER(FindGameBoardPieces)

class FindGameBoardPieceByType : public BoardAction {
  FIELDS(BoardAction, PieceTypes, storeGameBoardPiece, PieceCoordinate, CustomSearchAreas,
         MinRowNum, MinColNum, MaxRowNum, MaxColNum)

  bool Act(Board& board) override {
    std::optional<VisibleArea> area;
    if (CustomSearchAreas) area = {MinRowNum, MaxRowNum, MinColNum, MaxColNum};
    Pieces found = board.FindAllVisiblePieces(PieceTypes, area);
    if (found.empty()) {
      std::string names;
      for (BoardPieceType type : PieceTypes) names += ToText(type) + " ";
      DebugLog::LogError("Cannot find any piece with type " + names);
      return false;
    }
    const BoardBaseObject& piece = *found.front();
    Store(storeGameBoardPiece, piece.Object());
    Store(PieceCoordinate,
          {static_cast<float>(piece.Info.Row), static_cast<float>(piece.Info.Column)});
    return true;
  }

  std::vector<BoardPieceType> PieceTypes;
  Ref<SceneObject> storeGameBoardPiece;
  Vector2 PieceCoordinate;
  bool CustomSearchAreas = false;
  int MinRowNum = 0, MinColNum = 0, MaxRowNum = 0, MaxColNum = 0;
};
REGISTER(FindGameBoardPieceByType)

class CheckGameBoardPieceType : public BoardAction {
  FIELDS(BoardAction, GameBoardPiece, TypeToCheck, PieceTypeCheckFailedEvent)

  bool Act(Board&) override {
    Ref<BoardBaseObject> piece = GameBoardPiece ? GameBoardPiece->Get<BoardBaseObject>() : nullptr;
    if (!piece) DebugLog::LogError("Gameboard piece is null");
    if (piece && piece->Info.Type != TypeToCheck) Send(PieceTypeCheckFailedEvent);
    return piece && piece->Info.Type == TypeToCheck;
  }

  Ref<SceneObject> GameBoardPiece;
  BoardPieceType TypeToCheck = BoardPieceType::Gem;
  std::string PieceTypeCheckFailedEvent;
};
REGISTER(CheckGameBoardPieceType)

// Steering.

class RestrictBoardInput : public ImmediateAction {
  FIELDS(ImmediateAction, Coordinates, Restrict)

  void Act() override {
    BoardControlEvent event{.Event = Restrict
                                         ? BoardControlEvent::EventType::RESTRICT_BOARD_INPUT
                                         : BoardControlEvent::EventType::UNRESTRICT_BOARD_INPUT};
    for (Vector2 point : Coordinates) event.RestrictedInputCoordinates.push_back(CellAt(point));
    SceneTraces::Of(*this).RestrictBoard(Restrict);
    Events::Raise(event);
  }

  std::vector<Vector2> Coordinates;  // row and column
  bool Restrict = false;
};
REGISTER(RestrictBoardInput)

class PauseGameBoardState : public ImmediateAction {
  FIELDS(ImmediateAction, Pause)

  void Act() override {
    SceneTraces::Of(*this).PauseBoard(Pause);
    Events::Raise(BoardStatePauseEvent{.Pause = Pause});
  }

  bool Pause = false;
};
REGISTER(PauseGameBoardState)

class DisableBoardHint : public ImmediateAction {
  FIELDS(ImmediateAction, Disable)

  void Act() override {
    SceneTraces::Of(*this).DisableHint(Disable);
    Events::Raise(BoardHintDisableEvent{.Disable = Disable});
  }

  bool Disable = false;
};
REGISTER(DisableBoardHint)

class HideBoardObjectSheen : public BoardAction {
  FIELDS(BoardAction, HideSheen)

  bool Act(Board& board) override {
    for (const Ref<BoardBaseObject>& piece : board.GetAllPieces()) {
      if (auto* shining = piece->Object()->As<IBoardSheenObject>()) shining->HideSheen(HideSheen);
    }
    return true;
  }
  bool EndsWithoutBoard() const override { return true; }

  bool HideSheen = false;
};
REGISTER(HideBoardObjectSheen)

/// Lends the player a booster for the running level.
class AddTemporaryBooster : public ImmediateAction {
  FIELDS(ImmediateAction, booster)

  void Act() override {
    ThePlayer().LastPlayedLevel().FTUEBooster = booster;
    Events::Raise(PlayerInventoryUpdatedEvent());
  }

  BoosterType booster = BoosterType::INVALID;
};
REGISTER(AddTemporaryBooster)

class IdleCollectible : public ImmediateAction {
  FIELDS(ImmediateAction, GingerbreadMan)

  void Act() override {
    if (auto found = GingerbreadMan ? GingerbreadMan->Get<Collectible>() : nullptr)
      found->ForceIdle();
  }

  Ref<SceneObject> GingerbreadMan;
};
REGISTER(IdleCollectible)

// Waiting.

/// Whether no popup is open except the tutorial's own. The next step would cover any other, and the
/// board takes no taps while one is open.
bool IsHUDClear() { return !UIManager::Exists() || UIManager::Instance()->IsHUDClear(); }

class WaitForClearHUD : public GraphAction {
  FIELDS(GraphAction)

  void OnEnter(const Finisher& finish) override {
    _finish = finish;
    OnTick();
  }
  void OnTick() override {
    if (IsHUDClear()) _finish();
  }

  Finisher _finish;
};
REGISTER(WaitForClearHUD)

class WaitForGameBoardState : public GraphAction {
  FIELDS(GraphAction, BoardEventType, BoardStateToWait, finishEvent)

 public:
  /// `Settled` also waits until no piece moves and no popup is open.
  INNER_ENUM(BoardState, Preparation, Matchable, Matching, Boosting, Settled)

  void OnEnter(const Finisher& finish) override {
    _finish = finish;
    Events::AddListener(this, &WaitForGameBoardState::OnBoardState);
  }

 private:
  std::type_index AwaitedState() const {
    switch (BoardStateToWait) {
      case BoardState::Matchable:
      case BoardState::Settled:
        return typeid(BoardStates::Matchable);
      case BoardState::Matching:
        return typeid(BoardStates::Matching);
      case BoardState::Boosting:
        return typeid(BoardStates::Boosting);
      case BoardState::Preparation:
        break;
    }
    return typeid(BoardStates::Preparation);
  }

  void OnBoardState(const BoardStateEvent& event) {
    if (event.Event != BoardEventType) return;
    if (event.Event == BoardStateEvent::StateEvent::STATE_CHANGED &&
        event.CurrentStateType != AwaitedState())
      return;
    if (BoardStateToWait == BoardState::Settled)
      StartRoutine(&WaitForGameBoardState::AwaitRest);
    else
      End();
  }

  Task<> AwaitRest() {
    co_await Until([] {
      Ref<Board> board =
          BoardManager::Exists() ? BoardManager::Instance()->CurrentBoard() : nullptr;
      return !board || (IsHUDClear() && !board->CheckAnyPieceMoving());
    });
    End();
  }

  void End() {
    if (!finishEvent.empty())
      _finish(finishEvent);
    else
      _finish();
  }

  BoardStateEvent::StateEvent BoardEventType = BoardStateEvent::StateEvent::STATE_CHANGED;
  BoardState BoardStateToWait = BoardState::Preparation;
  std::string finishEvent;
  Finisher _finish;
};
REGISTER(WaitForGameBoardState)

class WaitForBoosterEvent : public WaitForEvent<BoosterEvent> {
  FIELDS(WaitForEvent<BoosterEvent>, eventType, boosterType)

  bool IsWanted(const BoosterEvent& event) const override {
    return event.Event == eventType && event.BoosterType == boosterType;
  }
  /// The player may have put the booster down or closed the popup.
  Outlook GetOutlook() const override {
    using enum BoosterEvent::EventType;
    bool isInHand = eventType == BOOSTER_EXECUTED ? IsAiming()
                    : eventType == PRELEVEL_BOOSTER_BUTTON_CLICKED
                        ? UIManager::Instance()->IsPopupActive<PreLevelPopupController>()
                        : true;
    return isInHand ? Outlook::Open : Outlook::Lost;
  }
  bool IsAiming() const {
    if (!BoardManager::Exists()) return false;
    const BoardManager& level = *BoardManager::Instance();
    return level.IsBoardInState<BoardStates::Boosting>() && level.CurrentBooster &&
           level.CurrentBooster->Type() == boosterType;
  }

  BoosterEvent::EventType eventType = BoosterEvent::EventType::BOOSTER_EXECUTED;
  BoosterType boosterType = BoosterType::INVALID;
};
REGISTER(WaitForBoosterEvent)

class WaitForCollectEvent : public WaitForEvent<CollectEvent> {
  FIELDS(WaitForEvent<CollectEvent>, CollectedPieceName)

  bool IsWanted(const CollectEvent& event) const override {
    return event.Name == CollectedPieceName;
  }

  std::string CollectedPieceName;
};
REGISTER(WaitForCollectEvent)

}  // namespace
