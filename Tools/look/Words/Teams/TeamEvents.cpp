#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Teams/Events/OrderEvents.h"
#include "Scripts/Teams/Events/TeamEventCommands.h"
#include "Scripts/Teams/Events/TeamEventDataExtensions.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/Teams/Events/TeamEventRequests.h"
#include "Scripts/Teams/Orders/GuildMilestoneRewardPopupController.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Tools/look/Visit.h"

namespace {

/// As if the player had filled it.
void FillOrder(Visit&, Arguments) {
  auto orders = PlayerEventManager::Get<TeamEventManager>();
  const TeamEventTask* order = orders->GetTeamEventTask();
  if (!order) throw std::runtime_error("The player holds no order");
  orders->UpdateTaskProgress(std::map(order->Objectives));
}

std::shared_ptr<TeamEventData> TheEvent() {
  const auto& event = TeamManager::Instance().TeamEventData();
  if (!event) throw std::runtime_error("The player's team has no event");
  return event;
}

void Claim(Visit& visit, const TeamEventTask& order, bool isBought) {
  ClaimTaskRequest request;
  request.taskIndex = TheEvent()->IndexOf(order.Name);
  if (isBought) request.extraCostPaid = true;
  TeamManager::Instance().ClaimTask(request);
  visit.Await([&] {
    const auto& event = TeamManager::Instance().TeamEventData();
    return event && event->ActiveTask ? "" : "The player does not get " + order.Name;
  });
}

void TakeOrder(Visit& visit, Arguments words) {
  auto place = TheEvent()->IndexOf(words[0].text);
  if (!place) words[0].Refuse("no order of this event");
  Claim(visit, TheEvent()->Tasks[static_cast<std::size_t>(*place)], false);
}

/// Takes orders that the list does not show.
void DeliverOrders(Visit& visit, Arguments words) {
  for (int i = 0; i < words[0].Whole(); ++i) {
    const TeamEventTask order = TheEvent()->InvisibleTasks().at(static_cast<std::size_t>(i));
    int before = TeamEventDataExtensions::GetCompletedTaskCount(TheEvent().get());
    Claim(visit, order, before >= TheEvent()->MaxTasksPerUser);
    UpdateTaskProgressRequest request;
    request.currentProgress = order.Objectives;
    request.TaskIndex = TheEvent()->IndexOf(order.Name).value();
    TeamManager::Instance().UpdateTaskProgress(request);
    visit.Await([&] {
      const auto& event = TeamManager::Instance().TeamEventData();
      bool isTold = TeamEventDataExtensions::GetCompletedTaskCount(event.get()) > before;
      return isTold ? "" : order.Name + " is not delivered";
    });
  }
}

void OrderCounts(Visit& visit, Arguments words) {
  visit.Await([&] {
    auto event = PlayerEventManager::Get<TeamEventManager>()->CurrentEvent();
    if (!event) return std::string("There is no event");
    const auto& progress = PlayerEventData::GetEventData(event->Id).progress;
    auto known = progress.find(words[0].text);
    int count = known == progress.end() ? 0 : known->second;
    return count == words[1].Whole() ? std::string() : Format("The order has {0}", count);
  });
}

/// All news of a week: presents for flags, and what is said at its beginning or end.
void HearTeamNews(Visit& visit, Arguments) {
  constexpr int QuietSeconds = 6;
  for (int quiet = 0; quiet < QuietSeconds; ++quiet) {
    visit.Say("wait 1  skip");
    if (!World::FindAny<GuildMilestoneRewardPopupController>()) continue;
    visit.Say("tap Claim  see ProgressionBonusPopup  wait 1.5  tap ProgressionBonusPopup");
    quiet = 0;
  }
}

const Words teamEventWords(
    "Team events",
    {
        {"fill order", "the player's own, whatever it asks for", FillOrder},
        {"take order NAME", "any of the event: take order Order_Apple_Pie", TakeOrder},
        {"order counts OBJECTIVE COUNT", "must come true", OrderCounts},
        {"deliver orders COUNT", "the player has filled so many, the last ones bought",
         DeliverOrders},
        {"hear team-news", "all that the week has brought", HearTeamNews},
        {"pass flag", "the team does, and a present comes",
         [](Visit&, Arguments) {
           TeamEventCommands::Queue(TeamEventCommands::OpenGuildMilestonePopup(
               {{"HARD_CURRENCY", 150}, {"ROW_BREAKER", 1}}));
         }},
        {"offer order", "the card on the map",
         [](Visit&, Arguments) { Events::Raise(SuggestOrderEvent()); }},
    });

}  // namespace
