#pragma once

#include <optional>

#include "Engine/Input/Touch.h"
#include "Scripts/Teams/Events/TeamEventData.h"

class Animator;
class BundleItemsAddon;
class Button;
class Image;
class Rectangle;
class Text;
struct CompleteSuggestionEvent;
struct SuggestOrderEvent;
struct TeamEventDataUpdate;

/// A card on the map that suggests an order from outside the team's list, to take with one tap.
/// `CompleteSuggestionEvent` follows in any case.
class GuildSuggestedOrder : public Component {
  FIELDS(Component, _animator, _suggestCard, _orderIcon, _scoreText, _title, _spinner, _startButton,
         _startedCard, _bundleItems)
  METHODS(OnStartTaskButton)

 public:
  void OnStartTaskButton();

 protected:
  void OnActivated() override;
  void OnDeactivated() override;

 private:
  void OnSuggest(const SuggestOrderEvent& event) { SuggestOrder(); }
  void OnComplete(const CompleteSuggestionEvent& event);
  void OnEventUpdate(const TeamEventDataUpdate& event);
  void OnUserFingerUp(const Finger& finger);

  void SuggestOrder();
  std::optional<TeamEventTask> ChooseOrder() const;
  void Dismiss();
  void SetWaiting(bool isWaiting);
  void OnAnswered(bool isClaimed);
  Task<> SuggestAnother();

  Ref<Animator> _animator;
  Ref<Rectangle> _suggestCard;
  Ref<Image> _orderIcon;
  Ref<Text> _scoreText, _title;
  Ref<SceneObject> _spinner, _startedCard;
  Ref<Button> _startButton;
  Ref<BundleItemsAddon> _bundleItems;

  std::optional<TeamEventTask> _order;  // while it is suggested, or was just taken
};
