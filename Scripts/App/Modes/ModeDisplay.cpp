#include "Scripts/App/Modes/InMode.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/LiveEvents/Framework/BaseEventHUD.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/UI/Framework/UIManager.h"

using enum MetaGameMode;

namespace MetaGameModeUtils {
namespace {

/// Calls `call` with the display that is shown, the event's or the map's.
template <class Call>
void WithMapDisplay(Call call) {
  Ref<UIManager> interface = UIManager::Instance();
  if (IsEventOnScene()) {
    if (Ref<BaseEventHUD> display = interface->EventHud()) call(*display);
  } else if (Ref<MapHUD> display = interface->MapHUD()) {
    call(*display);
  }
}

}  // namespace

void ShowMapHUDInCurrentGameMode(bool enabled) {
  Ref<UIManager> interface = UIManager::Instance();
  if (IsEventOnScene()) {
    if (Ref<BaseEventHUD> display = interface->EventHud()) display->ShowEventHUDUI(enabled);
  } else if (Ref<MapHUD> display = interface->MapHUD()) {
    display->ShowMapHUDUI(enabled);
  }
}

void ShowTopScrimBar() {
  WithMapDisplay([](auto& display) { display.ScrimTopBar(true, true, false, false); });
}

void HideTopScrimBar() {
  bool isInLevel = GameSceneManager::Instance()->CurrentSceneType() == SceneType::BoardScene;
  WithMapDisplay([isInLevel](auto& display) {
    if (isInLevel) display.ShowTopUI(false, true);
    display.ScrimTopBar(false, true, false, true);
  });
}

}  // namespace MetaGameModeUtils
