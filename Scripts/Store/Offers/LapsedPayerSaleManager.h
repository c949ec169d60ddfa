#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "Scripts/App/Core/ContentKinds.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/App/Core/TimeSpan.h"

struct AuthEvent;
struct IapManagerInitialized;
struct LatePurchaseEvent;
struct StartupCompleteEvent;

/// The offer for players who have not paid for a long while. Two variants take turns: a plain one
/// with a last chance, and a locked one, whose bundles unlock one after another. Its state is in
/// the player's record.
class LapsedPayerSaleManager : public SceneSingleton<LapsedPayerSaleManager> {
  FIELDS(SceneSingleton<LapsedPayerSaleManager>)

 public:
  struct Bundle {
    int SurfacingLevel = 0;
    std::vector<std::string> PriceBundleIds;  ///< a plain offer sells the first
    int Discount = 0;                         ///< in percent
    std::int64_t SaleDurationMs = 0, LastChanceDurationMs = 0;
    /// Least time since `lastMaxSpendUpdateTime` of the record, and since the last offer began.
    std::int64_t TimeForLapseMs = 0;
    bool IsLockedOffer = false;

    RECORD(SurfacingLevel, ABundle(PriceBundleIds), Discount, SaleDurationMs, LastChanceDurationMs,
           TimeForLapseMs, IsLockedOffer)
  };
  /// The remote value "lapsed_payer": variant A, then B.
  struct LapsedPayerConfig {
    std::vector<Bundle> Bundles;
    RECORD(Bundles)
  };

  void SetConfig(const LapsedPayerConfig& config);
  /// Begins or continues the offer, and shows its popup and notice.
  void RunSale();
  /// Also chooses the variant.
  bool IsPlayerEligible();

  static bool BundleExpired(const Bundle& bundle);
  static bool IsLastChanceEnabled(const Bundle& bundle);
  // Times are in milliseconds since 1970.
  static std::int64_t StartTime();
  static std::int64_t EndTime(const Bundle& bundle) { return StartTime() + bundle.SaleDurationMs; }
  static std::int64_t LastChanceEndTime(const Bundle& bundle) {
    return EndTime(bundle) + bundle.LastChanceDurationMs;
  }
  static TimeSpan TimeSinceStart();
  static TimeSpan TimeRemaining(const Bundle& bundle);

  /// Ends the plain offer, because it was bought.
  static void NotePlainPurchase();

  /// Identifies the latest offer in its purchases.
  static std::string OfferId();
  /// The context of the locked offer's purchases in the analytics.
  std::string ContextId() const;
  /// The id of the running locked offer in the analytics.
  static std::string LockedOfferSaleId();

 protected:
  void OnCreated() override;

 private:
  const Bundle& VariantA() const { return lapsedPayerConfig.Bundles[0]; }
  const Bundle& VariantB() const { return lapsedPayerConfig.Bundles[1]; }
  static bool IsEligleForStarterBundle();
  bool CanSell() const;
  void BeginOffer() const;
  void QueuePopup() const;
  Task<> ShowNotice();
  void RunSaleWhenReady();
  void OnLatePurchase(const LatePurchaseEvent& event);
  void OnAuthEvent(const AuthEvent& event);
  void OnProductDataReceived(const IapManagerInitialized& event);
  void OnStartupComplete(const StartupCompleteEvent& event) { RunSaleWhenReady(); }

  LapsedPayerConfig lapsedPayerConfig;
  std::optional<Bundle> BundleVariant;  ///< chosen by the last `IsPlayerEligible`
  Task<> _showingNotice;
};
