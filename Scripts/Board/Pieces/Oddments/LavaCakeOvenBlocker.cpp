#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/BoardObjectCreatorManager.h"
#include "Scripts/Board/Model/Objects/MultiPartBlocker.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Effects/Manager/VFXManager.h"

/// An oven that gets hotter with each hit. The last one throws two bombs onto the board.
class LavaCakeOvenBlocker : public MultiPartBlocker {
  FIELDS(MultiPartBlocker, _bonusEffectDelay)

 protected:
  void InitPieceInfo(const BoardPieceInfo& info) override {
    MultiPartBlocker::InitPieceInfo(info);
    BoardPieceInfo bomb{
        .Type = BoardPieceType::MatchL, .Color = BoardPieceColor::NoColor, .IsMatchable = false};
    Info.PieceToCreate = std::make_shared<BoardPieceInfo>(PlacedAt(bomb, Info.Row, Info.Column));
  }

  Task<> RemoveLastLayer(float visualDelay) override {
    BoardManager::Instance()->AddPieceToCreate({.originPosition = Object()->Position(),
                                                .Info = *Info.PieceToCreate,
                                                .Count = BombCount,
                                                .Delay = visualDelay + _bonusEffectDelay});
    DestroyOvenEffect(visualDelay + DestroyOptions.DestroyDelay);
    return MultiPartBlocker::RemoveLastLayer(visualDelay);
  }

 private:
  static constexpr int BombCount = 2;

  /// An oven that counts flies to its goal instead.
  void DestroyOvenEffect(float delay) const {
    if (IsObjective()) return;
    const Ref<SceneObject>& anchor = OccupiedSlots.front()->Object();
    VFXManager::Instance()->StartBoardPieceBreakingEffect(
        Constants::LavaCakeOvenOffScreenEffect, anchor->Position(), delay, {},
        Constants::TwoByTwoCartOffDuration, anchor);
  }

  float _bonusEffectDelay = 0;
};
REGISTER(LavaCakeOvenBlocker)
