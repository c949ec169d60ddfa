#pragma once

#include "Scripts/App/Core/Singletons.h"

/// Offers for players who have not bought anything yet.
class StarterBundleV2Manager : public SceneSingleton<StarterBundleV2Manager> {
  FIELDS(SceneSingleton<StarterBundleV2Manager>)

 public:
  void Init() {}
  void Reset() {}
};
