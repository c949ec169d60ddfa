#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/CupcakeRun/LeagueEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Tools/look/Visit.h"

namespace {

void WinLevels(Visit&, Arguments words) {
  Ref<LeagueEventManager> league = PlayerEventManager::Get<LeagueEventManager>();
  for (int win = 0; win < words[0].Whole(); ++win) {
    int level = league->GetCurrentEventLevel();
    ThePlayer().LastPlayedLevel() = {.LevelId = level};
    Events::Raise(LevelSuccessEvent{.levelId = level, .movesRemaining = 1});
  }
}

const Words cupcakeRunWords("The Cupcake Run",
                            {{"run COUNT", "wins so many of its levels at once", WinLevels}});

}  // namespace
