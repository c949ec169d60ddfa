#pragma once

#include "Engine/Data/Enum.h"
#include "Scripts/App/Modes/MetaGameMode.h"

/// One step of a win's celebration, for the analytics.
struct PostLevelWinAnalyticsEvent {
  INNER_ENUM(Module, fanfare, rewards, moves_league)
#pragma clang diagnostic push
#pragma clang diagnostic ignored "-Wshadow"  // `exit` is the name that is sent
  INNER_ENUM(Action, show, skip, submit_score, continue_progress, break_piggy_bank,
             purchase_piggy_bank, ad_watch, next_level_open, next_level_start, exit)
#pragma clang diagnostic pop

  int CurrentPlayedLevel = 0;
  MetaGameMode Mode = MetaGameMode::DEFAULT;
  Module Mod = Module::fanfare;
  Action Act = Action::show;
};

using WinModule = PostLevelWinAnalyticsEvent::Module;
using WinAction = PostLevelWinAnalyticsEvent::Action;

namespace AnalyticsManager {

void PostLevelWinPopupEvent(const PostLevelWinAnalyticsEvent& event);

}  // namespace AnalyticsManager
