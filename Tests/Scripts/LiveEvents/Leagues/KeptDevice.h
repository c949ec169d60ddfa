#pragma once

#include "Backend/LocalBackend.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/ScratchFolder.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Launch.h"
#include "Tests/Scripts/App/TestGame.h"
#include "Tools/look/CalendarCut.h"

/// Starts a game with the device's player and only this row of the calendar, and ends it like one
/// that is killed. Returns the coins.
inline int CoinsAfterStartOn(const ScratchFolder& device, const char* player, const char* row,
                             const char* date, bool canClaim,
                             const std::function<void(TestGame&)>& play = {}) {
  TestGame game;
  LeaveOfCalendar(row);
  std::string own = Files::Folder();
  Launch launch;
  launch.player = player;
  launch.playerFolder = device.Path();
  launch.TakeOption("--at", date);
  launch.Begin();
  if (!canClaim)
    LocalBackend::Instance().Functions().Refuse("claimMessages", StatusCode::Unavailable);
  EXPECT_TRUE(game.StepUntilHeard<ShowPlayButtonEvent>());
  EXPECT_TRUE(game.PressPlay());
  game.StepSeconds(5);
  if (play) play(game);
  Files::UseFolder(own);  // `game` removes it at its end
  return ThePlayer().HardCurrencyBalance();
}
