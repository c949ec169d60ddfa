#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "Engine/Data/Fields.h"
#include "Scripts/App/Core/ContentKinds.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/App/Core/Singletons.h"

class Graph;
struct AuthEvent;
struct IapManagerInitialized;
struct LatePurchaseEvent;
struct LevelSuccessEvent;
struct MapSceneLoadedEvent;
struct PlayerDataLoadedEvent;
struct RecordTakenOverEvent;
struct ResetPlayerEvent;
struct SessionEvent;

/// The script wants a bundle to be offered.
struct UpdateStarterBundleEvent : GameEvent {
  int BundleIndex = 0;
};

/// Offers for newer players, each for a few days. A script chooses them one after another, and
/// starts again after each won level. This class gives each an end, and shows it when the player
/// may want it.
class StarterBundleV2Manager : public SceneSingleton<StarterBundleV2Manager> {
  FIELDS(SceneSingleton<StarterBundleV2Manager>, _fsm)

 public:
  struct Bundle {
    std::string Title;
    int SurfacingLevel = 0;
    std::string PriceBundleId;  ///< id in the catalogue
    int Discount = 0;           ///< in percent
    std::int64_t LengthOfTimeToShowMs = 0, LastChanceDurationMs = 0;
    std::string DisplayedCharacterName;
    std::string CoinPackIcon;
    int LowCoinSurfacingThreshold = 0;
    std::string NoticeIcon;
    int BundleIndex = 0;  ///< its place in the configuration

    RECORD(Title, SurfacingLevel, ABundle(PriceBundleId), Discount, LengthOfTimeToShowMs,
           LastChanceDurationMs, DisplayedCharacterName, CoinPackIcon, LowCoinSurfacingThreshold,
           NoticeIcon, Unsaved(BundleIndex))
  };
  struct Config {
    std::vector<Bundle> Bundles;
    RECORD(Bundles)
  };
  using Action = std::function<void()>;

  static bool IsFeatureOn();
  void Init();
  void SetConfig(Config config);
  /// Forgets the offers until the script chooses them again.
  void Reset();

  /// The cheapest open bundle. Null if there is none.
  const Bundle* TryGetSurfacableBundle() const;
  /// Queues the popup of the cheapest open bundle. `onSurface` is called when it has opened.
  void SurfaceStarterBundle(const Action& onSurface = {});

  bool HasPurchasedBundle(int index) const;
  bool BundleExpired(const Bundle& bundle) const;
  bool BundleExpired(int index) const;
  /// True for a while after the end, unless the player has declined.
  bool IsLastChanceEnabled(const Bundle& bundle) const;
  bool IsLastChanceEnabled(int index) const;
  /// Whether the bundle can be bought, in its time or its last chance.
  bool IsOpen(const Bundle& bundle) const;
  void DeclineLastChance(const Bundle& bundle);
  /// Called by the seller. The goods are already in the record.
  void StorePurchaseSucceeded(Bundle bundle);

  std::map<int, Bundle> CurrentlyDisplayedBundles;            ///< by their index
  std::map<std::string, std::int64_t> BundleDisplayEndTimes;  ///< by `PriceBundleId`

 private:
  void LoadEndTimes();
  void OnAuthEvent(const AuthEvent& event);
  void OnRecordTakenOver(const RecordTakenOverEvent&) { StartAnew(); }
  void StartAnew();
  void OnPlayerReset(const ResetPlayerEvent&) { Reset(); }
  void StarterBundleAdded(const UpdateStarterBundleEvent& event);
  bool AddBundle(const Bundle& bundle);
  void OnLevelComplete(const LevelSuccessEvent& event);
  void OnMapSceneLoadedEvent(const MapSceneLoadedEvent& event);
  void OnLatePurchase(const LatePurchaseEvent& event);
  void PurchaseExtraMoves(const SessionEvent& event);
  void OnPlayerDataLoaded(const PlayerDataLoadedEvent& event) { StartScriptWhenReady(); }
  void OnProductDataReceived(const IapManagerInitialized& event) { StartScriptWhenReady(); }
  void StartScriptWhenReady();
  void RestartScript();
  const Bundle* Configured(int index) const;

  Ref<Graph> _fsm;
  Config starterBundleConfig;
};

namespace StarterBundleExtensions {

/// In milliseconds; 0 once the offer is over.
std::int64_t GetTimeRemaining(const StarterBundleV2Manager::Bundle& bundle);
/// Whether the bundle has all that is needed to show it.
bool IsValid(const StarterBundleV2Manager::Bundle& bundle);

}  // namespace StarterBundleExtensions
