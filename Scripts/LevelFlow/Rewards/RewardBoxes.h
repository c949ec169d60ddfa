#pragma once

#include <string>

#include "Engine/Data/Enum.h"

/// The box that a reward comes out of.
ENUM(RewardBoxType, Generic, BakingPassMystery, BakingPassFree, BakingPassPaid,
     BakingPassGrandPrize, FirstTryTreasuresChest1, FirstTryTreasuresChest2,
     FirstTryTreasuresChest3, InfiniteStreakLeagueChest1, InfiniteStreakLeagueChest2,
     InfiniteStreakLeagueChest3, InfiniteStreakLeagueChest4, CakeDecorator)

/// Content ids; an empty one keeps the template's picture.
struct RewardBoxArt {
  std::string box, lid, openLid;
};

RewardBoxArt PresentArtOf(RewardBoxType type);
RewardBoxArt ChestArtOf(RewardBoxType type);
