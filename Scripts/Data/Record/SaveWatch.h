#pragma once

#include "Engine/Data/Fields.h"
#include "Engine/Time/Timers.h"
#include "Scripts/App/Core/Events.h"

/// The player's record could not be written: the disk is full, or the folder read-only.
struct SaveFailedEvent : GameEvent {};

/// Retries a failed save after a while, and tells the player once per start.
class SaveWatch : public Component {
  FIELDS(Component)

 protected:
  void OnCreated() override;

 private:
  void OnSaveFailed(const SaveFailedEvent& event);
  Task<> TellPlayer();

  Timer _nextTry;
  bool _hasTold = false;
};
