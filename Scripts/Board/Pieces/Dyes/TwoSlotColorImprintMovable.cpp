#include "Engine/Data/Register.h"
#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/Bonuses/BonusMatchUtils.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Pieces/Dyes/ColorImprintBlocker.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Effects/Manager/VFXManager.h"

/// The malt shake, two cells tall. Two hits fill it; from then on its straw swings after every
/// turn, and the third hit fires it up the diagonal at which it points.
class TwoSlotColorImprintMovable : public ColorImprintBlocker {
  FIELDS(ColorImprintBlocker, _colorSprites, projectileStart, _projectileLaunchDelay,
         _bonusEffectTotalDuration, _effectSpeedPerSlot)

 public:
  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override {
    ColorImprintBlocker::Init(std::move(board), info, placeholder);
    shootRight = RandomNumberManager::Instance().GenerateFloat(true) >= 0.5f;
    becameFullThisTurn = false;
  }

  Task<float> OnPostTurn() override {
    if (IsDestroyed || _currentLayer > 1 || std::exchange(becameFullThisTurn, false)) co_return 0;
    shootRight = !shootRight;
    TriggerAfter(shootRight ? "Right" : "Left", 0);
    co_return 0;
  }

  /// The whole piece flies to its counter.
  void RaiseCollectionEvent(float delay) override {
    if (_currentLayer == 0) RaiseCollect({.Delay = delay + DestroyOptions.DestroyDelay});
  }

  Quaternion GetResetQuaternion() const override { return {}; }

 protected:
  int BlankLayers() const override { return 3; }
  void UpdateSpriteColor(BoardPieceColor color) override {
    _colorSprites.UpdateSpriteRenderers(color);
  }

  void MatchedEffect(float delay) override {
    ColorImprintBlocker::MatchedEffect(delay);
    if (_currentLayer != 2) return;
    DelayCall([this] { becameFullThisTurn = true; }, delay);
    TriggerAfter(shootRight ? "Full_R" : "Full_L", delay);
  }

  Task<> RemoveLastLayer(float visualDelay) override {
    co_await BonusEffect(visualDelay + _projectileLaunchDelay);
    co_await ColorImprintBlocker::RemoveLastLayer(visualDelay);
  }

 private:
  Task<> BonusEffect(float delay) {
    VFXManager::Instance()->InitLineBreakerEffect(
        Constants::MaltShakeProjectileEffectName,
        shootRight ? Direction::UpRight : Direction::UpLeft, projectileStart->Position(), delay, "",
        Info.Color);
    Slots diagonal = AimedDiagonal();
    BoardPieceUtilities::LockSlots(diagonal, delay + _bonusEffectTotalDuration);
    std::erase_if(diagonal, [this](const Ref<Slot>& slot) {
      return GameBoard->GetPiece(*slot).IfAny() == this;
    });
    auto rowByRow = [delay, step = _effectSpeedPerSlot, row = Info.Row](const Slot& slot, int) {
      return delay + step * static_cast<float>(slot.Info.Row - row);
    };
    return BonusMatchUtils::HitCells({.slots = diagonal, .delay = rowByRow});
  }

  /// From the piece's upper cell on.
  Slots AimedDiagonal() const {
    PieceList pieces;
    SlotList slots;
    if (shootRight)
      GameBoard->GetAntiDiagonal(Info.Row, Info.Column, pieces, &slots, true, false);
    else
      GameBoard->GetDiagonal(Info.Row, Info.Column, pieces, &slots, true, false);
    return slots;
  }

  BoardColorSpriteCacher _colorSprites;
  Ref<SceneObject> projectileStart;
  float _projectileLaunchDelay = 0, _bonusEffectTotalDuration = 0;
  float _effectSpeedPerSlot = 0;  // seconds for a row
  bool shootRight = false, becameFullThisTurn = false;
};

REGISTER(TwoSlotColorImprintMovable)
