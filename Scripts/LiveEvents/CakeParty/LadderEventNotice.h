#pragma once

#include "Scripts/LiveEvents/Ladders/BaseLadderEventNotice.h"

/// The way to the feast. It shows the cake that grows there once that has been downloaded.
class LadderEventNotice : public BaseLadderEventNotice {
  FIELDS(BaseLadderEventNotice)

 public:
  Ref<ILadderEventManager> Manager() const override;
  void UpdateHudIcon() override;

 protected:
  void EnableLadderEventSector() override;

 private:
  bool _loaded = false;  // its cake
};
