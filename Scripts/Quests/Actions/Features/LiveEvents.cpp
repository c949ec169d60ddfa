#include "Engine/Data/Register.h"
#include "Scripts/LiveEvents/CakeParty/LadderEventManager.h"
#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeagueEventManager.h"
#include "Scripts/LiveEvents/CupcakeRun/LeagueEventManager.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"
#include "Scripts/LiveEvents/Progress/ProgressEventManager.h"
#include "Scripts/LiveEvents/SweetMine/TenLayerLadderEventManager.h"
#include "Scripts/Quests/Actions/ActionShapes.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/Teams/Events/TeamEventManager.h"

namespace {

/// Null if the player has no event of the family.
template <class Manager>
EventConfig Running() {
  Ref<Manager> manager = PlayerEventManager::Get<Manager>();
  return manager ? manager->BaseCurrentEvent() : nullptr;
}

/// Sends an event if a live event is over, or as soon as it ends while the state lasts.
class CheckForActiveEvent : public ImmediateAction {
  FIELDS(ImmediateAction, liveopsEvent, liveopsEventEnded)

 public:
  INNER_ENUM(EventType, LadderEvent, TenLayerLadderEvent, SeasonPassEvent)

 private:
  void Act() override {
    if (IsOver())
      Send(liveopsEventEnded);
    else
      Events::AddListener(this, &CheckForActiveEvent::OnUpdate);
  }
  void OnUpdate(const LadderEventUpdate&) {
    if (IsOver()) Send(liveopsEventEnded);
  }
  bool IsOver() const {
    EventConfig event = liveopsEvent == EventType::LadderEvent ? Running<LadderEventManager>()
                        : liveopsEvent == EventType::TenLayerLadderEvent
                            ? Running<TenLayerLadderEventManager>()
                            : Running<SeasonPassEventManager>();
    return !event || event->IsExpired();
  }

  EventType liveopsEvent = EventType::LadderEvent;
  std::string liveopsEventEnded;
};
REGISTER(CheckForActiveEvent)

class GetEventVariant : public ImmediateAction {
  FIELDS(ImmediateAction, eventType, variantId)

  void Act() override {
    if (EventConfig event = FindEvent()) Store(variantId, event->EventVariant);
  }
  EventConfig FindEvent() const {
    switch (eventType) {
      case LiveOpsEventType::League:
        return Running<LeagueEventManager>();
      case LiveOpsEventType::Ladder:
        return Running<LadderEventManager>();
      case LiveOpsEventType::Progress:
        return Running<ProgressEventManager>();
      case LiveOpsEventType::HotStreak:
        return Running<HotStreakEventManager>();
      case LiveOpsEventType::Team:
        return Running<TeamEventManager>();
      case LiveOpsEventType::SinglePlayerLeague:
        return Running<SinglePlayerLeagueEventManager>();
      case LiveOpsEventType::TenLayerLadder:
        return Running<TenLayerLadderEventManager>();
      default:
        return nullptr;
    }
  }

  LiveOpsEventType eventType{};
  int variantId = 0;
};
REGISTER(GetEventVariant)

}  // namespace
