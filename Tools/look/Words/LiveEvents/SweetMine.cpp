#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/SweetMine/TenLayerLadderEventManager.h"
#include "Tools/look/Visit.h"

namespace {

/// Marks the milestones on the way as paid.
void Dig(Visit&, Arguments words) {
  Ref<TenLayerLadderEventManager> mine = PlayerEventManager::Get<TenLayerLadderEventManager>();
  if (!mine->IsEventActive()) throw std::runtime_error("the sweet mine is closed");
  PlayerEventData& state = PlayerEventData::GetEventData(mine->CurrentEvent()->Id);
  state.maxEventLevel = words[0].Whole();
  state.eventLives = words[1].Whole();
  for (int milestone : mine->GetMilestones()) {
    if (milestone <= state.maxEventLevel)
      mine->SetMilestoneAsClaimed(mine->GetMilestoneNumber(milestone) - 1);
  }
  Events::Raise(PlayerLivesUpdatedEvent());
}

const Words sweetMineWords("The sweet mine", {
                                                 {"mine LEVELS LANTERNS",
                                                  "so many are won, and so many are left", Dig},
                                             });

}  // namespace
