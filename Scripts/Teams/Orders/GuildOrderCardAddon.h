#pragma once

#include <functional>
#include <vector>

#include "Engine/Data/Enum.h"
#include "Scripts/Teams/Events/TeamEventData.h"
#include "Scripts/UI/Framework/AddonController.h"

class CanvasGroup;
class ItemDisplayAddon;
class Text;
class ToolTipAddon;

/// An order in detail: what it asks for and, for the player's own, the progress.
class GuildOrderCardAddon : public AddonController {
 public:
  /// Triggers of the animator. `Enter` and `Exit` are for orders just taken or given back.
  INNER_ENUM(CardState, Init, In, Out, Enter, Exit)
  FIELDS(AddonController, _titleText, _itemDisplay, _canvasGroup, _toolTips, _deeds, _button)
  METHODS(OnCallbackPressed)

 public:
  /// `onButton` gives the order back. Without it, the card has no button.
  void Show(const TeamEventTask& order, CardState state, std::function<void()> onButton = {});
  void Leave(CardState state = CardState::Out) { SetState(state); }
  void OnCallbackPressed();
  void StateBehaviorOnEnter(const std::string& state, Animator& animator) override;

 protected:
  void OnDeactivated() override { _cardState = CardState::Init; }

 private:
  void SetState(CardState state);
  /// Only a card in state `In` takes touches.
  void Settle(CardState state);

  Ref<Text> _titleText;
  Ref<ItemDisplayAddon> _itemDisplay;
  Ref<CanvasGroup> _canvasGroup;
  std::vector<Ref<ToolTipAddon>> _toolTips;  // one for each item
  std::vector<Ref<Text>> _deeds;  // words for objectives that no piece of the board shows
  Ref<SceneObject> _button;

  CardState _cardState = CardState::Init;
  std::function<void()> _onButton;
};
