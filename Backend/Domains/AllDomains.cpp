#include "Backend/Domains/AllDomains.h"

#include "Backend/Domains/Claims.h"
#include "Backend/Domains/ClientErrors.h"
#include "Backend/Domains/Friends/AppRequests.h"
#include "Backend/Domains/Friends/Friends.h"
#include "Backend/Domains/Leaderboards.h"
#include "Backend/Domains/Leagues/Leagues.h"
#include "Backend/Domains/LevelCurves.h"
#include "Backend/Domains/LoginCalendars.h"
#include "Backend/Domains/Mail.h"
#include "Backend/Domains/Players.h"
#include "Backend/Domains/Purchases.h"
#include "Backend/Domains/PushTokens.h"
#include "Backend/Domains/Startup.h"
#include "Backend/Domains/TeamEvents/TeamEvents.h"
#include "Backend/Domains/Teams/Teams.h"

std::vector<Domain> AllDomains() {
  return {
      Players::Describe(),        Startup::Describe(),     Purchases::Describe(),
      ClientErrors::Describe(),   LevelCurves::Describe(), PushTokens::Describe(),
      Claims::Describe(),         Friends::Describe(),     AppRequests::Describe(),
      Mail::Describe(),           Leagues::Describe(),     Leaderboards::Describe(),
      LoginCalendars::Describe(), Teams::Describe(),       TeamEvents::Describe(),
  };
}
