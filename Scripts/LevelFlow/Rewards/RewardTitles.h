#pragma once

#include <optional>
#include <string>

#include "Engine/Data/Enum.h"
#include "Engine/Data/Fields.h"

/// The occasion that the reward popup's title names.
ENUM(RewardType, None, Quest, Booster, Event, Chapter, ProgressEvent, Daily, DailyCupcake, VIP,
     Custom, CustomNoSecondLine, NoText, LockedOffer, PurchaseComplete)

/// What a title is made from.
struct RewardOccasion {
  RewardType type = RewardType::None;
  int chapterNumber = 0;
  std::optional<std::string> custom;  ///< as it is shown
  std::string customSecondLine;       ///< a key of the texts
};

/// Keys of the words in the reward popup's titles.
struct RewardTitles {
  /// `current` is the present title, which some occasions keep.
  std::string Of(const RewardOccasion& occasion, int itemCount, const std::string& current) const;

  std::string _msgRewards = "Msg_Rewards", _msgReward = "Msg_Reward", _msgQuest = "Msg_Quest",
              _msgBooster = "Msg_Booster", _msgUpdate = "Update", _msgEvent = "Msg_Event",
              _msgChapter = "Msg_Chapter_Number", _msgComplete = "Msg_Chapter_Number_Complete",
              _msgDaily = "Msg_Daily", _msgPurchase = "Purchase_Completed",
              _msgLockedOffer = "title_iap_lockedoffer";

  RECORD(_msgRewards, _msgReward, _msgQuest, _msgBooster, _msgUpdate, _msgEvent, _msgChapter,
         _msgComplete, _msgDaily, _msgPurchase, _msgLockedOffer)
};
