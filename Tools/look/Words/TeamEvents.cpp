#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Teams/Events/OrderEvents.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Tools/look/Visit.h"

namespace {

/// As if the player had done all that it takes.
void FillOrder(Visit&, Arguments) {
  auto orders = PlayerEventManager::Get<TeamEventManager>();
  const TeamEventTask* order = orders->GetTeamEventTask();
  if (!order) throw std::runtime_error("The player holds no order");
  orders->UpdateTaskProgress(std::map(order->Objectives));
}

const Words teamEventWords("Team events",
                           {
                               {"fill order", "the player's own, whatever it asks for", FillOrder},
                               {"offer order", "the card on the map",
                                [](Visit&, Arguments) { Events::Raise(SuggestOrderEvent()); }},
                           });

}  // namespace
