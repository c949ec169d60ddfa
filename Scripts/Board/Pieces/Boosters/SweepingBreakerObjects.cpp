// The breakers whose visual passes over cells: each says which, and when it reaches them.

#include "Engine/Data/Register.h"
#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/Bonuses/BonusMatchUtils.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Pieces/Boosters/BoosterObject.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Effects/Manager/VFXManager.h"

namespace {

using Constants::VisibleBoardColCount, Constants::VisibleBoardRowCount;

/// Times are seconds from the start of the visual.
struct Sweep {
  BoosterType type;
  AudioIdentifier sound;
  float soundTime = 0;
  /// The cell around which the visual plays. For lines, the middle of the largest board, so that
  /// the visual keeps time with the hits on smaller ones too.
  BoardCoordinates stage;
  Slots cells;
  std::function<float(const SlotInfo& cell)> arrival;
  float duration;  ///< for which all its cells are locked
};

class SweepingBreakerObject : public BoosterObject {
  FIELDS(BoosterObject)

 protected:
  virtual Sweep GetSweep() const = 0;

  Task<> BoosterEffect(float delay) override {
    Sweep sweep = GetSweep();
    Ref<VFXManager> effects = VFXManager::Instance();
    Vector3 stage = BoardManager::Instance()->GetBoardPosition(sweep.stage.row, sweep.stage.column);
    effects->InitBoosterEffect(sweep.type, stage, {}, [effects] { effects->ShakeCameraEffect(0); });
    effects->PlaySound(sweep.sound, delay + sweep.soundTime);
    auto whenReached = [delay, arrival = sweep.arrival](const Slot& slot, int) {
      return delay + arrival(slot.Info);
    };
    return BonusMatchUtils::HitCells({.slots = sweep.cells,
                                      .lockDuration = delay + sweep.duration,
                                      .delay = whenReached,
                                      .matchedByBooster = true});
  }

  /// The cells of one line after another. The tapped cell is in each of them.
  template <class... Line>
  Slots CellsOf(Line... lines) const {
    Slots cells;
    for (auto line : {lines...}) {
      PieceList pieces;
      SlotList slots;
      ((*GameBoard).*line)(Info.Row, Info.Column, pieces, &slots, true, true);
      cells.insert(cells.end(), slots.begin(), slots.end());
    }
    return cells;
  }
};

class SingleBreakerObject : public SweepingBreakerObject {
  FIELDS(SweepingBreakerObject, _spoonHitDelay, _lockDelayAfterHit)

  Sweep GetSweep() const override {
    return {.type = BoosterType::SINGLE_BREAKER,
            .sound = AudioIdentifier::SINGLE_BREAKER_BOOSTER,
            .soundTime = _spoonHitDelay,
            .stage = {Info.Row, Info.Column},
            .cells = {TappedSlot()},
            .arrival = [this](const SlotInfo&) { return _spoonHitDelay; },
            .duration = _spoonHitDelay + _lockDelayAfterHit};
  }

  float _spoonHitDelay = 0, _lockDelayAfterHit = 0;
};

class RowBreakerObject : public SweepingBreakerObject {
  FIELDS(SweepingBreakerObject, _effectOffScreenDuration, _effectInBoardDuration)

  Sweep GetSweep() const override {
    float start = _effectOffScreenDuration, step = _effectInBoardDuration / VisibleBoardColCount;
    return {.type = BoosterType::ROW_BREAKER,
            .sound = AudioIdentifier::ROW_BREAKER_BOOSTER,
            .stage = {Info.Row, VisibleBoardColCount / 2},
            .cells = CellsOf(&Board::GetEntireRow),
            .arrival = [=](const SlotInfo& cell) { return start + step * (cell.Column - 1); },
            .duration = start + _effectInBoardDuration};
  }

  float _effectOffScreenDuration = 0, _effectInBoardDuration = 0;
};

class ColumnBreakerObject : public SweepingBreakerObject {
  FIELDS(SweepingBreakerObject, _effectOffScreenDuration, _effectInBoardDuration)

  Sweep GetSweep() const override {
    float start = _effectOffScreenDuration, step = _effectInBoardDuration / VisibleBoardRowCount;
    return {.type = BoosterType::COLUMN_BREAKER,
            .sound = AudioIdentifier::COLUMN_BREAKER_BOOSTER,
            .stage = {VisibleBoardRowCount / 2, Info.Column},
            .cells = CellsOf(&Board::GetEntireColumn),
            .arrival = [=](const SlotInfo& cell) { return start + step * cell.Row; },
            .duration = start + _effectInBoardDuration};
  }

  float _effectOffScreenDuration = 0, _effectInBoardDuration = 0;
};

class XBreakerObject : public SweepingBreakerObject {
  FIELDS(SweepingBreakerObject, _xBreakerEffectCenterTime, _xBreakerEffectTotalDuration,
         _effectSpeedPerSlot)

  Sweep GetSweep() const override {
    float step = _effectSpeedPerSlot, start = _xBreakerEffectCenterTime - step * Info.Row;
    return {.type = BoosterType::X_BREAKER,
            .sound = AudioIdentifier::X_BREAKER_BOOSTER,
            .stage = {Info.Row, Info.Column},
            .cells = CellsOf(&Board::GetDiagonal, &Board::GetAntiDiagonal),
            .arrival = [=](const SlotInfo& cell) { return start + step * cell.Row; },
            .duration = _xBreakerEffectTotalDuration};
  }

  float _xBreakerEffectCenterTime = 0, _xBreakerEffectTotalDuration = 0, _effectSpeedPerSlot = 0;
};

}  // namespace

REGISTER(SingleBreakerObject)
REGISTER(RowBreakerObject)
REGISTER(ColumnBreakerObject)
REGISTER(XBreakerObject)
