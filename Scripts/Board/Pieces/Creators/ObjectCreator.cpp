#include "Engine/Data/Register.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/BoardObjectCreatorManager.h"
#include "Scripts/Board/Model/Objects/MultiPartBlocker.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Session/BoardManager.h"

/// The gift box. Its last hit releases three of the piece that it holds. The first one takes the
/// box's own cell; until then the box stays there.
class ObjectCreator : public MultiPartBlocker {
  FIELDS(MultiPartBlocker)

 protected:
  void InitPieceInfo(const BoardPieceInfo& info) override {
    MultiPartBlocker::InitPieceInfo(info);
    if (!Info.PieceToCreate) {
      DebugLog::LogWarning("A gift box holds nothing");
    } else if (BoardPieceUtilities::IsMultiSlotBlocker(*Info.PieceToCreate)) {
      DebugLog::LogWarning("A gift box holds plain pieces in place of " +
                           Info.PieceToCreate->Name());
      Info.PieceToCreate = std::make_shared<const BoardPieceInfo>();
    }
  }

  Task<> RemoveLastLayer(float visualDelay) override {
    if (!Info.PieceToCreate) return MultiPartBlocker::RemoveLastLayer(visualDelay);
    _currentLayer = 0;
    BoardManager::Instance()->AddPieceToCreate(
        {.originPosition = Object()->Position(),
         .Info = PlacedAt(*Info.PieceToCreate, Info.Row, Info.Column),
         .Count = 3,
         .Delay = visualDelay + Constants::SuitcaseOpenGlowDuration,
         .CreateAtOrigin = true});
    return DoneTask();
  }
};

REGISTER(ObjectCreator)
