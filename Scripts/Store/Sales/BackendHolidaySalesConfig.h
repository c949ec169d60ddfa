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
/// 1970. What it answers it looks up at each call: the clock, the player's record, the catalogue.
struct BackendHolidaySalesConfig {
  using Texts = std::vector<std::string>;

  std::string Id;
  std::string Type;           ///< the key of its theme, in letters of any case
  std::string HeaderTextKey;  ///< in place of the theme's title

  // Who may buy, and when it shows itself.
  std::string UnlockQuestId;
  int MinClientVersion = 0;
  int MinimumSurfacingLevel = 0;
  std::string MinimumSurfacingQuest;
  bool NoLivesSurfacingDisabled = false;
  bool RemoveNoticeOnComplete = false;
  std::map<std::string, std::string> NotificationKeys;

  std::int64_t StartTime = 0, EndTime = 0;
  std::int64_t TimeForLastChance = 0;  ///< after the end; 0 for none

  // What is on offer: a bundle for each slot, chosen by `SaleType`.
  Texts AvailableBundles;
  Texts PossibleBundles;
  Texts FreeAdditionalBundles;  ///< given with the bundle of the same slot
  std::string FinalBonusBundle;
  std::string SaleType;
  bool FreeSlotDisabled = false;  ///< else the first slot has the first available bundle
  bool ShowGreenButtonVariant = false;

  std::int64_t LastChanceEndTime() const { return EndTime + TimeForLastChance; }
  /// Until when it runs for this player, as far as that is known now.
  std::int64_t RunsUntil() const { return IsLastChanceEnabled() ? LastChanceEndTime() : EndTime; }
  bool IsMinVersionMeet() const;
  bool IsStarted() const;
  bool IsExpired() const;
  bool IsRunning() const;
  /// Only for a player who has seen the sale and has not declined.
  bool IsLastChanceEnabled() const;

  bool IsPlayerEligible() const;
  /// Nothing is left for him: he has bought it all, or the one bundle is about a decoration that
  /// the village has from an earlier sale.
  bool IsSalesCompletedByPlayer() const;
  /// The village has what comes free with the bundle of that slot.
  bool OwnsDecorationOf(std::size_t slot) const;
  /// And shows it, not another look.
  bool ShowsDecorationOf(std::size_t slot) const;
  /// None without a record. It is good until the player's record next changes.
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
