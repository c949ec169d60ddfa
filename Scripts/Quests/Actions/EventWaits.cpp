#include "Engine/Data/Register.h"
#include "Scripts/App/Startup/StartupEvents.h"
#include "Scripts/Map/Characters/CharacterMover.h"
#include "Scripts/Map/Decorations/Selection/ItemSelectEvents.h"
#include "Scripts/Map/Decorations/Selection/ItemSelectPopupController.h"
#include "Scripts/Quests/Actions/ActionShapes.h"
#include "Scripts/UI/Framework/AnimatorEvents.h"

// Waits for events of the bus.

namespace {

class WaitForAnimationTriggerEvent : public WaitForEvent<AnimationTriggerEvent> {};
REGISTER(WaitForAnimationTriggerEvent)

class WaitForItemSelectedEvent : public WaitOnPopup<ItemSelectedEvent, ItemSelectPopupController> {
};
REGISTER(WaitForItemSelectedEvent)

class WaitForStartupCompleteEvent : public WaitForEvent<StartupCompleteEvent> {};
REGISTER(WaitForStartupCompleteEvent)

class WaitForCharacterAnimationEvent : public WaitForEvent<CharacterAnimationEvent> {
  FIELDS(WaitForEvent<CharacterAnimationEvent>, animationName)

  bool IsWanted(const CharacterAnimationEvent& event) const override {
    return animationName.empty() || event.animationName == animationName;
  }

  std::string animationName;
};
REGISTER(WaitForCharacterAnimationEvent)

class WaitForCharacterArrivedEvent : public WaitForEvent<CharacterArrivedEvent> {
  FIELDS(WaitForEvent<CharacterArrivedEvent>, _character)

  bool IsWanted(const CharacterArrivedEvent& event) const override {
    return event.characterObject == _character;
  }

  Ref<SceneObject> _character;
};
REGISTER(WaitForCharacterArrivedEvent)

}  // namespace
