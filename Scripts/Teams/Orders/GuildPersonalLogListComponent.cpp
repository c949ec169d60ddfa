#include "Scripts/Teams/Orders/GuildPersonalLogListComponent.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Teams/Events/TeamEventConfigExtensions.h"
#include "Scripts/Teams/Events/TeamEventData.h"

REGISTER(GuildPersonalLogListComponent)

void GuildPersonalLogListComponent::Init(const TeamEventData& event, const TeamEventTask& order) {
  _taskName->SetText(Localize(order.Name));
  _taskPoints->SetText(
      Format("{0}", TeamEventConfigExtensions::GetTaskObjectivePoints(event, order)));
  ComponentController::Init();
}
