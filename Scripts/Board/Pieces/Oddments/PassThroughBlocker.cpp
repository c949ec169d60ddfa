#include "Engine/Data/Register.h"
#include "Engine/Time/Clock.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/Objects/MultiPartBlocker.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Effects/Manager/VFXManager.h"

/// A sponge. It stays in its cell, but pieces fall through it, and it is squeezed as they pass.
class PassThroughBlocker : public MultiPartBlocker {
  FIELDS(MultiPartBlocker, _squeezeInterval, _bubbleEffectName)

 public:
  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override {
    MultiPartBlocker::Init(std::move(board), info, placeholder);
    _squeezeTime = _bubbleTime = Clock::Now();
    for (const Ref<Slot>& slot : OccupiedSlots) {
      slot->PassThrough = true;
      GameBoard->UnblockSlot(slot->Info.Row, slot->Info.Column);
    }
  }

  void DestroyPiece(float delay) override {
    for (const Ref<Slot>& slot : OccupiedSlots) slot->PassThrough = false;
    MultiPartBlocker::DestroyPiece(delay);
  }

  /// Over every row, so that pieces pass behind the sponge.
  void UpdateSpriteSortingOrder(int order) override {
    MultiPartBlocker::UpdateSpriteSortingOrder(order + (GameBoard ? GameBoard->RowCount : 0));
  }

 protected:
  void Tick() override {
    MultiPartBlocker::Tick();
    if (OccupiedSlots.empty() || VFXManager::IsSilent()) return;
    if (Clock::Now() - _squeezeTime < _squeezeInterval) return;
    Ref<BoardBaseObject> piece = PassingPiece();
    if (!piece) return;
    float wait = Distance(Object()->Position(), piece->Object()->Position()) / FastestFall();
    _squeezeTime = Clock::Now() + wait;
    DelayCall([this] { Squeeze(); }, wait);
  }

 private:
  static float FastestFall() {
    constexpr float hasteAfterWin = 1.5f;
    bool isWon = BoardManager::Instance()->CurrentSession()->IsLevelSucceed();
    return Constants::VelocityLimit * (isWon ? hasteAfterWin : 1);
  }

  /// The piece that falls straight into the first cell below this sponge and those under it.
  Ref<BoardBaseObject> PassingPiece() const {
    constexpr float hair = 0.01f;
    Ref<Slot> below = OccupiedSlots.front();
    while (below && HoldsSponge(*below)) below = GameBoard->GetSlot(*below, Side::Bottom);
    if (!below) return nullptr;
    for (const Ref<BoardBaseObject>& piece : below->ExpectedPieces) {
      float aside = piece->Object()->Position().x - Object()->Position().x;
      if (piece->TargetSlot == below && std::abs(aside) < hair) return piece;
    }
    return nullptr;
  }

  bool HoldsSponge(const Slot& slot) const {
    Ref<BoardBaseObject> piece = GameBoard->GetPiece(slot);
    return piece && piece->Info.Type == BoardPieceType::PassThroughBlocker;
  }

  void Squeeze() {
    AnimatorTrigger("Squeeze");
    float duration = DestroyOptions.BurstEffectDuration;
    if (Clock::Now() - _bubbleTime < duration) return;
    _bubbleTime = Clock::Now();
    VFXManager::Instance()->StartBoardPieceBreakingEffect(_bubbleEffectName, Object()->Position(),
                                                          0, {}, duration);
  }

  float _squeezeInterval = 0.2f;
  std::string _bubbleEffectName;
  double _squeezeTime = 0, _bubbleTime = 0;  // when each was last seen
};
REGISTER(PassThroughBlocker)
