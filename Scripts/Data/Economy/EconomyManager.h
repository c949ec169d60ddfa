#pragma once

#include <functional>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "Scripts/App/Core/Events.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Data/Economy/StoreItem.h"

class SalesManager;

/// The catalogue has been loaded or reloaded.
struct EconomyDataLoadedEvent : GameEvent {};

/// The catalogue of all bundles, and purchases paid with items of the inventory. Purchases happen
/// on the device; the next sync reports them to the back end.
///
/// A bundle that a lookup returns is valid until the catalogue changes: keep its id or a copy.
class EconomyManager : public SingletonObject<EconomyManager> {
 public:
  using Action = std::function<void()>;

  EconomyManager();
  ~EconomyManager() override;

  /// Rebuilds the catalogue and applies the overrides.
  void LoadEconomyData(const std::vector<StoreItem>& bundles,
                       const std::function<void(bool)>& onComplete = {});
  bool IsLoaded() const { return !_gameBundles.empty(); }
  /// Adds a JSON list of `StoreItemOverride`s. Throws if the text is not JSON.
  void SetEconomyOverride(const std::string& json);
  /// Changes already made stay until the next load.
  void ClearEconomyOverrides() { _economyOverrides.clear(); }
  ::SalesManager& SalesManager() { return *_salesManager; }

  bool BundleExists(const std::string& bundleId) const { return Find(bundleId) != nullptr; }
  /// Logs an unknown id and returns null.
  const StoreItem* GetBundleInfo(const std::string& bundleId) const;
  const StoreItem* FindIapBundleInfo(const std::string& productId) const;
  bool IapBundleExists(const std::string& bundleId) const;
  bool IsOneTimeBundleOwned(const std::string& bundleId) const;
  std::vector<StoreItem> GetBundles(ItemTag tag) const;
  std::vector<StoreItem> GetDisplayableIAPBundles() const;
  /// The profile pictures that a region unlocks, if any.
  const StoreItem* GetProfileBundle(int zoneId) const;
  /// -1 if no region that the player has reached unlocks the picture.
  int GetProfileUnlockRegion(const std::string& picId) const;
  /// Whether any bundle costs or gives the item. Logs an error if none does.
  bool ItemExists(const std::string& itemId) const;
  /// Like `ItemExists`, but logs nothing.
  bool KnowsItem(const std::string& itemId) const { return _inventoryItems.contains(itemId); }

  bool CanAffordBundle(const std::string& bundleId) const;
  bool CanAffordBundle(const StoreItem* bundle) const;
  /// Takes the cost and gives the reward. Tells the player if it refuses.
  void PurchaseBundle(const std::string& bundleId, const Action& onPurchaseSuccess = {},
                      const Action& onPurchaseFail = {}, bool requireNetworkConnection = true,
                      bool raiseInventoryUpdatedEvent = true);
  void ConsumeItem(const std::string& itemId, int quantity, const Action& onConsumptionSuccess = {},
                   const Action& onConsumptionFail = {});

 private:
  const StoreItem* Find(const std::string& bundleId) const;
  void Add(const StoreItem& bundle);
  void Store(const StoreItem& bundle);
  void ApplyOverrides();
  bool MayPurchase(const std::string& bundleId, bool requireNetworkConnection) const;

  std::vector<StoreItem> _gameBundles;  // in the catalogue's order
  std::map<std::string, std::size_t> _placesById;
  std::set<std::string> _inventoryItems;
  std::vector<StoreItemOverride> _economyOverrides;
  Owner<::SalesManager> _salesManager;
};
