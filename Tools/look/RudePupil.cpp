#include "Tools/look/RudePupil.h"

#include <stdexcept>

#include "Engine/App/Device.h"
#include "Engine/App/Engine.h"
#include "Engine/Core/Format.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Graphs/Graph.h"
#include "Engine/Time/Clock.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/LevelFlow/Rewards/ProgressionBonusPopup.h"
#include "Scripts/Quests/Dialogue/DialogPanelController.h"
#include "Scripts/Quests/Tutorials/FTUEDialoguePopup.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Scrim/ScrimController.h"
#include "Tools/look/Sight.h"

namespace {

constexpr double LongestLesson = 180;  // seconds

bool IsTaught() {
  if (!FTUEManager::Exists()) return false;
  return FTUEManager::Instance()->InFtueSequence() || FTUEManager::Instance()->FtueObjectsExist();
}

Ref<PopupController> TopPopup() {
  const auto& popups = UIManager::Instance()->ActivePopups();
  return popups.empty() ? nullptr : popups.back().Controller;
}

Vector2 OnScreen(const SceneObject& object) {
  return GameCanvas::Instance()->Canvas()->GetCamera()->WorldToScreen(object.Position());
}

Ref<SceneObject> ShownHand() {
  for (const char* name : {"FTUEHand_ItemSelect", "FTUEHand_Sprite", "FTUEHand_UI"}) {
    if (Ref<SceneObject> hand = World::FindByName(name)) return hand;
  }
  return nullptr;
}

/// The tip of the lesson's hand, or anywhere.
Vector2 ShownPoint() {
  Ref<SceneObject> hand = ShownHand();
  return hand ? OnScreen(*hand) : Device::ScreenSize() / 2;
}

std::string WhereItStands() {
  std::string text;
  for (const Ref<SceneObject>& lesson : FTUEManager::Instance()->Object()->Children()) {
    if (auto graph = lesson->Get<Graph>())
      text += Format("{0} stands at {1}. ", graph->FileKey(), graph->StateName());
  }
  if (Ref<PopupController> top = TopPopup()) text += top->Object()->Name() + " is open. ";
  if (ScrimController::Instance()->ScrimEnabled()) text += "It is dark. ";
  return text;
}

}  // namespace

void RudePupil::Learn() {
  for (double end = Clock::Unscaled() + LongestLesson; IsTaught();) {
    if (Clock::Unscaled() > end) throw std::runtime_error("No way leads on. " + WhereItStands());
    Misbehave();
    _finger.Wait(0.6);
    Follow();
    _finger.Wait(0.6);
  }
  _finger.Wait(1);
  if (!TopPopup() && ScrimController::Instance()->ScrimEnabled())
    throw std::runtime_error("It stays dark");
}

void RudePupil::Misbehave() {
  const Vector2 shown = ShownPoint(), screen = Device::ScreenSize();
  switch (_whim++ % Whims) {
    case 0:
      _finger.Tap(shown);
      _finger.Wait(0.25);
      return _finger.Tap(shown);
    case 1:
      for (Vector2 place : {Vector2{0.2f, 0.3f}, Vector2{0.8f, 0.5f}, Vector2{0.5f, 0.95f}})
        _finger.Tap(screen * place);
      return;
    case 2:
      return _finger.Press("Escape");
    case 3:
      return Turn();
    case 4:
      for (int taps = 0; taps < 5; ++taps) _finger.Tap(shown);
      return;
  }
}

void RudePupil::Turn() {
  const Vector2 screen = Device::ScreenSize();
  _engine.GetWindow().Resize(static_cast<int>(screen.y), static_cast<int>(screen.x));
}

/// Decorates a cake when no hand shows the way.
void RudePupil::Decorate() {
  for (const char* step : {"Patterns/First", "Accept", "Praise/Continue"}) {
    if (Sight::Find(step).empty()) continue;
    try {
      _finger.Tap(step);
    } catch (const std::runtime_error&) {  // not yet
    }
    _finger.Wait(0.5);
  }
}

/// Does what the lesson shows, or what leads on from the open popup.
void RudePupil::Follow() {
  if (!IsTaught()) return;
  if (CakeDecoratorEventManager::SceneIsLoaded() && !ShownHand()) return Decorate();
  if (World::FindByName("FTUEHand_ItemSelect")) return _finger.Hold(ShownPoint(), 1);
  if (DialogPanelController::Exists()) DialogPanelController::Instance()->OnTapEvent();
  Ref<PopupController> top = TopPopup();
  if (ShownHand() || (top && top->Get<FTUEDialoguePopup>())) return _finger.Tap(ShownPoint());
  if (auto reward = top ? top->Get<ProgressionBonusPopup>() : nullptr)
    reward->OnUserClick();
  else if (top)
    top->OnCancel();
}
