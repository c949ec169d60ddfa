#pragma once

#include "Scripts/LiveEvents/Ladders/BaseLadderEventNotice.h"

/// The notice that leads to the Sweet Mine.
class TenLayerLadderEventNotice : public BaseLadderEventNotice {
  FIELDS(BaseLadderEventNotice)

 public:
  Ref<ILadderEventManager> Manager() const override;
  void UpdateHudIcon() override;

 protected:
  void EnableLadderEventSector() override;
};
