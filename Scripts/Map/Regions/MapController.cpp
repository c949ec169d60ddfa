#include "Scripts/Map/Regions/MapController.h"

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/MetaGameModeUtils.h"
#include "Scripts/App/Startup/StartupEvents.h"
#include "Scripts/Map/Characters/ChatBubblePopupController.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/Map/Regions/RegionSectorManager.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Popups/MessagePopupController.h"

REGISTER(MapController)

void MapController::OnStarted() {
  UIManager::Instance()->BlockMapControlInput();
  Events::AddListener(this, &MapController::OnAndroidBackButton);
  EnableMaps(true, true);
}

void MapController::EnableMaps(bool enable, bool firstTimeLoad) {
  _mapIsReady = false;
  _mapRoot->SetActive(enable);
  if (enable) StartRoutine(&MapController::WaitForSectors);
}

Task<> MapController::WaitForSectors() {
  co_await NextFrame();
  co_await Until([] { return RegionSectorManager::Instance()->Loaded(); });
  Events::Raise(MapSceneLoadedEvent());
  if (!GameManager::Instance()->IsStartUpCompleted()) {
    Events::AddListener(this, &MapController::OnStartupComplete);
    co_return;
  }
  Ref<TransitionScreen> cover = GameCanvas::Instance()->TransitionScreen();
  if (cover->IsOn())
    cover->CloseTransitionScreen(Bind([this] { _mapIsReady = true; }));
  else
    _mapIsReady = true;
  MetaGameModeUtils::RefreshMetaGameMode();
  UIManager::Instance()->CloseMapHUD(false, false);
  UIManager::Instance()->OpenMapHUD();
}

void MapController::OnStartupComplete(const StartupCompleteEvent&) {
  Events::RemoveListener(this, &MapController::OnStartupComplete);
  _mapIsReady = true;
  Events::Raise(ExecuteCommandEvent());
}

void MapController::OnAndroidBackButton(const AndroidBackButtonEvent&) {
  if (!_mapIsReady) return;  // the title or a level stands in front of it
  if (QuestManager::Instance().InQuestSequence() ||
      GameCanvas::Instance()->TransitionScreen()->IsOn())
    return;
  Ref<UIManager> interface = UIManager::Instance();
  bool isFree = interface->PopupCount() == 0 && !interface->BlockingInput();
  bool isOnlyChatting =
      interface->PopupCount() == 1 && interface->IsPopupActive<ChatBubblePopupController>();
  if (isFree || isOnlyChatting) AskToQuitGame();
}
