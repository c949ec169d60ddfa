#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Objects/BehindBoardBaseObject.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Effects/Manager/VFXManager.h"

/// The paper case under a piece. Each of its layers counts for the objective.
class WrapperBlocker : public MLayeredBehindBoardBaseBlocker {
  FIELDS(MLayeredBehindBoardBaseBlocker)

 public:
  void Init(Ref<Board> board, const BehindBoardPieceInfo& info) override {
    MLayeredBehindBoardBaseBlocker::Init(std::move(board), info);
    ShowLayers(_currentLayer);
  }

  Task<> Matched(float visualDelay) override {
    if (!TakesHit()) co_return;
    co_await MLayeredBehindBoardBaseBlocker::Matched(visualDelay);
    RaiseCollectionEvent(visualDelay);
    DelayCall([this] { ShowLayers(_currentLayer); }, visualDelay);
  }

  void RaiseCollectionEvent(float delay) override {
    RaiseCollect({.Delay = delay, .SpecialId = NumberedID(std::max(_currentLayer, 1))});
  }

  void OnPieceEntered() override {
    if (_animator && !VFXManager::IsSilent() && !_animator->IsIn("Wiggle"))
      _animator->Play("Wiggle");
  }

 protected:
  void MatchEffect(float delay) override {
    VFXManager::Instance()->InitBehindBoardBurst(Object()->Position(), _currentLayer, delay);
  }
};
REGISTER(WrapperBlocker)
