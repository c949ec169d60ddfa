#include "Engine/Data/Register.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/CakeParty/LadderEventManager.h"
#include "Scripts/LiveEvents/Ladders/BaseLayerEventHud.h"

namespace {

/// The head-up display of the Cake Party.
class LayerEventHud : public BaseLayerEventHud {
  FIELDS(BaseLayerEventHud)

 public:
  Ref<ILadderEventManager> Manager() const override { return LadderEventManager::Instance(); }

 protected:
  bool SellsLives() const override {
    EventConfig event = Manager()->BaseCurrentEvent();
    return event && !ThePlayer().HasMaxEventLives(event->Id);
  }
};
REGISTER(LayerEventHud)

}  // namespace
