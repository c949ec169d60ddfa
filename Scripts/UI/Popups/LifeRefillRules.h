#pragma once

#include <optional>
#include <string>

#include "Scripts/App/Modes/MetaGameMode.h"

/// What decides how a player may get lives back.
struct LivesSituation {
  bool claimsFreeLife = false;
  MetaGameMode mode = MetaGameMode::DEFAULT;
  bool isFull = false, isUnlimited = false;  ///< the regular lives
  bool isOnMap = true, isStartUpCompleted = true;
  bool hasLivesInInbox = false;
  bool areTeamsUnlocked = false;
  std::optional<bool> hasTeam = false;  ///< none until the back end has told
  bool isConnected = false, isAppleLoginSupported = false;

  bool IsOnLadder() const { return HasAny(mode, MetaGameMode::LADDER | MetaGameMode::TLL); }
  bool IsOnTenLayers() const { return IsOnLadder() && !HasAny(mode, MetaGameMode::LADDER); }
};

/// What the lives popup shows.
struct LivesOffer {
  std::string messageKey;
  bool message = true, counter = false, unlimitedIcon = false;
  // Buttons.
  bool buy = false, close = false, claim = false;
  bool connect = false, socialHub = false, askFriends = false;
  bool inbox = false, joinTeam = false, askTeam = false;

  bool HasHelpers() const {
    return connect || socialHub || askFriends || inbox || joinTeam || askTeam;
  }
};

LivesOffer LivesOfferIn(const LivesSituation& situation);
