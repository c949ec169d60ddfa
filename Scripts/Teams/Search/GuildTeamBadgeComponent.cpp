#include "Scripts/Teams/Search/GuildTeamBadgeComponent.h"

#include "Engine/Data/Register.h"
#include "Scripts/Teams/Kit/TeamSymbol.h"

REGISTER(GuildTeamBadgeComponent)

void GuildTeamBadgeComponent::Init(int badgeIndex, const Ref<ToggleGroup>& group,
                                   std::function<void()> onSelected) {
  _badgeId = TeamSymbol::IdOf(badgeIndex);
  TeamSymbol::Show(_icon, _badgeId);
  _toggle->SetGroup(group);
  _toggle->Changed().Add([onSelected = std::move(onSelected)](bool isOn) {
    if (isOn) onSelected();
  });
  ComponentController::Init();
}
