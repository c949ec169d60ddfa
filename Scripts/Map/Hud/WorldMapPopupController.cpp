#include "Scripts/Map/Hud/WorldMapPopupController.h"

#include <map>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/Map/Hud/WorldMapPopupPin.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/UI/Framework/AnimatorEvents.h"

REGISTER(WorldMapPopupController)

namespace {

/// The quests that open a pin while they are played.
const std::map<int, std::string> mapUnlocksOnQuest = {
    {1, WorldMapPopupController::MAP1_LAST_QUEST_SET_SAIL}};

CakeDecoratorEventManager& Cakes() { return CakeDecoratorEventManager::Instance(); }

}  // namespace

void WorldMapPopupController::Init() {
  for (const Ref<Button>& pin : _mapButtons) RegisterInteractableElement(pin);
  RegisterInteractableElement(_cakeDecoratorButton);
  SetInteractablesEnabled(true);
  // Land that belongs to no map any more has no pin.
  auto current = static_cast<std::size_t>(MapController::Instance()->CurrentMapId() - 1);
  if (current < _mapButtons.size()) _mapButtons[current]->SetInteractable(false);
  PopupController::Init();

  bool isRevealing = QuestManager::Instance().InQuestSequence();
  _introAnimator->SetTrigger(isRevealing ? "Intro" : "Open");
  if (isRevealing) {
    _closeButton->SetHeld(true);
    DisableAllNonCakeDecoratorButtons();
  }
  for (int pin = 1; pin < std::ssize(_mapButtons); ++pin) {
    if (IsLocked(pin)) Lock(*_mapButtons[pin]);
  }
  ShowKitchenButton();
}

bool WorldMapPopupController::IsLocked(int pin) const {
  if (RegionDataManager::Instance().HighestAvailableMap() > pin) return false;
  auto opening = mapUnlocksOnQuest.find(pin);
  return opening == mapUnlocksOnQuest.end() ||
         QuestManager::Instance().OngoingQuestId() != opening->second;
}

void WorldMapPopupController::Lock(Button& pin) {
  pin.Get<Image>()->SetSprite(_lockedImage);
  pin.SetInteractable(false);
  if (Ref<WorldMapPopupPin> decorations = pin.Get<WorldMapPopupPin>())
    decorations->EnableDecorations(false);
}

void WorldMapPopupController::ShowKitchenButton() {
  Ref<SceneObject> button = _cakeDecoratorButton->Object();
  button->SetActive(!Cakes().IsFeatureDisabled());
  if (Cakes().IsFeatureDisabled()) return;
  bool isOpen = Cakes().IsCurrentEventUnlocked() && Cakes().HasKitchen();
  _cakeDecoratorButton->SetInteractable(isOpen);
  if (Ref<SceneObject> picture = button->Find("Image")) picture->SetActive(isOpen);
}

void WorldMapPopupController::OnButtonPress(int mapId) {
  MapController::Instance()->LoadNewMap(mapId, {});
  OnCancel();
}

void WorldMapPopupController::OnVoruDeredurButtonPress() {
  if (QuestManager::Instance().OngoingQuestId() == MAP1_LAST_QUEST_SET_SAIL) return;
  if (!Cakes().IsCurrentEventUnlocked())
    return Log::Message("Cake Decorator Event is not unlocked or missing.");
  OnCancel();
  Cakes().VisitCollection(-1);
}

void WorldMapPopupController::OnCancel() {
  SetInteractablesEnabled(false);
  PopupController::OnCancel();
}

void WorldMapPopupController::HandleBackSoftButton() {
  if (_closeButton->IsInteractable()) PopupController::HandleBackSoftButton();
}

/// The way has been revealed, and can be taken.
void WorldMapPopupController::StateBehaviorOnEnd(const std::string&, Animator&) {
  for (int pin = 1; pin < std::ssize(_mapButtons); ++pin) {
    if (!IsLocked(pin)) _mapButtons[pin]->SetInteractable(true);
  }
  Events::Raise(AnimationTriggerEvent());
}

void WorldMapPopupController::DisableAllNonCakeDecoratorButtons() {
  for (const Ref<Button>& pin : _mapButtons) pin->SetHeld(true);
}
