#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/Bonuses/BonusMatchUtils.h"
#include "Scripts/Board/Model/Objects/MultiPartBlocker.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/Pools/BoardSpriteCachers.h"
#include "Scripts/Effects/Manager/VFXManager.h"

/// The mixer. Each group of its colour turns its dial up; at full speed it flings its batter along
/// the four diagonals.
class TwoByTwoColorImmovable : public MultiPartBlocker {
  FIELDS(MultiPartBlocker, _colorSprites, _dialAnimator, _bonusEffectDelayAfterMatch,
         _effectDelayPerSlot, _projectileEffectName)

 public:
  using MultiPartBlocker::Matched;

  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override {
    MultiPartBlocker::Init(std::move(board), info, placeholder);
    _colorSprites.UpdateSpriteRenderers(Info.Color);
    _dialAnimator->SetEnabled(!VFXManager::IsSilent());
  }

  Task<> Matched(BoardPieceColor color, float visualDelay) override {
    return color == Info.Color ? Matched(false, visualDelay, false) : DoneTask();
  }

 protected:
  void ShowLayersLeft(int layers) override {
    _dialAnimator->SetInt("Speed", std::clamp(FullSpeed - layers, 0, FullSpeed));
  }

  Task<> RemoveLastLayer(float visualDelay) override {
    co_await BonusEffect(visualDelay + _bonusEffectDelayAfterMatch);
    co_await MultiPartBlocker::RemoveLastLayer(visualDelay);
  }

 private:
  static constexpr int FullSpeed = 3;
  /// A line's cells stay locked this long after its last hit.
  static constexpr float LockMargin = 0.1f;
  /// In the order of the occupied cells.
  static constexpr Direction Diagonals[] = {Direction::UpLeft, Direction::DownLeft,
                                            Direction::DownRight, Direction::UpRight};

  Task<> BonusEffect(float delay) {
    Slots corners = OccupiedSlots;
    for (std::size_t i = 0; i < corners.size(); ++i)
      co_await FireLine(*corners[i], Diagonals[i], delay);
  }

  Task<> FireLine(const Slot& corner, Direction direction, float delay) {
    // The batter leaves its corner one step before it reaches the first cell.
    VFXManager::Instance()->InitLineBreakerEffect(_projectileEffectName, direction,
                                                  corner.Object()->Position(),
                                                  delay - _effectDelayPerSlot, "", Info.Color);
    Slots line = GameBoard->GetSlotLine(corner.Info.Row, corner.Info.Column, direction);
    line.erase(line.begin());
    float duration = _effectDelayPerSlot * static_cast<float>(line.size());
    return BonusMatchUtils::HitCells(
        {.slots = line,
         .lockDuration = delay + duration + LockMargin,
         .delay = BonusMatchUtils::InSteps(delay, _effectDelayPerSlot)});
  }

  BoardColorSpriteCacher _colorSprites;
  Ref<Animator> _dialAnimator;
  float _bonusEffectDelayAfterMatch = 0, _effectDelayPerSlot = 0;
  std::string _projectileEffectName;
};
REGISTER(TwoByTwoColorImmovable)
