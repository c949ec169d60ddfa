#include "Engine/Data/Register.h"
#include "Scripts/Analytics/LiveEvents/CakeDecoratorAnalytics.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEvents.h"
#include "Scripts/CakeDecorator/Episodes/CakeDecoratorEventConfig.h"
#include "Scripts/CakeDecorator/Kitchen/CakeDecoratorEventHud.h"
#include "Scripts/CakeDecorator/Popups/CakeDecoratorEventPopupController.h"
#include "Scripts/CakeDecorator/Popups/CakeDecoratorNotEnoughAlternativeCurrencyPopupController.h"
#include "Scripts/CakeDecorator/Popups/CakeDecoratorRulesPopupController.h"
#include "Scripts/CakeDecorator/Tracker/CakeDecoratorTrackerPopupController.h"
#include "Scripts/Data/Record/PlayerCakeDecoratorData.h"
#include "Scripts/Quests/Actions/ActionShapes.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/TransitionScreen.h"

// The cake decorator's introduction and its tutorials.

namespace {

CakeDecoratorEventManager& Decorator() { return CakeDecoratorEventManager::Instance(); }

// The introduction, up to its cake.

class CheckCakeDecoratorFeatureEnabled : public CheckAction {
  FIELDS(CheckAction)

  const std::string* FindEvent() override {
    static const std::string skip = "SKIP";
    return Decorator().IsFeatureDisabled() ? &skip : nullptr;
  }
};
REGISTER(CheckCakeDecoratorFeatureEnabled)

class ResetCakeDecorator : public ImmediateAction {
  void Act() override { Decorator().Reset(); }
};
REGISTER(ResetCakeDecorator)

class MakeSureEnoughCurrencyForCakeDecorator : public ImmediateAction {
  FIELDS(ImmediateAction, countLayers)

  void Act() override {
    if (!Decorator().HasConfig()) return;
    int missing = Decorator().CountOfCurrencyEnoughToCompleteFtue2(countLayers, true) -
                  Decorator().AltCurrencyCount();
    if (missing <= 0) return;
    Decorator().Data().Currency += missing;
    AnalyticsManager::RecordAltCurrencyReceived(missing);
    Events::Raise(CakeDecoratorEventUpdate());
  }

  int countLayers = 1;
};
REGISTER(MakeSureEnoughCurrencyForCakeDecorator)

/// Lasts until the cake is finished and the map is back, or the kitchen fails to load.
class StartCakeDecoratorFTUECake : public GraphAction {
  FIELDS(GraphAction)

  void OnEnter(const Finisher& finish) override {
    if (!Decorator().HasConfig() || !Decorator().Config()->Find(0, 0)) return finish();
    _finish = finish;
    Decorator().TriggerFTUECake(finish);
  }
  void OnTick() override {
    bool isOnTheWay = GameCanvas::Instance()->TransitionScreen()->IsOn();
    if (!isOnTheWay && !Decorator().SceneIsLoaded()) _finish();
  }

  Finisher _finish;
};
REGISTER(StartCakeDecoratorFTUECake)

class StartCakeDecoratorFTUEPopups : public OpenPopupAction<CakeDecoratorEventPopupController> {
  using Popup = CakeDecoratorEventPopupController;

  void OnEnter(const Finisher& finish) override {
    if (Decorator().IsUnlocked() || !Decorator().HasConfig() ||
        Decorator().Config()->UnlockLevelId() < 0)
      return finish();
    OpenPopupAction<Popup>::OnEnter(finish);
  }
  /// Closing must not start a level, because the scene continues.
  void SetUp(Popup& popup) override {
    popup.Init(Decorator().Config()->UnlockLevelId(), false, [] {}, false);
  }
  End EndsWhen() const override { return End::Closed; }
};
REGISTER(StartCakeDecoratorFTUEPopups)

class ShowCakeDecoratorRulesPopup : public OpenPopupAction<CakeDecoratorRulesPopupController> {
  using Popup = CakeDecoratorRulesPopupController;

  void OnEnter(const Finisher& finish) override {
    if (Decorator().Data().Ftue1Completed) return finish();
    OpenPopupAction<Popup>::OnEnter(finish);
  }
  void SetUp(Popup& popup) override { popup.Init({}); }
  End EndsWhen() const override { return End::Closed; }
};
REGISTER(ShowCakeDecoratorRulesPopup)

// The player's progress.

class DetermineCompletedCakeDecoratorLayer : public CheckAction {
  FIELDS(CheckAction, Layer0, Layer1, Layer2)

  const std::string* FindEvent() override {
    switch (Decorator().LayerIndex()) {
      case 0:
        return &Layer0;
      case 1:
        return &Layer1;
      default:
        return &Layer2;
    }
  }

  std::string Layer0, Layer1, Layer2;
};
REGISTER(DetermineCompletedCakeDecoratorLayer)

class WaitForCakeDecoratorLoad : public WaitForEvent<CakeDecoratorLoadEvent> {};
REGISTER(WaitForCakeDecoratorLoad)

class WaitForCakeDecoratingState : public WaitForEvent<CakeDecoratorChangeState> {
  FIELDS(WaitForEvent<CakeDecoratorChangeState>, Value)

  void OnEnter(const Finisher& finish) override {
    auto kitchen = UIManager::Instance()->GetEventHudInstanceComponent<CakeDecoratorEventHud>();
    if (kitchen && kitchen->IsDecorating() == Value) return finish();
    WaitForEvent::OnEnter(finish);
  }
  bool IsWanted(const CakeDecoratorChangeState& state) const override {
    return state.IsDecorating == Value;
  }

  bool Value = false;
};
REGISTER(WaitForCakeDecoratingState)

// Buttons that the player cannot use meanwhile.

class DisableCakeDecoratorCloseButton : public ImmediateAction {
  void Act() override {
    if (auto popup = UIManager::Instance()->GetActivePopup<CakeDecoratorTrackerPopupController>())
      popup->HideCloseButton();
  }
};
REGISTER(DisableCakeDecoratorCloseButton)

class ChangeCloseButtonBehaviourInCakeDecoratorNotEnoughCurrencyPopup : public ImmediateAction {
  void Act() override {
    using Popup = CakeDecoratorNotEnoughAlternativeCurrencyPopupController;
    if (auto popup = UIManager::Instance()->GetActivePopup<Popup>()) popup->SetIsFtue();
  }
};
REGISTER(ChangeCloseButtonBehaviourInCakeDecoratorNotEnoughCurrencyPopup)

class SetCakeDecoratorHUDForFTUE : public ImmediateAction {
  void Act() override {
    auto kitchen = UIManager::Instance()->GetEventHudInstanceComponent<CakeDecoratorEventHud>();
    if (kitchen) kitchen->ChangeVisibilityOfPlayAndBackButtonsForFtue();
  }
};
REGISTER(SetCakeDecoratorHUDForFTUE)

}  // namespace
