#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Pieces/Boxes/PieceHolder.h"
#include "Scripts/Board/Session/BoardEvents.h"

/// An ice cube. When it has thawed, the piece in it takes its cell, or the berry in it is
/// collected.
class FrostImmovable : public PieceHolder {
  FIELDS(PieceHolder, _placeholderLoc, _berry)

 public:
  static constexpr const char* BERRY_OBJECTIVE_NAME = "FROST_BERRY";

  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override {
    PieceHolder::Init(std::move(board), info, placeholder);
    _berry->SetActive(ContainsBerry());
    if (!Info.PieceToCreate)
      DebugLog::LogWarning(Format("The frost at [{0},{1}] holds nothing", Info.Row, Info.Column));
    else if (!ContainsBerry())
      Hold(PlacedAt(*Info.PieceToCreate, Info.Row, Info.Column), _placeholderLoc);
  }

  void RaiseCollectionEvent(float delay) override {
    if (_currentLayer > 0 || !ContainsBerry()) return;
    Events::Raise(CollectEvent{.Name = BERRY_OBJECTIVE_NAME,
                               .Position = PlaceOfBreaking(),
                               .Delay = delay + DestroyOptions.DestroyDelay});
  }

  void RemoveFromBoard() override {
    PieceHolder::RemoveFromBoard();
    if (_currentLayer == 0 && ReleasesImmovable()) GameBoard->BlockSlot(Info.Row, Info.Column);
  }

  std::vector<BoardPieceInfo> CreatedObjectInfos() const override {
    if (ContainsBerry()) return {PlacedAt(*Info.PieceToCreate, Info.Row, Info.Column)};
    return PieceHolder::CreatedObjectInfos();
  }

  std::vector<std::string> CreatedObjectiveNames() const override {
    if (ContainsBerry()) return {BERRY_OBJECTIVE_NAME};
    return PieceHolder::CreatedObjectiveNames();
  }

 private:
  bool ContainsBerry() const {
    return Info.PieceToCreate && Info.PieceToCreate->Type == BoardPieceType::FrostBerry;
  }

  /// Checks the copy, not the record, because a kind's template decides whether it falls.
  bool ReleasesImmovable() const {
    return std::ranges::any_of(_placeholders, [this](const PieceLife& copy) {
      return copy && !copy->Info.IsMovable && GameBoard->HasCellsFor(copy->Info);
    });
  }

  Ref<SceneObject> _placeholderLoc, _berry;
};
REGISTER(FrostImmovable)
