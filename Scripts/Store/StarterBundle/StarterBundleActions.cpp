#include "Engine/Data/Register.h"
#include "Scripts/Quests/Actions/ActionShapes.h"
#include "Scripts/Store/StarterBundle/StarterBundleV2Manager.h"

// Actions of the script that chooses starter bundles.

namespace {

class TryDisplayStarterBundle : public ImmediateAction {
  FIELDS(ImmediateAction, BundleIndex)

  void Act() override { Events::Raise(UpdateStarterBundleEvent{.BundleIndex = BundleIndex}); }

  int BundleIndex = 0;
};
REGISTER(TryDisplayStarterBundle)

/// Only ever sets the variables. The graph clears them before it asks again.
class UpdateStarterBundleStatus : public ImmediateAction {
  FIELDS(ImmediateAction, BundleIndex, Purchased, FinishedDisplaying)

  void Act() override {
    Ref<StarterBundleV2Manager> offers = StarterBundleV2Manager::Instance();
    bool isPurchased = offers->HasPurchasedBundle(BundleIndex);
    if (isPurchased || offers->BundleExpired(BundleIndex)) Store(FinishedDisplaying, true);
    if (isPurchased) Store(Purchased, true);
  }

  int BundleIndex = 0;
  bool Purchased = false, FinishedDisplaying = false;
};
REGISTER(UpdateStarterBundleStatus)

}  // namespace
