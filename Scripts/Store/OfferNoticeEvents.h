#pragma once

#include <string>

#include "Scripts/Store/Offers/LapsedPayerSaleManager.h"
#include "Scripts/Store/StarterBundle/StarterBundleV2Manager.h"
#include "Scripts/UI/Notices/NoticesController.h"

// These events add an offer's notice to the edge of the map, or remove it.

struct NoticesController::LapsedPayerHUDEvent : GameEvent {
  bool Enable = false;
  LapsedPayerSaleManager::Bundle Bundle;
};

struct NoticesController::StarterBundleV2HUDEvent : GameEvent {
  bool Enable = false;
  std::string BundleId;
  StarterBundleV2Manager::Bundle Bundle;
};
