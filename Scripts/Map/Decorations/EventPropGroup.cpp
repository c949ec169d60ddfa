#include "Scripts/Map/Decorations/EventPropGroup.h"

#include "Engine/Data/Register.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Teams/Events/TeamEventManager.h"

REGISTER(EventPropGroup)

void EventPropGroup::Init() {
  ProgressionPropGroup::Init();
  Events::AddListener(this, &EventPropGroup::OnTeamEventChanged);
}

void EventPropGroup::Refresh(bool setupAnimation) {
  _isDressedUp = IsEventActive();
  SetupProps(_isDressedUp ? activeConfig : 0, setupAnimation);
}

bool EventPropGroup::IsEventActive() const {
  Ref<TeamEventManager> teamEvents = PlayerEventManager::Get<TeamEventManager>();
  return eventType == LiveOpsEventType::Team && teamEvents && teamEvents->IsEventActive();
}

/// The event may begin and end while the map is visible, and its record arrives after the map.
void EventPropGroup::OnTeamEventChanged(const TeamEventDataUpdate&) {
  if (IsEventActive() != _isDressedUp) Refresh(true);
}
