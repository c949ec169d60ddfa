#include "Scripts/Teams/Orders/GuildOrderCardAddon.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/LiveEvents/Framework/JoinedEvent.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/UI/Items/ItemDisplayAddon.h"
#include "Scripts/UI/Tooltips/ToolTipAddon.h"

REGISTER(GuildOrderCardAddon)

namespace {

/// Empty for complete objectives, which the display marks with a check.
ItemMap<std::string> WhatIsWanted(const TeamEventTask& order) {
  auto orders = PlayerEventManager::Get<TeamEventManager>();
  const PlayerEventData* saved = DataOfJoined(orders ? orders->CurrentEvent() : nullptr);
  bool isOwn = saved && order.IsClaimedByPlayer();
  ItemMap<std::string> items;
  for (const auto& [objective, required] : order.Objectives) {
    auto known = isOwn ? saved->progress.find(objective) : std::map<std::string, int>::iterator();
    int count = isOwn && known != saved->progress.end() ? known->second : 0;
    if (!isOwn)
      items[objective] = Format("{0}", required);
    else
      items[objective] = count == required ? "" : Format("{0}/{1}", count, required);
  }
  return items;
}

}  // namespace

void GuildOrderCardAddon::Show(const TeamEventTask& order, CardState state,
                               std::function<void()> onButton) {
  _titleText->SetText(Localize(order.Name));
  _itemDisplay->Init(WhatIsWanted(order), true);
  auto toolTip = _toolTips.begin();
  auto deed = _deeds.begin();
  for (const auto& [objective, required] : order.Objectives) {
    if (toolTip != _toolTips.end()) (*toolTip++)->Init(true, "TT_TEAM_" + objective);
    std::string key = "Lbl_Order_" + objective;
    if (deed != _deeds.end()) (*deed++)->SetText(Terms::Has(key) ? Localize(key) : "");
  }
  SetState(state);
  _onButton = std::move(onButton);
  _button->SetActive(static_cast<bool>(_onButton));
}

void GuildOrderCardAddon::SetState(CardState state) {
  if (state != _cardState) {
    GetAnimator()->ResetTrigger("Out");
    GetAnimator()->SetTrigger(ToText(state));
  }
  Settle(state);
  _onButton = {};
}

void GuildOrderCardAddon::Settle(CardState state) {
  _cardState = state;
  _canvasGroup->SetInteractable(state == CardState::In);
  _canvasGroup->SetTakesTouches(state == CardState::In);
}

void GuildOrderCardAddon::StateBehaviorOnEnter(const std::string& state, Animator&) {
  if (auto known = ParseEnum<CardState>(state)) Settle(*known);
}

void GuildOrderCardAddon::OnCallbackPressed() {
  if (auto call = _onButton) call();
}
