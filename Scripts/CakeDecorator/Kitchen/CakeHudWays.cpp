#include "Engine/Animation/Animator.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEvents.h"
#include "Scripts/CakeDecorator/Cakes.h"
#include "Scripts/CakeDecorator/Kitchen/CakeDecoratorEventHud.h"
#include "Scripts/CakeDecorator/Kitchen/CakePicture.h"
#include "Scripts/CakeDecorator/Popups/CakeDecoratorRulesPopupController.h"
#include "Scripts/CakeDecorator/Tracker/CakeDecoratorToolTipAddon.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Store/Shop/StorePopupController.h"

// Where the display leads: to the level, the store, another cake, and back to the map.

void CakeDecoratorEventHud::OnPlayButtonClicked() { MetaGameModeUtils::OnPlayButton(); }

void CakeDecoratorEventHud::OnInfoClick() { CakeDecoratorRulesPopupController::Open(); }

void CakeDecoratorEventHud::OnCurrencyButtonClicked() {
  StorePopupController::Open("menu", nullptr);
}

void CakeDecoratorEventHud::OnPresentIconClicked() {
  CakeDecoratorToolTipAddon::ShowPrizeOf(_sceneCake, _prizeTooltipTemplate,
                                         _present->Get<Rectangle>(), true);
}

void CakeDecoratorEventHud::OnTakeScreenshotClick() {
  _picture->Take(CakeDecoratorEventManager::GetDessertName(_sceneCake, true));
}

// Another cake.

bool CakeDecoratorEventHud::OnNavMenuClick(const DessertReference& cake) {
  CakeCollectionPreviewUpdate preview;
  preview.DessertIndex = cake.DessertIndex;
  preview.EpisodeIndex = cake.EpisodeIndex;
  Events::Raise(preview);
  if (preview.Handled) _sceneCake = cake;
  return preview.Handled;
}

/// Keeps the shown cake. If it is finished, its layers can be redecorated.
void CakeDecoratorEventHud::LeaveCollection() {
  _collectionMode = false;
  Cakes().CakeCollectionMode = false;
  Cakes().CakeCollectionModeRequestedIndex = -1;
  if (DessertEnded()) _animator->SetBool("Redecorating", true);
  _animator->SetBool("Collection", false);
  SetDecoratingState(false);
}

// Back to the map.

void CakeDecoratorEventHud::ExitScene(std::function<void()> onExitComplete,
                                      TransitionType transitionType) {
  if (GameSceneManager::Instance()->IsLoadingScene()) {
    if (onExitComplete) LeaveOnceLoaded(std::move(onExitComplete), transitionType);
    return;
  }
  CommandQueue::Instance().ResetCommandsExecutedThisMapLoad();
  MapController::Instance()->EnableVoruDeredurSector(false, std::move(onExitComplete),
                                                     transitionType);
}

/// The kitchen may be closed when loading has ended.
Task<> CakeDecoratorEventHud::LeaveOnceLoaded(std::function<void()> onExitComplete,
                                              TransitionType type) {
  co_await Until([] {
    return !GameSceneManager::Instance()->IsLoadingScene() &&
           GameSceneManager::Instance()->CurrentSceneType() == SceneType::MapScene;
  });
  if (CakeDecoratorEventManager::SceneIsLoaded())
    MapController::Instance()->EnableVoruDeredurSector(false, std::move(onExitComplete), type);
  else
    onExitComplete();
}

void CakeDecoratorEventHud::ChangeVisibilityOfPlayAndBackButtonsForFtue() {
  _playAndBackButtonsAreHiddenForFtue = !_playAndBackButtonsAreHiddenForFtue;
  for (const Ref<SceneObject>& button : {_playBtn, _exitBtn})
    button->SetActive(!_playAndBackButtonsAreHiddenForFtue);
}
