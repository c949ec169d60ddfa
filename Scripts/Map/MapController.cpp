#include "Scripts/Map/MapController.h"

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/AbstractCommand.h"
#include "Scripts/App/AppEvents.h"
#include "Scripts/App/GameManager.h"
#include "Scripts/App/MetaGameModeUtils.h"
#include "Scripts/App/StartupEvents.h"
#include "Scripts/Map/ChatBubblePopupController.h"
#include "Scripts/Map/MapEvents.h"
#include "Scripts/Map/RegionSectorManager.h"
#include "Scripts/Quests/QuestManager.h"
#include "Scripts/UI/GameCanvas.h"
#include "Scripts/UI/MessagePopupController.h"
#include "Scripts/UI/TransitionScreen.h"
#include "Scripts/UI/UIManager.h"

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
