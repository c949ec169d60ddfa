#include "Engine/Data/Register.h"
#include "Engine/Input/Touch.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Quests/Actions/ActionShapes.h"
#include "Scripts/Quests/TaskManager/TaskManagerPopupController.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"

// Branches on the game's state, and stores values of it in graphs' variables.

namespace {

class CheckForPopups : public ImmediateAction {
  FIELDS(ImmediateAction, onPopupEvent, controllerType)

 public:
  INNER_ENUM(PopupControllerType, Any, TaskPanel)

 private:
  void Act() override {
    Ref<UIManager> ui = UIManager::Instance();
    bool isOpen = controllerType == PopupControllerType::Any
                      ? ui->PopupCount() > 0
                      : ui->IsPopupActive<TaskManagerPopupController>();
    if (isOpen) Send(onPopupEvent);
  }

  std::string onPopupEvent;
  PopupControllerType controllerType = PopupControllerType::Any;
};
REGISTER(CheckForPopups)

/// Features that graphs choose by these names. Other values leave `Feature` as it is.
ENUM(FSMFeatureGates, LEAGUE_NEW_FTUE = 1, FORCE_ENROLL_IN_TEAM)

class CheckFeatureAvailability : public ImmediateAction {
  FIELDS(ImmediateAction, fsmFeatureGate, Feature, FeatureDisabledEvent, FeatureEnabledEvent)

  void Act() override {
    if (fsmFeatureGate == FSMFeatureGates::LEAGUE_NEW_FTUE)
      Feature = FeatureGates::FeatureType::LEAGUE_NEW_FTUE;
    if (fsmFeatureGate == FSMFeatureGates::FORCE_ENROLL_IN_TEAM)
      Feature = FeatureGates::FeatureType::FORCE_ENROLL_IN_TEAM;
    bool isDisabled = GameManager::Exists() && !IsFeatureOn(Feature);
    Send(isDisabled ? FeatureDisabledEvent : FeatureEnabledEvent);
  }

  FSMFeatureGates fsmFeatureGate{};
  FeatureGates::FeatureType Feature{};
  std::string FeatureDisabledEvent, FeatureEnabledEvent;
};
REGISTER(CheckFeatureAvailability)

class MetaGameModeEnumHasFlag : public ImmediateAction {
  FIELDS(ImmediateAction, Enum, Flag, Named(_event, "Send"))

  void Act() override {
    if ((static_cast<int>(Enum) & static_cast<int>(Flag)) == static_cast<int>(Flag)) Send(_event);
  }

  MetaGameMode Enum{}, Flag{};
  std::string _event;
};
REGISTER(MetaGameModeEnumHasFlag)

class HasEnoughCurrencyToCompleteNextLayer : public CheckAction {
  FIELDS(CheckAction, EnoughCurrency, NotEnoughCurrency)

  const std::string* FindEvent() override {
    const auto& cakes = CakeDecoratorEventManager::Instance();
    return cakes.AltCurrencyCount() >= cakes.CurrentLayerCost() ? &EnoughCurrency
                                                                : &NotEnoughCurrency;
  }

  std::string EnoughCurrency, NotEnoughCurrency;
};
REGISTER(HasEnoughCurrencyToCompleteNextLayer)

// Values.

/// Seconds since the first finger landed; 0 without one.
class GetFingerAge : public GraphAction {
  FIELDS(GraphAction, fingerAge, everyFrame)

  void OnEnter(const Finisher& finish) override {
    OnTick();
    if (!everyFrame) finish();
  }
  void OnTick() override {
    const auto& fingers = Input::Fingers();
    Store(fingerAge, fingers.empty() ? 0 : static_cast<float>(fingers.front().age));
  }

  float fingerAge = 0;
  bool everyFrame = false;
};
REGISTER(GetFingerAge)

class GetInventoryItemAmount : public ImmediateAction {
  FIELDS(ImmediateAction, ItemName, ItemAmount)

  void Act() override { Store(ItemAmount, ThePlayer().GetItemBalance(ItemName)); }

  std::string ItemName;
  int ItemAmount = 0;
};
REGISTER(GetInventoryItemAmount)

class GetMetaGameMode : public ImmediateAction {
  FIELDS(ImmediateAction, Named(_mode, "MetaGameMode"))

  void Act() override { Store(_mode, GameManager::Instance()->CurrentMetaGameMode()); }

  MetaGameMode _mode{};
};
REGISTER(GetMetaGameMode)

}  // namespace
