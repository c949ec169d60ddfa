#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Objects/MultiPartBlocker.h"
#include "Scripts/Board/Session/BoardSpriteCachers.h"

/// A sandwich cookie that falls with the pieces. The first hit pops its top off; both halves count.
class TwoLayerOreo : public MultiPartBlocker {
  FIELDS(MultiPartBlocker, _spriteLayerCacher, _topPopDelay)

 public:
  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override {
    MultiPartBlocker::Init(std::move(board), info, placeholder);
    _spriteLayerCacher.UpdateLayerSprite(_currentLayer);
  }

  void RaiseCollectionEvent(float delay) override {
    RaiseCollectOfBrokenLayer(_currentLayer > 0 ? delay + _topPopDelay : delay);
  }

 protected:
  void MatchedEffect(float delay) override {
    if (_currentLayer != 2) return PlaySound(AudioIdentifier::MOVABLE_BLOCKER_CLEAR_LAYER2, delay);
    MultiPartBlocker::MatchedEffect(delay);
    DelayCall([this] { _spriteLayerCacher.UpdateLayerSprite(1); }, delay + _topPopDelay);
    PlaySound(AudioIdentifier::MOVABLE_BLOCKER_MATCH_LAYER2, delay);
  }

 private:
  BoardLayerSpriteCacher _spriteLayerCacher;
  float _topPopDelay = 0.5f;
};
REGISTER(TwoLayerOreo)
