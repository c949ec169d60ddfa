#pragma once

#include <string>

#include "Scripts/UI/InteractableUIElement.h"

class BoosterSetWidget;
class ObjectiveItemComponent;

/// The level's head-up display: moves, objectives, boosters, the pause button and the mascot.
class BoardHUD : public InteractableUIElement {
  FIELDS(InteractableUIElement)

 public:
  INNER_ENUM(JoyState, None, Random, Intro, Outro, Refill, Concern, Win)

  /// Ends when everything of the running session is shown.
  Task<> InitUI();
  void CleanUpUI();

  /// Every count that is shown is that of the session.
  bool IsHUDSynced() const;
  Ref<ObjectiveItemComponent> GetObjectiveItem(const std::string& id) const;
  void PlayObjectiveItemFX(const Ref<ObjectiveItemComponent>& item,
                           const std::string& effectName = "");

  void StartJoyHUDState(JoyState state);
  void ShowTwoBlocksFTUE();
  void ClearTutorial();
  Ref<BoosterSetWidget> BoosterSet() const;

  // Places in the world, for what flies to or from them.
  Vector3 GetBoosterWidgetPosition() const;
  Vector3 GetQuitButtonPosition() const;
  Vector3 GetMovesHUDPosition() const;
};
