#pragma once

#include <cstddef>
#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "Engine/Data/Fields.h"
#include "Scripts/App/Core/ContentKinds.h"

struct SalesProgressData;

/// One timed sale, as the remote value "holiday_sales" describes it. Times are milliseconds since
/// 1970. Each call looks up the clock, the player's record and the catalogue.
struct BackendHolidaySalesConfig {
  using Texts = std::vector<std::string>;

  std::string Id;
  std::string Type;           ///< the key of its theme, in letters of any case
  std::string HeaderTextKey;  ///< replaces the theme's title, if given

  // Who may buy, and when the sale is shown.
  std::string UnlockQuestId;
  int MinClientVersion = 0;
  int MinimumSurfacingLevel = 0;
  std::string MinimumSurfacingQuest;
  bool NoLivesSurfacingDisabled = false;
  bool RemoveNoticeOnComplete = false;
  std::map<std::string, std::string> NotificationKeys;

  std::int64_t StartTime = 0, EndTime = 0;
  std::int64_t TimeForLastChance = 0;  ///< after the end; 0 for no last chance

  // What is on offer: a bundle for each slot, chosen by `SaleType`.
  Texts AvailableBundles;
  Texts PossibleBundles;
  Texts FreeAdditionalBundles;  ///< given with the bundle of the same slot
  std::string FinalBonusBundle;
  std::string SaleType;
  bool FreeSlotDisabled = false;  ///< if false, the first slot has the first available bundle
  bool ShowGreenButtonVariant = false;

  std::int64_t LastChanceEndTime() const { return EndTime + TimeForLastChance; }
  /// The sale's end for this player, as far as it is known now.
  std::int64_t RunsUntil() const { return IsLastChanceEnabled() ? LastChanceEndTime() : EndTime; }
  bool IsMinVersionMeet() const;
  bool IsStarted() const;
  bool IsExpired() const;
  bool IsRunning() const;
  /// Only if the player has seen the sale and has not declined.
  bool IsLastChanceEnabled() const;

  bool IsPlayerEligible() const;
  /// Whether nothing is left to buy: everything is bought, or the only bundle is about a decoration
  /// that the village has from an earlier sale.
  bool IsSalesCompletedByPlayer() const;
  /// Whether the village has the decoration that comes free with the slot's bundle.
  bool OwnsDecorationOf(std::size_t slot) const;
  /// Whether the village shows the slot's decoration, not another look.
  bool ShowsDecorationOf(std::size_t slot) const;
  /// Null before the player gets the sale. Valid until the record next changes.
  const SalesProgressData* Progress() const;

  bool AllBundlesExists() const;
  bool IAPStoreProductsFetched() const;

  RECORD(Id, Naming(Type, "sale"), AText(HeaderTextKey), UnlockQuestId, MinClientVersion,
         MinimumSurfacingLevel, MinimumSurfacingQuest, NoLivesSurfacingDisabled,
         RemoveNoticeOnComplete, AText(NotificationKeys), StartTime, EndTime, TimeForLastChance,
         ABundle(AvailableBundles), ABundle(PossibleBundles), ABundle(FreeAdditionalBundles),
         ABundle(FinalBonusBundle), SaleType, FreeSlotDisabled, ShowGreenButtonVariant)

 private:
  Texts BundlesOnOffer() const;
};
