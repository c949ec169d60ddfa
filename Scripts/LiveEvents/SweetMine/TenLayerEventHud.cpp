#include "Engine/Data/Register.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Ladders/BaseLayerEventHud.h"
#include "Scripts/LiveEvents/SweetMine/TenLayerLadderEventManager.h"

namespace {

/// The head-up display in the sweet mine.
class TenLayerEventHud : public BaseLayerEventHud {
  FIELDS(BaseLayerEventHud)

 public:
  Ref<ILadderEventManager> Manager() const override {
    return PlayerEventManager::Get<TenLayerLadderEventManager>();
  }

  /// New ones are to be had only when the last has gone.
  void OnLifePanelClicked() override {
    if (PlayerEventManager::Get<TenLayerLadderEventManager>()->GetLanterns() == 0)
      OpenLifeRefillPopup();
  }
};
REGISTER(TenLayerEventHud)

}  // namespace
