#pragma once

#include "Engine/Data/Fields.h"
#include "Engine/Time/Timers.h"
#include "Scripts/App/Core/Events.h"

/// The player's record could not be written: the folder is full, or may only be read.
struct SaveFailedEvent : GameEvent {};

/// Tries a failed save again after a while, and tells the player once a start.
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
