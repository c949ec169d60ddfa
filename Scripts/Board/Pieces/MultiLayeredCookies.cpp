#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Objects/MultiLayeredBlocker.h"
#include "Scripts/Effects/Manager/VFXManager.h"

/// A stack of cookies that stays where it is. Each hit takes one off, and each one counts.
class MultiLayeredCookies : public MultiLayeredBlocker {
  FIELDS(MultiLayeredBlocker)

 public:
  void RaiseCollectionEvent(float delay) override { RaiseCollectOfBrokenLayer(delay); }

 protected:
  void OnActivated() override {}

  void MatchedEffect(float delay) override {
    MultiLayeredBlocker::MatchedEffect(delay);
    VFXManager::Instance()->InitMLayerImmovableBreak(Object()->Position(), _currentLayer, delay,
                                                     IsObjective());
  }
};
REGISTER(MultiLayeredCookies)
