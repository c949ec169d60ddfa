#include "Engine/Data/Register.h"
#include "Scripts/App/Startup/StartupEvents.h"
#include "Scripts/Quests/Actions/ActionShapes.h"
#include "Scripts/UI/Framework/AnimatorEvents.h"

// Waits for events of the bus.

namespace {

class WaitForAnimationTriggerEvent : public WaitForEvent<AnimationTriggerEvent> {};
REGISTER(WaitForAnimationTriggerEvent)

class WaitForStartupCompleteEvent : public WaitForEvent<StartupCompleteEvent> {};
REGISTER(WaitForStartupCompleteEvent)

}  // namespace
