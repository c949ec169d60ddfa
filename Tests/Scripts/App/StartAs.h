#pragma once

#include <string>

#include "Backend/LocalBackend.h"
#include "Backend/Phone/LocalAdvertisements.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Launch.h"
#include "Tests/Scripts/App/TestGame.h"

/// Launches the game as the program does, in the test's own folder, and presses play:
///   ASSERT_TRUE(StartAs(game, "EverythingOpen", {{"--at", "2031-05-04"}}));
inline bool StartAs(TestGame& game, const std::string& player,
                    const std::map<std::string, std::string>& options = {}) {
  Launch launch;
  launch.player = player;
  launch.playerFolder = Files::Folder();
  for (const auto& [option, value] : options) {
    if (!launch.TakeOption(option, value)) return false;
  }
  launch.Begin();
  if (game.IsCalm()) {
    LocalAdvertisements::Instance().SetEmpty(true);
    for (const char* offer : {"starterBundlev2", "lapsed_payer"})
      LocalBackend::Instance().RemoteConfig().Set(offer, "{}");
  }
  if (!game.StepUntilHeard<ShowPlayButtonEvent>()) return false;
  Events::Raise(PressPlayEvent());
  return game.StepUntil([] { return GameManager::Instance()->IsStartUpCompleted(); });
}
