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

/// An order in full: what it asks for, and of the player's own how far he has come.
class GuildOrderCardAddon : public AddonController {
 public:
  /// The animator has a trigger for each. `Enter` and `Exit` are the ways of an order that has just
  /// been taken or given back.
  INNER_ENUM(CardState, Init, In, Out, Enter, Exit)
  FIELDS(AddonController, _titleText, _itemDisplay, _canvasGroup, _toolTips, _deeds, _button)
  METHODS(OnCallbackPressed)

 public:
  /// `onButton` gives it back; the card has no button without.
  void Show(const TeamEventTask& order, CardState state, std::function<void()> onButton = {});
  void Leave(CardState state = CardState::Out) { SetState(state); }
  void OnCallbackPressed();
  void StateBehaviorOnEnter(const std::string& state, Animator& animator) override;

 protected:
  void OnDeactivated() override { _cardState = CardState::Init; }

 private:
  void SetState(CardState state);
  /// Only one that lies there can be touched.
  void Settle(CardState state);

  Ref<Text> _titleText;
  Ref<ItemDisplayAddon> _itemDisplay;
  Ref<CanvasGroup> _canvasGroup;
  std::vector<Ref<ToolTipAddon>> _toolTips;  // one for each item
  std::vector<Ref<Text>> _deeds;             // in a word, where no piece of the board shows it
  Ref<SceneObject> _button;

  CardState _cardState = CardState::Init;
  std::function<void()> _onButton;
};
