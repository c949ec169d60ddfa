#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/BoardObjectCreatorManager.h"
#include "Scripts/Board/Model/Objects/MultiPartBlocker.h"
#include "Scripts/Board/Session/BoardManager.h"

/// The popcorn machine. Once it is open every hit pops one bag; it never breaks.
class MovableCreator : public MultiPartBlocker, public IBoardObjectCreator {
  FIELDS(MultiPartBlocker, _popcornSpawnLoc)

 public:
  std::vector<BoardPieceInfo> CreatedObjectInfos() const override { return {Popcorn()}; }
  std::vector<std::string> CreatedObjectiveNames() const override {
    return {"MOVABLE_CREATOR_CREATED_PIECE"};
  }

 protected:
  Task<> RemoveLastLayer(float visualDelay) override {
    BoardManager::Instance()->AddPieceToCreate(
        {.originPosition = _popcornSpawnLoc->Position(), .Info = Popcorn(), .Delay = visualDelay});
    return DoneTask();
  }

 private:
  static BoardPieceInfo Popcorn() {
    return {.Type = BoardPieceType::MovableCreatorCreatedPiece,
            .Color = BoardPieceColor::NoColor,
            .IsMatchable = false};
  }

  Ref<SceneObject> _popcornSpawnLoc;
};

REGISTER(MovableCreator)
