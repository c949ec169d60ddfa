#pragma once

#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/LiveEvents/SweetMine/TenLayerLadderEventPopupController.h"

/// Tells players who know the Sweet Mine that it is open again.
class OpenTenLayerPopupCommand : public OpenEventPopupCommand {
 public:
  OpenTenLayerPopupCommand()
      : OpenEventPopupCommand({"OpenTenLayerPopupCommand", CommandType::LIVE_OPS_EVENT_START},
                              EventSequenceType::Ladder,
                              Class::Of<TenLayerLadderEventPopupController>()) {}
};
