#pragma once

#include "Scripts/LiveEvents/Hub/GlobalEventManager.h"
#include "Scripts/UI/Framework/HidesMapDisplay.h"
#include "Scripts/UI/Framework/PopupController.h"
#include "Scripts/UI/Lists/ListRows.h"

class EventManagerCard;
class TabAddon;
class Text;

/// The events hub: a card for each running event, on two tabs.
class GlobalEventManagerPopupController : public PopupController, public HidesMapDisplay {
  FIELDS(PopupController, _content, _eventTab, _powerUpTab, _noEventsText, _noEventsMessage, _title)
  METHODS(OnEventManagerButtonPressed, OnPowerUpButtonPressed)

 public:
  using Type = GlobalEventManager::Type;

  void Init(Type type);
  // The button of the tab that is open closes the hub.
  void OnEventManagerButtonPressed() { Press(Type::EventManager); }
  void OnPowerUpButtonPressed() { Press(Type::PowerUps); }
  bool IsHidingMapDisplay() const override { return _hidesMapDisplay; }

 protected:
  void TransitionOut(PopupAnimationState state) override;
  void OnDestroyed() override;

 private:
  /// Runs once, before whatever follows the closing: a scene may hide the display again.
  void ShowMapDisplay();

  bool _hidesMapDisplay = false;
  void Press(Type type);
  void RefreshUi(Type type);
  void ListCards();
  void AddCard(std::shared_ptr<BaseEventCardData> data, bool isNew);
  void RemoveCard(const Ref<SceneObject>& card);
  void CountCards(int count);

  Ref<SceneObject> _content, _noEventsText;
  Ref<TabAddon> _eventTab, _powerUpTab;
  Ref<Text> _noEventsMessage, _title;

  Type _currentType = Type::EventManager;
  ListRows _cards;
  int _cardCount = 0;
};
