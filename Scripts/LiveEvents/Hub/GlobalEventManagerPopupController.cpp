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

/// None while the interface is being removed.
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
  _noEventsMessage->SetTerm(isPowerUps ? "Msg_Power_Ups_None" : "Msg_Event_Mgr_No_Events");
  if (Ref<MapHUD> display = MapDisplay()) display->RefreshBadges();
  ListCards();
}

void GlobalEventManagerPopupController::ListCards() {
  _cards.Clear();
  auto cards = Hub().GenerateCardData(_currentType);
  CountCards(static_cast<int>(cards.size()));

  auto seen = Hub().GetSeenStates(_currentType);
  for (auto& card : cards) {
    auto state = seen.find(card->EventType);
    AddCard(std::move(card), state != seen.end() && !state->second);
  }
  for (const auto& [kind, hasBeenSeen] : seen) Hub().UpdateSeenIconStates(kind, true, true);
}

void GlobalEventManagerPopupController::AddCard(std::shared_ptr<BaseEventCardData> data,
                                                bool isNew) {
  _cards.Add<EventManagerCard>(_content, [this, data, isNew](const Ref<EventManagerCard>& card) {
    card->Init(*data, Bind([this, object = card->Object()] { RemoveCard(object); }), isNew);
  });
}

void GlobalEventManagerPopupController::RemoveCard(const Ref<SceneObject>& card) {
  _cards.Remove(card);
  CountCards(_cardCount - 1);
}

void GlobalEventManagerPopupController::CountCards(int count) {
  _cardCount = count;
  _noEventsText->SetActive(count == 0);
}
