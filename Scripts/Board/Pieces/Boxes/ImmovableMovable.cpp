#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/BoardObjectCreatorManager.h"
#include "Scripts/Board/Model/Objects/MultiPartBlocker.h"
#include "Scripts/Board/Session/BoardManager.h"

/// A box of truffles. One hit takes its lid off, the next replaces it by a bonbon.
class ImmovableMovable : public MultiPartBlocker, public IBoardObjectCreator {
  FIELDS(MultiPartBlocker, _bonBonSwapDelay)

 public:
  std::vector<BoardPieceInfo> CreatedObjectInfos() const override { return {BonBonInfo()}; }
  std::vector<std::string> CreatedObjectiveNames() const override {
    return {"1LAYERED_MOVABLE_BLOCKER"};
  }

 protected:
  void MatchedEffect(float delay) override {
    MultiPartBlocker::MatchedEffect(delay);
    if (_currentLayer != LayersWhenOpen) return;
    BoardManager::Instance()->AddPieceToCreate({.Info = BonBonInfo(),
                                                .Delay = delay + _bonBonSwapDelay,
                                                .CreateAtOrigin = true,
                                                .SkipAnimation = true});
  }

 private:
  static constexpr int LayersWhenOpen = 2;

  BoardPieceInfo BonBonInfo() const {
    return PlacedAt(BoardPieceInfo{.Type = BoardPieceType::MultiLayeredBlocker,
                                   .Color = BoardPieceColor::NoColor,
                                   .IsMatchable = false},
                    Info.Row, Info.Column);
  }

  float _bonBonSwapDelay = 0;
};
REGISTER(ImmovableMovable)
