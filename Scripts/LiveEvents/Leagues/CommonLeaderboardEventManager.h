#pragma once

#include "Scripts/App/Core/Events.h"
#include "Scripts/LiveEvents/Framework/BaseEventManager.h"
#include "Scripts/LiveEvents/Leagues/CommonLeaderboard.h"

/// Runs the events of one league with tiers. `TLeaderboardUpdateEvent` is raised when its
/// leaderboard has changed.
template <class TEventConfig, class TLeaderboardUpdateEvent>
class CommonLeaderboardEventManager : public BaseEventManager<TEventConfig, CommonLeaderboard> {
 public:
  CommonLeaderboardEventManager(const EventFamilyTraits& family, LeagueTraits league)
      : BaseEventManager<TEventConfig, CommonLeaderboard>(family, WithUpdate(league)) {}

 private:
  static LeagueTraits WithUpdate(LeagueTraits league) {
    league.raiseLeaderboardUpdate = [] { Events::Raise(TLeaderboardUpdateEvent()); };
    return league;
  }
};
