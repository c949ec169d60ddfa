#include "Engine/Animation/Figure.h"
#include "Engine/Core/Chance.h"
#include "Engine/Data/Register.h"
#include "Scripts/LiveEvents/CakeParty/LadderEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Ladders/LadderEvents.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Quests/Actions/ActionShapes.h"

// The scenes of the Cake Party.

namespace {

/// Stores the prize, which the player already has.
class GetLadderRewardId : public ImmediateAction {
  FIELDS(ImmediateAction, RewardBundleId)

  void Act() override {
    if (auto event = PlayerEventManager::Get<LadderEventManager>()->CurrentEvent())
      Store(RewardBundleId, event->RewardBundleId);
  }

  std::string RewardBundleId;
};
REGISTER(GetLadderRewardId)

/// Enters or leaves the event's scene.
class LoadLadderEventSector : public ImmediateAction {
  FIELDS(ImmediateAction, enable)

  void Act() override {
    MapController::Instance()->EnableLadderEventSector(enable, LiveOpsEventType::Ladder, {});
  }

  bool enable = false;
};
REGISTER(LoadLadderEventSector)

class WaitForLadderSceneLoadEvent : public WaitForEvent<LadderSceneLoadEvent> {};
REGISTER(WaitForLadderSceneLoadEvent)

/// Loops an animation on all guests, the figures below the graph's object, or on a random one.
class PoseGuests : public ImmediateAction {
  FIELDS(ImmediateAction, animation, onlyOne)

  void Act() override {
    auto guests = GetGraph()->Object()->GetAllBelow<Figure>();
    if (onlyOne && !guests.empty())
      guests = {guests[Chance::Range(0, static_cast<int>(guests.size()))]};
    for (const Ref<Figure>& guest : guests) guest->Play(animation, true);
  }

  std::string animation;
  bool onlyOne = false;
};
REGISTER(PoseGuests)

}  // namespace
