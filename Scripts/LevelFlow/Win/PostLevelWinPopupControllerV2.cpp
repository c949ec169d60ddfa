#include "Scripts/LevelFlow/Win/PostLevelWinPopupControllerV2.h"

#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Win/PostLevelWinManager.h"
#include "Scripts/LevelFlow/Win/PostLevelWinModule.h"
#include "Scripts/LiveEvents/Framework/BaseEventHUD.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(PostLevelWinPopupControllerV2)

namespace {

void RefreshDisplayBehindLevel() {
  Ref<UIManager> interface = UIManager::Instance();
  if (MetaGameModeUtils::IsEventOnScene()) {
    if (Ref<BaseEventHUD> display = interface->EventHud()) display->UpdateHUD();
  } else if (Ref<MapHUD> display = interface->MapHUD()) {
    display->ShowTopUI(false, true);
    display->EnableInventoryUpdates(true);
    display->UpdateHUD();
  }
}

}  // namespace

void PostLevelWinPopupControllerV2::Init() {
  Clock::SetScale(1);
  PopupController::Init();
  SkipStateChanged(false);
  if (Ref<BoardHUD> display = UIManager::Instance()->BoardHUD()) display->ShowToolBar(false);
  for (const Asset<Template>& moduleTemplate : _moduleTemplates) AddModule(moduleTemplate);
  RunNextModule();
}

void PostLevelWinPopupControllerV2::AddModule(const Asset<Template>& moduleTemplate) {
  auto module = Templates::Make<PostLevelWinModule>(moduleTemplate.Key(), Object());
  if (!module) return;
  module->Object()->SetActive(false);
  module->Init([this] { OnModuleComplete(); });
  _modules.push_back(module);
}

void PostLevelWinPopupControllerV2::RunNextModule() {
  while (currentModuleIndex < _modules.size() && !_modules[currentModuleIndex]->CanRunModule())
    ++currentModuleIndex;
  if (currentModuleIndex == _modules.size()) return OnCancel();

  currentModule = _modules[currentModuleIndex];
  currentModule->Object()->SetActive(true);
  currentModule->Object()->MoveToFront();
  if (_tapToContinue) _tapToContinue->Object()->MoveToFront();
  _skipListener = currentModule->CanSkip.Changed().Add(
      [this](bool, bool canSkip) { SkipStateChanged(canSkip); });
  currentModule->CanSkip.NotifyChanged();
  currentModule->Run();
}

void PostLevelWinPopupControllerV2::OnModuleComplete() {
  Ref<PostLevelWinModule> module = std::exchange(currentModule, nullptr);
  if (const Ref<SceneObject>& effect = module->GetTransitionEffect()) effect->SetParent(Object());
  module->Object()->SetActive(false);
  module->CanSkip.Changed().Remove(_skipListener);
  SkipStateChanged(false);
  ++currentModuleIndex;
  if (IsClosing()) return;
  RefreshScrimState(ScrimController::ScrimImageState::On);
  RunNextModule();
}

void PostLevelWinPopupControllerV2::SkipStateChanged(bool canSkip) {
  if (_tapToContinue) _tapToContinue->Object()->SetActive(canSkip);
}

void PostLevelWinPopupControllerV2::RefreshScrimState(ScrimController::ScrimImageState state) {
  // The scrim belongs to the topmost popup.
  Ref<ScrimController> scrim = ScrimController::Instance();
  if (scrim->IsSceneObjectInActiveScrimLayer(Object())) scrim->SetScrimImageState(state);
}

void PostLevelWinPopupControllerV2::TapSkipCurrentModule() {
  if (currentModule && !IsClosing()) currentModule->TrySkip();
}

void PostLevelWinPopupControllerV2::HandleBackSoftButton() {
  PopupController::HandleBackSoftButton();
  TapSkipCurrentModule();
}

void PostLevelWinPopupControllerV2::OnCancel() {
  if (IsClosing()) return;
  RefreshScrimState(ScrimController::ScrimImageState::Off);
  RefreshDisplayBehindLevel();
  ClosePopup([this] { OnPopupClosed(); });
}

void PostLevelWinPopupControllerV2::OnPopupClosed() {
  PostLevelWinManager& win = PostLevelWinManager::Instance();
  // While a transition is shown, the player is already on the way to the next level or the map.
  if (BoardManager::Exists() && !GameCanvas::Instance()->TransitionScreen()->IsOn()) {
    bool hasNeverPaid = PlayerRecord().maxSpend < 1;
    BoardManager::Instance()->QuitBoard(win.IsInterstitialAdReady() && hasNeverPaid);
  }
  win.PostLevelWinAnalytics(WinModule::rewards, WinAction::exit);
  win.Reset();
}
