#pragma once

#include <string>

#include "Engine/Data/Enum.h"
#include "Scripts/App/Core/Events.h"

// What scripted scenes ask of decorations. Most go to the slots of one name.

/// Shows the look that the player has chosen.
struct CustomPropRefreshEvent : GameEvent {
  std::string PropName;
  bool SetupAnimation = false;
};
/// Shows any look, until the next refresh.
struct CustomPropSetupEvent : GameEvent {
  std::string PropName;
  int configIdx = 0;
  bool SetupAnimation = false;
};
/// Goes to all slots that have a look with this tag.
struct CustomPropTagEvent : GameEvent {
  INNER_ENUM(TagEventType, Setup, Reset, Equip)
  std::string Tag;
  bool SetupAnimation = false;
  TagEventType EventType = TagEventType::Setup;
};
/// Begins or stops to offer a look to the player.
struct EnablePropConfigEvent : GameEvent {
  std::string PropName;
  int Index = 0;
  bool Enable = false;
};
/// Leaves the place empty, if this is the look that the player has chosen.
struct DestroyCustomPropEvent : GameEvent {
  int ConfigIdx = 0;
  std::string PropName;
};
/// Shows a state of a slot that follows the quests.
struct ProgressionPropRefreshEvent : GameEvent {
  std::string PropName;
  int Index = 0;
  bool PlayAnimation = false;
};
/// Plays an animation of one of a slot's models.
struct PropAnimationEvent : GameEvent {
  std::string propName, animationTrigger, animationBool;
  bool setBool = false;
  bool playExit = false;
  int id = 0;  ///< of the model, in the order in which they stand
  bool playIntroVFX = false;
};
/// Releases all loaded models that are not shown.
struct ReleasePropReferenceEvent : GameEvent {};
