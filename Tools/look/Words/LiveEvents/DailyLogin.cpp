#include "Engine/Content/Asset.h"
#include "Scripts/LiveEvents/DailyLogin/DailyLoginManager.h"
#include "Scripts/LiveEvents/DailyLogin/DailyPrizeComponent.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Notices/NoticesController.h"
#include "Tools/look/Visit.h"

namespace {

/// Does the same as the start-up record.
void BringDay(Visit&, Arguments words) {
  DailyLoginManager& login = DailyLoginManager::Instance();
  const std::string& calendar = words[0].text;
  login.SetDailyCalendarType(calendar);
  login.OnDailyCalendarRewardReceived(
      ValueMap{{"appliedRewardDays", words[1].Whole()},
               {"dailyRewards", (*Assets::Get<Value>("LoginCalendars"))[calendar]}});
}

/// Shows a notice that the game itself does not show.
void ShowSpinNotice(Visit&, Arguments) {
  World::FindAny<NoticesController>()->TryInitAndTransitionNotice(
      "DailySpinNotice", NoticesController::EventType::Undefined, {});
}

/// Shows prizes in a display that the game itself does not use.
void ShowPrizes(Visit& visit, Arguments words) {
  const RewardMap all{{"HARD_CURRENCY", 500}, {"UNLIMITED_LIVES", 3'600'000},
                      {"SINGLE_BREAKER", 2},  {"ROW_BREAKER", 1},
                      {"X_BREAKER", 1},       {"MATCH5_RANDOM_REPLACEMENT", 3}};
  RewardMap prizes;
  for (int i = 0; i < words[0].Whole(); ++i) prizes[all.begin()[i].first] = all.begin()[i].second;
  UIManager::Instance()->AddComponent<DailyPrizeComponent>(
      World::FindByName("MapHUD"), [prizes](const Ref<DailyPrizeComponent>& display) {
        if (!display) return;
        display->Init(prizes);
        display->PresentPrize();
      });
  visit.Finger().Wait(Visit::Frame);
}

const Words dailyLoginWords("The login calendar",
                            {
                                {"calendar TYPE DAY",
                                 "it is this day in SEVENDAY or THIRTYDAY: calendar THIRTYDAY 18",
                                 BringDay},
                                {"open spin-notice", "which leads nowhere yet", ShowSpinNotice},
                                {"open spin-prizes COUNT", "one to six of them", ShowPrizes},
                            });

}  // namespace
