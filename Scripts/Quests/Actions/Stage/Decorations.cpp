#include "Engine/Data/Register.h"
#include "Engine/Input/Touch.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Decorations/DecorationEvents.h"
#include "Scripts/Map/Decorations/Selection/ItemSelectTimer.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Quests/Actions/ActionShapes.h"
#include "Scripts/UI/Scrim/ScrimController.h"

// Looks of the map's decorations.

namespace {

class EquipCustomProp : public GraphAction {
  FIELDS(GraphAction, itemName, selectedItemConfig, SetupAnimation)

  void OnEnter(const Finisher& finish) override {
    ThePlayer().RequestEquipProp(
        itemName, selectedItemConfig,
        [event = CustomPropRefreshEvent{{}, itemName, SetupAnimation}, finish] {
          Events::Raise(event);
          finish();
        },
        finish);
  }

  std::string itemName;
  int selectedItemConfig = 0;
  bool SetupAnimation = false;
};
REGISTER(EquipCustomProp)

class PreviewPropConfiguration : public ImmediateAction {
  FIELDS(ImmediateAction, propName, configIdx, setupAnimation, resetOnExit)

  void Act() override {
    Events::Raise(CustomPropSetupEvent{{}, propName, configIdx, setupAnimation});
  }
  void OnExit() override {
    if (resetOnExit) Events::Raise(CustomPropRefreshEvent{{}, propName, false});
  }

  std::string propName;
  int configIdx = 0;
  bool setupAnimation = false;
  bool resetOnExit = true;
};
REGISTER(PreviewPropConfiguration)

class EnablePropConfig : public ImmediateAction {
  FIELDS(ImmediateAction, questItem, itemConfigToModify, enable, ResetOnExit)

  void Act() override { Tell(enable); }
  void OnExit() override {
    if (ResetOnExit) Tell(!enable);
  }

  void Tell(bool isOffered) const {
    if (!questItem.empty())
      Events::Raise(EnablePropConfigEvent{{}, questItem, itemConfigToModify, isOffered});
  }

  std::string questItem;
  int itemConfigToModify = 0;
  bool enable = false, ResetOnExit = false;
};
REGISTER(EnablePropConfig)

class DestroyCustomProp : public ImmediateAction {
  FIELDS(ImmediateAction, itemName, itemIndex)

  void Act() override {
    Events::Raise(DestroyCustomPropEvent{.ConfigIdx = itemIndex, .PropName = itemName});
  }

  std::string itemName;
  int itemIndex = 0;
};
REGISTER(DestroyCustomProp)

class SendCustomPropTagSetupEvent : public ImmediateAction {
  FIELDS(ImmediateAction, customPropTag, playAnimation, eventType)

  void Act() override {
    Events::Raise(CustomPropTagEvent{{}, customPropTag, playAnimation, eventType});
  }

  std::string customPropTag;
  bool playAnimation = false;
  CustomPropTagEvent::TagEventType eventType = CustomPropTagEvent::TagEventType::Setup;
};
REGISTER(SendCustomPropTagSetupEvent)

class SendPropAnimationEvent : public ImmediateAction {
  FIELDS(ImmediateAction, propName, animationTrigger, animationBool, setAnimationBool, id, playExit,
         setupMainEffect)

  void Act() override {
    Events::Raise(PropAnimationEvent{.propName = propName,
                                     .animationTrigger = animationTrigger,
                                     .animationBool = animationBool,
                                     .setBool = setAnimationBool,
                                     .playExit = playExit,
                                     .id = id,
                                     .playIntroVFX = setupMainEffect});
  }

  std::string propName, animationTrigger, animationBool;
  bool setAnimationBool = false, playExit = false, setupMainEffect = false;
  int id = 0;
};
REGISTER(SendPropAnimationEvent)

/// Ends when the player has held a finger still until the ring is full.
class AddItemSelectTimer : public GraphAction {
  FIELDS(GraphAction, useScrim, cancelEvent, holdMovementThreshold)

 public:
  void OnEnter(const Finisher& finish) override {
    UIManager::Instance()->AddComponent<ItemSelectTimer>(
        UIManager::Instance()->MapHUD()->Object(),
        [self = Ref(this), finish](Ref<ItemSelectTimer> timer) {
          if (timer && self)
            self->Begin(timer, finish);
          else if (timer)
            UIManager::Instance()->ReleaseComponent(timer->Object());
          else
            finish();
        });
  }

  void OnTick() override {
    const auto& fingers = Input::Fingers();
    if (fingers.empty() || std::ranges::any_of(fingers, &Finger::left)) return Send(cancelEvent);
    if (_moved.Length() <= holdMovementThreshold) _moved += fingers.front().ScaledMoved();
    if (_moved.Length() >= holdMovementThreshold) Send(cancelEvent);
  }

  void OnExit() override { Events::Raise(ItemSelectTimerEvent{.enabled = false}); }

 private:
  void Begin(const Ref<ItemSelectTimer>& timer, const Finisher& finish) const {
    if (!Input::Fingers().empty()) timer->Init(Input::Fingers().front().point, finish);
    if (useScrim) ScrimController::Instance()->AddSceneObjectToActiveScrimLayer(timer->Object());
  }

  bool useScrim = false;
  std::string cancelEvent;
  float holdMovementThreshold = 0;
  Vector2 _moved;
};
REGISTER(AddItemSelectTimer)

}  // namespace
