#include "Scripts/Map/Decorations/EventPropGroup.h"

#include "Engine/Data/Register.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Teams/Events/TeamEventManager.h"

REGISTER(EventPropGroup)

void EventPropGroup::Refresh(bool setupAnimation) {
  Ref<TeamEventManager> teamEvents = PlayerEventManager::Get<TeamEventManager>();
  bool isActive = eventType == LiveOpsEventType::Team && teamEvents && teamEvents->IsEventActive();
  SetupProps(isActive ? activeConfig : 0, setupAnimation);
}
