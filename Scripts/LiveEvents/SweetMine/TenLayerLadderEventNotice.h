#pragma once

#include "Scripts/LiveEvents/Ladders/BaseLadderEventNotice.h"

/// The way to the sweet mine.
class TenLayerLadderEventNotice : public BaseLadderEventNotice {
  FIELDS(BaseLadderEventNotice)

 public:
  Ref<ILadderEventManager> Manager() const override;
  void UpdateHudIcon() override;

 protected:
  void EnableLadderEventSector() override;
};
