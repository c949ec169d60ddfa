#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Teams/Events/OrderEvents.h"
#include "Scripts/Teams/Events/TeamEventCommands.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/Teams/Orders/GuildMilestoneRewardPopupController.h"
#include "Tools/look/Visit.h"

namespace {

/// As if the player had done all that it takes.
void FillOrder(Visit&, Arguments) {
  auto orders = PlayerEventManager::Get<TeamEventManager>();
  const TeamEventTask* order = orders->GetTeamEventTask();
  if (!order) throw std::runtime_error("The player holds no order");
  orders->UpdateTaskProgress(std::map(order->Objectives));
}

/// Whatever a week brings: presents for flags, and what is said at its beginning or end.
void HearTeamNews(Visit& visit, Arguments) {
  constexpr int QuietSeconds = 6;
  for (int quiet = 0; quiet < QuietSeconds; ++quiet) {
    visit.Say("wait 1  skip");
    if (!World::FindAny<GuildMilestoneRewardPopupController>()) continue;
    visit.Say("tap Claim  see ProgressionBonusPopup  wait 1.5  tap ProgressionBonusPopup");
    quiet = 0;
  }
}

const Words teamEventWords("Team events",
                           {
                               {"fill order", "the player's own, whatever it asks for", FillOrder},
                               {"hear team-news", "all that the week has brought", HearTeamNews},
                               {"pass flag", "the team does, and a present comes",
                                [](Visit&, Arguments) {
                                  TeamEventCommands::Queue(
                                      TeamEventCommands::OpenGuildMilestonePopup(
                                          {{"HARD_CURRENCY", 150}, {"ROW_BREAKER", 1}}));
                                }},
                               {"offer order", "the card on the map",
                                [](Visit&, Arguments) { Events::Raise(SuggestOrderEvent()); }},
                           });

}  // namespace
