#include "Scripts/LiveEvents/Hub/GlobalEventManagerPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/LiveEvents/Hub/EventManagerCard.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Kit/TabAddon.h"

REGISTER(GlobalEventManagerPopupController)

namespace {

GlobalEventManager& Hub() { return GlobalEventManager::Instance(); }

/// None while the interface is taken down.
Ref<MapHUD> MapDisplay() { return UIManager::Exists() ? UIManager::Instance()->MapHUD() : nullptr; }

}  // namespace

void GlobalEventManagerPopupController::Init(Type type) {
  PopupController::Init();
  RefreshUi(type);
  if (Ref<MapHUD> display = MapDisplay()) display->ShowMapHUDUI(false);
  _hidesMapDisplay = true;
}

void GlobalEventManagerPopupController::ShowMapDisplay() {
  Ref<MapHUD> display = MapDisplay();
  if (std::exchange(_hidesMapDisplay, false) && display) display->ShowMapHUDUI(true);
}

void GlobalEventManagerPopupController::TransitionOut(PopupAnimationState state) {
  ShowMapDisplay();
  PopupController::TransitionOut(state);
}

void GlobalEventManagerPopupController::OnDestroyed() {
  ShowMapDisplay();
  PopupController::OnDestroyed();
}

void GlobalEventManagerPopupController::Press(Type type) {
  if (type == _currentType)
    ClosePopup();
  else
    RefreshUi(type);
}

void GlobalEventManagerPopupController::RefreshUi(Type type) {
  _currentType = type;
  bool isPowerUps = type == Type::PowerUps;
  _powerUpTab->ToggleTab(isPowerUps);
  _eventTab->ToggleTab(!isPowerUps);
  _title->SetText(Localize(isPowerUps ? "Msg_Power_Ups_Title" : "Msg_Event_Mgr_Title"));
  if (Ref<MapHUD> display = MapDisplay()) display->RefreshBadges();
  ListCards();
}

void GlobalEventManagerPopupController::ListCards() {
  ++_listing;
  for (const Ref<SceneObject>& card : _content->Children())
    UIManager::Instance()->ReleaseComponent(card);
  auto cards = Hub().GenerateCardData(_currentType);
  _cardCount = static_cast<int>(cards.size());
  _noEventsText->SetActive(cards.empty());

  auto seen = Hub().GetSeenStates(_currentType);
  for (auto& card : cards) {
    auto state = seen.find(card->EventType);
    AddCard(std::move(card), state != seen.end() && !state->second);
  }
  for (const auto& [kind, hasBeenSeen] : seen) Hub().UpdateSeenIconStates(kind, true, true);
}

void GlobalEventManagerPopupController::AddCard(std::shared_ptr<BaseEventCardData> data,
                                                bool isNew) {
  UIManager::Instance()->QueueComponent<EventManagerCard>(
      _content, Bind([this, data, isNew, listing = _listing](const Ref<EventManagerCard>& card) {
        if (!card) return;
        // It comes too late when the player has gone on to the other tab.
        if (listing != _listing) return UIManager::Instance()->ReleaseComponent(card->Object());
        card->Object()->MoveToFront();
        card->Init(*data, Bind([this, object = card->Object()] { RemoveCard(object); }), isNew);
      }));
}

void GlobalEventManagerPopupController::RemoveCard(const Ref<SceneObject>& card) {
  UIManager::Instance()->ReleaseComponent(card);
  _noEventsText->SetActive(--_cardCount == 0);
}
