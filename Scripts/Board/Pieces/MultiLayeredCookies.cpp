#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Objects/MultiLayeredBlocker.h"
#include "Scripts/Board/Session/BoardSpriteCachers.h"
#include "Scripts/Effects/Manager/VFXManager.h"

/// A stack of cookies that stays where it is. Each hit takes one off, and each one counts.
class MultiLayeredCookies : public MultiLayeredBlocker {
  FIELDS(MultiLayeredBlocker, _layerSprites)

 public:
  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override {
    MultiLayeredBlocker::Init(std::move(board), info, placeholder);
    _layerSprites.UpdateLayerSprite(_currentLayer);
  }

  void RaiseCollectionEvent(float delay) override { RaiseCollectOfBrokenLayer(delay); }

 protected:
  void OnActivated() override {}

  void MatchedEffect(float delay) override {
    if (_currentLayer > 1) {
      DelayCall([this, left = _currentLayer - 1] { _layerSprites.UpdateLayerSprite(left); }, delay);
      TriggerAfter("Match", delay);
    }
    PlaySound(AudioIdentifier::IMMOVABLE_BLOCKER_MATCH, delay);
    VFXManager::Instance()->InitMLayerImmovableBreak(Object()->Position(), _currentLayer, delay,
                                                     IsObjective());
  }

 private:
  BoardLayerSpriteCacher _layerSprites;
};
REGISTER(MultiLayeredCookies)
