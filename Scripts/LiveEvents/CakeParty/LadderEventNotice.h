#pragma once

#include "Scripts/LiveEvents/Ladders/BaseLadderEventNotice.h"

/// The notice that leads to the Cake Party. Shows the event's cake once that has been downloaded.
class LadderEventNotice : public BaseLadderEventNotice {
  FIELDS(BaseLadderEventNotice)

 public:
  Ref<ILadderEventManager> Manager() const override;
  void UpdateHudIcon() override;

 protected:
  void EnableLadderEventSector() override;

 private:
  bool _loaded = false;  // shows the event's cake
};
