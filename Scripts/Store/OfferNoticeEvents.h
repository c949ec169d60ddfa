#pragma once

#include <string>

#include "Scripts/Store/Offers/LapsedPayerSaleManager.h"
#include "Scripts/Store/StarterBundle/StarterBundleV2Manager.h"
#include "Scripts/UI/Notices/NoticesController.h"

// What brings an offer to the edge of the map, or takes it from there.

struct NoticesController::LapsedPayerHUDEvent : GameEvent {
  bool Enable = false;
  LapsedPayerSaleManager::Bundle Bundle;
};

struct NoticesController::StarterBundleV2HUDEvent : GameEvent {
  bool Enable = false;
  std::string BundleId;
  StarterBundleV2Manager::Bundle Bundle;
};
