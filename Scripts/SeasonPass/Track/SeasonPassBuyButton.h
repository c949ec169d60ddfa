#pragma once

#include <functional>

#include "Engine/Animation/Animator.h"
#include "Engine/Interface/Controls.h"

class ShownSeason;
struct SeasonPassPurchasedEvent;

/// Offers the premium pass on the track. Shows a check mark once the player has it.
class SeasonPassBuyButton : public Component {
  FIELDS(Component, _animator, _ticketPurchaseButton, _button, _check)
  METHODS(OnPurchaseClick)

 public:
  void Init(std::function<void()> onPurchaseClick, const ShownSeason& season);
  void OnPurchaseClick() { _onPurchaseClick(); }

 protected:
  void OnActivated() override;

 private:
  void OnPurchased(const SeasonPassPurchasedEvent& event);

  Ref<Animator> _animator;
  Ref<Button> _ticketPurchaseButton;
  Ref<SceneObject> _button, _check;
  std::function<void()> _onPurchaseClick;
};
