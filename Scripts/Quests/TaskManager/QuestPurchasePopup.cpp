#include "Scripts/Quests/TaskManager/QuestPurchasePopup.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/Quests/TaskManager/StarFlight.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(QuestPurchasePopup)

namespace {

void ShowCharacters(bool show) {
  if (CharacterManager::Exists()) CharacterManager::Instance()->ShowCharacters(show, 0.5f);
}

}  // namespace

void QuestPurchasePopup::Init() {
  ShowCharacters(false);
  PopupController::Init();
}

void QuestPurchasePopup::TransitionIn(PopupAnimationState) {
  PopupController::TransitionIn(PopupAnimationState::Enter);
  LiftStars(true);
}

void QuestPurchasePopup::Pay(const Asset<Template>& questTemplate, int cost,
                             const Ref<SceneObject>& starTarget,
                             const Ref<Tween::TweenController>& button) {
  _questTemplate = questTemplate;
  if (cost < 1) return OnCancel();
  if (Ref<MapHUD> display = UIManager::Instance()->MapHUD()) display->EnableInventoryUpdates(false);
  _starFlight->Pay(cost, starTarget, button, Bind([this] { OnCancel(); }));
}

void QuestPurchasePopup::OnCancel() {
  if (IsClosing()) return;
  _canvasGroup->SetTakesTouches(false);
  StopRoutines();
  Events::Raise(Tween::KillTweensEvent());
  ClosePopup([bought = std::exchange(_questTemplate, {}), onComplete = _onCloseComplete] {
    if (bought)
      QuestManager::PlaySequence(bought);
    else
      ShowCharacters(true);
    if (*onComplete) (*onComplete)();
  });
}

/// However the popup ends, the map's display works again, and a quest that will not play stays
/// open.
void QuestPurchasePopup::OnDestroyed() {
  if (_questTemplate) QuestManager::Instance().DropOngoingQuest();
  if (Ref<MapHUD> display = UIManager::Exists() ? UIManager::Instance()->MapHUD() : nullptr) {
    LiftStars(false);
    display->EnableInventoryUpdates(true);
  }
  PopupController::OnDestroyed();
}
