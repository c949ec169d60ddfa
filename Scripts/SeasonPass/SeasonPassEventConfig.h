#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "Scripts/App/Core/ContentKinds.h"
#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/LiveEvents/Framework/BaseEventConfig.h"

/// One season of the season pass: how badges are earned, and the levels that they unlock, each with
/// a free and a premium prize.
struct SeasonPassEventConfig : BaseEventConfig {
  INNER_ENUM(PrizeType, Generic, Mystery, Box, PremiumUnlock, Chase)
  INNER_ENUM(SeasonPassTheme, Default, Valentines, StPatricks, Easter, Spring, Beach, Rainbow,
             Summer, Camping, Retro, Storybook, Spooky, Sweater, School, Halloween, Fall, Winter,
             NewYear, Gingerbread, Baking2022, Valentines2022, StPatricks2022, Easter2022,
             Spring2022, Beach2022, Camping2022, Retro2022, Storybook2022, Spooky2022, Sweater2022,
             Gingerbread2022, Baking2023, Valentines2023, StPatricks2023, Easter2023, Spring2023,
             Beach2023, Camping2023, Retro2023, Storybook2023, Spooky2023, Sweater2023,
             Gingerbread2023, Baking2024)

  /// A time in which each win pays a multiple of its badges.
  struct DoubleBadgeEvent {
    std::string Id;
    std::int64_t StartTimeUtc = 0, EndTimeUtc = 0;
    int BadgeMultiplier = 0;

    bool IsStarted() const;
    /// False in the very millisecond of the end.
    bool IsExpired() const;
    bool IsRunning() const { return IsStarted() && !IsExpired(); }

    RECORD(Id, StartTimeUtc, EndTimeUtc, BadgeMultiplier)
  };
  /// The badges for a won level.
  struct LevelBadgeInfo {
    int HardLevelFirstAttempt = 0, HardLevel = 0, LevelFirstAttempt = 0, Level = 0;
    int For(bool isHard, bool isFirstAttempt) const;
    RECORD(HardLevelFirstAttempt, HardLevel, LevelFirstAttempt, Level)
  };
  /// When players are reminded of the premium pass.
  struct FomoInfo {
    std::vector<int> Levels;
    std::int64_t TimeUntilEndMs = 0;
    RECORD(Levels, TimeUntilEndMs)
  };
  struct LevelData {
    std::string Prize;  ///< a bundle
    SeasonPassEventConfig::PrizeType PrizeType = SeasonPassEventConfig::PrizeType::Generic;
    RECORD(ABundle(Prize), PrizeType)
  };
  struct SeasonPassLevel {
    int RequiredBadges = 0;  ///< from the level below up to this one
    LevelData Paid, Free;
    const LevelData& PrizeOf(bool paid) const { return paid ? Paid : Free; }
    RECORD(RequiredBadges, Paid, Free)
  };
  /// The prize for badges earned on the last level. It comes again and again.
  struct MegaPrizeInfo {
    int RequiredBadges = 0;
    std::vector<std::string> PrizePool;  ///< bundles
    std::string CorePrize;               ///< the one that is given first
    RECORD(RequiredBadges, ABundle(PrizePool), ABundle(CorePrize))
  };

  std::string BundleId;  ///< sells the premium pass
  std::vector<DoubleBadgeEvent> DoubleBadgeEvents;
  std::map<std::string, std::string> NotificationKeys;  ///< read but not used
  int ExtraMoves = 0;                                   ///< read but not used
  std::string Theme;                                    ///< its name, or its number
  LevelBadgeInfo LevelBadges;
  FomoInfo FomoTriggers;
  std::vector<SeasonPassLevel> Levels;
  std::vector<int> MaxLevelNumbersPerTiers;  ///< the first level above each tier
  MegaPrizeInfo MegaPrize;
  RewardMap GuildMemberBattlePassUnlockRewards;  ///< for each teammate of a buyer
  int PremiumMaxLives = 0;
  RECORD_OF(BaseEventConfig, ABundle(BundleId), DoubleBadgeEvents, NotificationKeys, ExtraMoves,
            Theme, LevelBadges, FomoTriggers, Levels, MaxLevelNumbersPerTiers, MegaPrize,
            AnItem(GuildMemberBattlePassUnlockRewards), PremiumMaxLives)

  int LevelCount() const { return static_cast<int>(Levels.size()); }
  /// Levels beyond the last bound are of the last tier; -1 without tiers.
  int GetTierIndex(int level) const;
  /// From the level below up to this one; beyond the last level, to the mega prize.
  int GetRequiredBadges(int level) const;
  std::string ThemeName() const;
};
