#include "Engine/Data/Register.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Ladders/BaseLayerEventHud.h"
#include "Scripts/LiveEvents/SweetMine/TenLayerLadderEventManager.h"

namespace {

/// The head-up display of the Sweet Mine.
class TenLayerEventHud : public BaseLayerEventHud {
  FIELDS(BaseLayerEventHud)

 public:
  Ref<ILadderEventManager> Manager() const override {
    return PlayerEventManager::Get<TenLayerLadderEventManager>();
  }

 protected:
  /// New lanterns are offered only when none are left.
  bool SellsLives() const override {
    return PlayerEventManager::Get<TenLayerLadderEventManager>()->GetLanterns() == 0;
  }
};
REGISTER(TenLayerEventHud)

}  // namespace
