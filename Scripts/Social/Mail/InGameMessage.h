#pragma once

#include <string>

#include "Engine/Data/Enum.h"
#include "Engine/Data/Fields.h"
#include "Engine/Data/Value.h"

/// The numbers are sent between the game and the back end.
ENUM(InGameMessageType, Generic, SendLife, ReplySendLife, EventReward, VipReward,
     SocialEngagementReward, CustomerServiceApology, TeamEventReward, SubscriptionReward, TeamLife,
     SinglePlayerLeagueEventReward, CupcakeLeagueReward, FreeSeasonPass, GuildChampionshipReward,
     InfiniteStreakLeagueEventReward)

/// One mail that the back end keeps for the player.
struct InGameMessage {
  std::string Id;
  InGameMessageType Type = InGameMessageType::Generic;
  std::string From;             ///< the sender's user id
  std::string Title, SubTitle;  ///< texts or their keys, by type
  Value Payload = ValueMap();
  // How the sender of a life is shown.
  std::string FacebookId;
  int PlayerIcon = 0;
  std::string PlayerIconId, PlayerName;

  RECORD(Id, Type, From, Title, SubTitle, Payload, FacebookId, PlayerIcon, PlayerIconId, PlayerName)
};
