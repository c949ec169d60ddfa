#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Engine/Data/Fields.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Data/Record/PlayerCakeDecoratorData.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/Data/Record/PlayerLedger.h"
#include "Scripts/Data/Record/SalesProgressData.h"

/// The player's record: all that the device and the back end save about a player. Members are
/// stored under their names, and whole numbers in their declared width. Times are milliseconds
/// since 1970 on the server's clock, 0 if not set.
///
/// Loads and replies replace the record: call `PlayerRecord()` for each use.
struct PlayerData {
  // Profile
  std::string playerName;
  int playerRank = -1;
  int playerIcon = -1;
  std::optional<std::string> playerIconId;
  int maxSpend = 0;  ///< the highest price paid, in cents; drops over time
  std::int64_t InstallTime = 0;
  std::optional<std::string> FacebookId;
  std::optional<std::string> AppleId;
  std::int64_t lastMaxSpendUpdateTime = 0;
  std::optional<std::string> playerLanguage;

  // Lives
  int maxLives = Constants::MAX_LIVES;
  int bonusMaxLives = 0;  ///< on top of `maxLives`, from the season pass
  int currentLives = Constants::MAX_LIVES;
  int boosterLives = 0;
  std::int64_t nextLifeMs = 0;
  std::int64_t unlimitedLivesMs = 0;                        ///< when unlimited lives end
  std::map<std::string, std::int64_t> unlimitedBoostersMs;  ///< when each unlimited booster ends

  // Progress
  int maxLevelId = 0;
  int maxRegionId = 0;
  std::vector<std::string> completedQuests;
  std::vector<std::string> completedFtues;
  int CurrentLevelAttempts = 0;

  // Items
  std::map<std::string, int> inventory;
  std::map<std::string, int> equippedItems;
  std::vector<std::string> oneTimeBundles;

  // Events
  std::map<std::string, PlayerEventData> activeEvents;
  PlayerCakeDecoratorData CakeDecoratorData;
  std::int64_t PremiumBakingPassExpirationTimeMs = 0;
  int LevelsCompletedForSeasonPassLevel = 0;

  // Sales and offers
  std::map<std::string, SalesProgressData> ActiveSales;
  std::vector<int> PurchasedStarterBundles;
  std::vector<std::string> PuzzleSaleCampaignIds;
  std::int64_t timeOfLastLapsedPayerSale = 0;
  std::int64_t timeOfLapsedPayerSalePurchase = 0;
  bool lapsedPayerSaleVariant = false;
  int lapsedPayerLockedOfferUnlockedIndex = 0;
  std::string activeSubscriptionProduct;  ///< empty without a subscription

  // Team
  std::int64_t LastTeamLivesRequestsSent = 0;
  std::int64_t NextTeamResurfacingTime = 0;
  std::optional<std::string> PlayerInviteCode;
  std::optional<std::string> TeamInviteeCode;
  bool AutoJoinTeamAttempted = false;

  // Offer by text message
  bool CrmTextPopupWasPopupShownOnce = false;
  bool CrmRewardNotClaimed = false;

  // Variants
  std::optional<std::string> EnergyEconomyVariant;
  std::optional<std::map<int, std::string>> RegionContentVariant;

  PlayerLedger Ledger;

  /// Whole days; -1 if the install time is unknown or in the future.
  int DaysSinceInstall() const;
  /// Also notes when a level has taken many attempts: it is then made easier.
  void SetCurrentLevelAttempt(int attempt);
  /// For the log.
  std::string ToString() const;
  bool operator==(const PlayerData&) const = default;

  RECORD(playerName, playerRank, playerIcon, playerIconId, maxSpend, InstallTime, FacebookId,
         AppleId, lastMaxSpendUpdateTime, playerLanguage, maxLives, bonusMaxLives, currentLives,
         boosterLives, nextLifeMs, unlimitedLivesMs, unlimitedBoostersMs, maxLevelId, maxRegionId,
         completedQuests, completedFtues, CurrentLevelAttempts,
         Named(inventory, "inventory").Old("PlayerInventory"), equippedItems,
         Named(oneTimeBundles, "oneTimeBundles").Old("AppliedOneTimeBundles"), activeEvents,
         CakeDecoratorData, PremiumBakingPassExpirationTimeMs, LevelsCompletedForSeasonPassLevel,
         ActiveSales, PurchasedStarterBundles, PuzzleSaleCampaignIds, timeOfLastLapsedPayerSale,
         timeOfLapsedPayerSalePurchase, lapsedPayerSaleVariant, lapsedPayerLockedOfferUnlockedIndex,
         activeSubscriptionProduct, LastTeamLivesRequestsSent, NextTeamResurfacingTime,
         PlayerInviteCode, TeamInviteeCode, AutoJoinTeamAttempted, CrmTextPopupWasPopupShownOnce,
         CrmRewardNotClaimed, EnergyEconomyVariant, RegionContentVariant, Ledger)
};

/// The record of another account, as the back end returns it.
struct PlayerCloudData : PlayerData {
  std::int64_t lastLoginTime = 0;
  std::int64_t lastSeen = 0;

  RECORD_OF(PlayerData, lastLoginTime, lastSeen)
};

/// What only the running session needs; never saved.
struct PlayerSessionData {
  // The quest completed just now, for the list's animation.
  std::string JustCompletedQuestId;
  int JustCompletedQuestIdx = -1;
  bool ChapterEndQuestJustCompleted = false;
  std::vector<std::string> NewlyUnlockedQuests;

  // Badges of the map's buttons.
  bool HasNewQuests = false;
  bool HasNewMail = false;
  bool HasNewTeamMessage = false;

  int LastPlayerScore = 0;  ///< as last shown in the team derby
};
