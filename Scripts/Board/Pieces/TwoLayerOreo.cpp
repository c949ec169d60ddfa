#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Objects/MultiPartBlocker.h"

/// A sandwich cookie that falls with the pieces. The first hit pops its top off; both halves count.
class TwoLayerOreo : public MultiPartBlocker {
  FIELDS(MultiPartBlocker, _topPopDelay)

 public:
  void RaiseCollectionEvent(float delay) override {
    RaiseCollectOfBrokenLayer(_currentLayer > 0 ? delay + _topPopDelay : delay);
  }

 private:
  float _topPopDelay = 0.5f;
};
REGISTER(TwoLayerOreo)
