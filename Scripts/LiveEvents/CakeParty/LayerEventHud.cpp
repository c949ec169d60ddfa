#include "Engine/Data/Register.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LiveEvents/CakeParty/LadderEventManager.h"
#include "Scripts/LiveEvents/Ladders/BaseLayerEventHud.h"

namespace {

/// The head-up display at the feast.
class LayerEventHud : public BaseLayerEventHud {
  FIELDS(BaseLayerEventHud)

 public:
  Ref<ILadderEventManager> Manager() const override { return LadderEventManager::Instance(); }

  void OnLifePanelClicked() override {
    EventConfig event = Manager()->BaseCurrentEvent();
    if (event && !PlayerPersistenceManager::Instance()->HasMaxEventLives(event->Id))
      OpenLifeRefillPopup();
  }
};
REGISTER(LayerEventHud)

}  // namespace
