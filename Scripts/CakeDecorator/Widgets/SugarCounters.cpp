// Counters of the player's sugar on the map.

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEvents.h"
#include "Scripts/CakeDecorator/Cakes.h"
#include "Scripts/CakeDecorator/Popups/CakeDecoratorRulesPopupController.h"
#include "Scripts/UI/Framework/InteractableUIElement.h"

namespace {

class CakeDecoratorMapAltCurrencyPanel : public InteractableUIElement {
  FIELDS(InteractableUIElement, _count)
  METHODS(OnInfoClick)

 public:
  void OnInfoClick() { CakeDecoratorRulesPopupController::Open(); }

 protected:
  void OnActivated() override {
    Events::AddListenerWhileActive(this, &CakeDecoratorMapAltCurrencyPanel::OnUpdate);
    UpdateHud();
  }

 private:
  void OnUpdate(const CakeDecoratorEventUpdate&) { UpdateHud(); }
  void UpdateHud() { _count->SetText(ToText(Cakes().AltCurrencyCount())); }

  Ref<Text> _count;
};
REGISTER(CakeDecoratorMapAltCurrencyPanel)

/// Shows the counter of the map's display while there is something to spend sugar on.
class CakeDecoratorMainMapHudSwitcher : public Component {
  FIELDS(Component, _altenativeCurrencyCounterContainer)

 protected:
  void OnActivated() override {
    Events::AddListenerWhileActive(this, &CakeDecoratorMainMapHudSwitcher::OnUpdate);
    UpdateActiveState();
  }

 private:
  void OnUpdate(const CakeDecoratorEventUpdate&) { UpdateActiveState(); }
  void UpdateActiveState() {
    _altenativeCurrencyCounterContainer->SetActive(
        GameManager::Exists() && Cakes().IsEventActive() && !Cakes().EventCompleted() &&
        Cakes().IsCurrentEventUnlocked() && Cakes().CurrentEpisodeIsUnlocked());
  }

  Ref<SceneObject> _altenativeCurrencyCounterContainer;
};
REGISTER(CakeDecoratorMainMapHudSwitcher)

}  // namespace
