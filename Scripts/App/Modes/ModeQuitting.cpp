#include "Scripts/App/Modes/InMode.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Data/Record/LifeAtStake.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"
#include "Scripts/UI/Popups/MessagePopupController.h"

using enum MetaGameMode;

namespace MetaGameModeUtils {
namespace {

std::string LadderGiveUpKey() {
  if (IsIn(LADDER)) return "Msg_Ladder_Giveup";
  return ThePlayer().HasAtLeastOneLife(CurrentLadderId()) ? "Msg_Ten_Layer_Ladder_Giveup"
                                                          : "Msg_Ten_Layer_Ladder_Final_Giveup";
}

}  // namespace

std::string GetGameQuitMessageKey() {
  if (IsIn(Ladders)) return LadderGiveUpKey();
  Ref<HotStreakEventManager> streak = PlayerEventManager::Get<HotStreakEventManager>();
  bool losesStreak = IsIn(HOT_STREAK) && streak && streak->PreviousTier() > 0;
  std::string key = losesStreak ? "Msg_Hot_Streak_Giveup" : "Msg_Quit_Level_Confirm";
  return LifeAtStake::Exists() ? key : key + "_No_Life";
}

void OnGameOverGiveUp(std::function<void()> onGiveUp) {
  if (!IsIn(Ladders)) return onGiveUp();
  AskBeforeHarm(LadderGiveUpKey(), "Title_Quit_Level", std::move(onGiveUp));
}

void OnGameQuit() {
  if (IsIn(Ladders))
    BoardManager::Instance()->QuitBoard(false);
  else
    Events::Raise(SessionEvent{.EventType = SessionEvent::SessionEventType::EndLevel});
}

}  // namespace MetaGameModeUtils
