#include "Engine/Animation/Motion.h"
#include "Engine/Interface/Canvas.h"
#include "Scripts/App/Core/TaskExtensions.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/LiveEvents/Framework/BaseEventHUD.h"
#include "Scripts/LiveEvents/Ladders/BaseLayerEventHud.h"
#include "Scripts/LiveEvents/Ladders/ILadderEventManager.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Scrim/ScrimController.h"

// UIManager's head-up displays, and how it blocks touches.

namespace {

constexpr float FadeSeconds = 0.5f;

/// The class of a mode's event display.
struct EventDisplayClass {
  MetaGameMode mode;
  const char* name;
};
constexpr EventDisplayClass EventDisplayClasses[] = {
    {MetaGameMode::LADDER, "LayerEventHud"},
    {MetaGameMode::TLL, "TenLayerEventHud"},
    {MetaGameMode::CD, "CakeDecoratorEventHud"},
};

bool HasClass(const SceneObject& display, const char* name) {
  const Class* type = Class::Find(name);
  return type && display.FindComponent(*type);
}

bool SuitsMode(const SceneObject& display, MetaGameMode mode) {
  return std::ranges::all_of(EventDisplayClasses, [&](const EventDisplayClass& row) {
    return !HasAny(mode, row.mode) || HasClass(display, row.name);
  });
}

/// Whether the display's event has ended.
bool IsOutdated(const SceneObject& display) {
  Ref<BaseLayerEventHud> ofLadder = display.Get<BaseLayerEventHud>();
  if (!ofLadder || !ofLadder->Manager()) return false;
  EventConfig event = ofLadder->Manager()->BaseCurrentEvent();
  return !event || event->IsExpired();
}

void Close(const Ref<SceneObject>& display, bool destroy) {
  if (!display) return;
  if (destroy)
    display->Destroy();
  else
    display->SetActive(false);
}

/// The mode whose own display replaces the map's.
std::optional<MetaGameMode> ModeWithOwnDisplay() {
  MetaGameMode mode =
      GameManager::Exists() ? GameManager::Instance()->CurrentMetaGameMode() : MetaGameMode{};
  if (HasAny(mode, MetaGameMode::LADDER)) return MetaGameMode::LADDER;
  if (HasAny(mode, MetaGameMode::TLL)) return MetaGameMode::TLL;
  if (CakeDecoratorEventManager::SceneIsLoaded()) return MetaGameMode::CD;
  return std::nullopt;
}

Task<Ref<SceneObject>> MakeDisplay(Asset<Template> reference, Ref<SceneObject> parent) {
  if (!reference) co_return nullptr;
  co_await reference.Load();
  co_return parent ? Templates::Make(reference, parent) : nullptr;
}

}  // namespace

UIManager::Display::Bring UIManager::BringDisplay(const Asset<Template>& reference,
                                                  bool isCinematic) {
  return [reference, isCinematic](Completion<Ref<SceneObject>> answer) {
    Ref<GameCanvas> canvas = GameCanvas::Instance();
    MainThreadContinue(MakeDisplay(reference, isCinematic ? canvas->GetCinematicTransform()
                                                          : canvas->GetHUDTransform()),
                       std::function<void(Ref<SceneObject>)>(answer));
  };
}

void UIManager::LoadCharacterDialogPanel() {
  _characterDialog.Want(BringDisplay(_dialogPanelReference, true), {});
}

void UIManager::OpenMapHUD(bool showTop, bool showBottom, bool showNotices, bool isInteractable,
                           bool addToScrim, std::function<void()> onComplete) {
  if (auto mode = ModeWithOwnDisplay()) {
    return OpenEventHUD(showTop, showBottom, isInteractable, addToScrim, *mode,
                        std::move(onComplete));
  }
  _mapHUD.Want(BringDisplay(_mapHUDReference), [=](const Ref<SceneObject>& display) {
    if (onComplete) onComplete();
    if (!display) return;
    display->SetActive(true);
    Ref<::MapHUD> hud = display->Get<::MapHUD>();
    hud->ShowTopUI(showTop, isInteractable);
    hud->ShowBottomUI(showBottom);
    hud->ScrimTopBar(addToScrim, true, true, true);
    hud->ShowNoticesUI(showNotices);
  });
  LoadCharacterDialogPanel();
}

void UIManager::CloseMapHUD(bool destroyInstance, bool destroyDialog) {
  CloseEventHUD(false, destroyDialog);
  _mapHUD.Then([=](const Ref<SceneObject>& display) { Close(display, destroyInstance); });
}

const Asset<Template>& UIManager::EventDisplayOf(MetaGameMode mode) const {
  switch (mode) {
    case MetaGameMode::CD:
      return _cakeDecoratorHUDReference;
    case MetaGameMode::TLL:
      return _tenLayerEventHUDReference;
    case MetaGameMode::LADDER:
      return _eventHUDReference;
    default:
      DebugLog::LogError(Format("Wrong MetaGameMode passed to OpenEventHUD: {0}", mode));
      return _mapHUDReference;
  }
}

void UIManager::OpenEventHUD(bool showTop, bool showBottom, bool isInteractable, bool addToScrim,
                             MetaGameMode ladderMode, std::function<void()> onComplete) {
  _eventHUD.Then([=](const Ref<SceneObject>& display) {
    if (display && !SuitsMode(*display, ladderMode)) display->Destroy();
  });
  auto bring = [this, ladderMode](Completion<Ref<SceneObject>> answer) {
    BringDisplay(EventDisplayOf(ladderMode))(answer);
  };
  _eventHUD.Want(bring, [=](const Ref<SceneObject>& display) {
    if (onComplete) onComplete();
    if (!display) return;
    display->SetActive(true);
    Ref<BaseEventHUD> hud = display->Get<BaseEventHUD>();
    if (!hud) return;
    hud->ShowTopUI(showTop, isInteractable);
    hud->ShowBottomUI(showBottom);
    hud->ScrimTopBar(addToScrim, true, true, true);
  });
  LoadCharacterDialogPanel();
}

void UIManager::CloseEventHUD(bool destroy, bool destroyDialog) {
  _eventHUD.Then([=](const Ref<SceneObject>& display) {
    if (display) Close(display, destroy || IsOutdated(*display));
  });
  if (destroyDialog)
    _characterDialog.Then([](const Ref<SceneObject>& panel) { Close(panel, true); });
}

void UIManager::OpenBoardHUD(bool active, std::function<void()> callback) {
  // A running fade would hide the display again.
  if (Ref<SceneObject> display = _boardHUD.Get()) Motions::StopAllOf(display, true);
  _boardHUD.Want(BringDisplay(_boardHUDReference), [=](const Ref<SceneObject>& display) {
    if (display) {
      display->SetActive(active);
      display->GetOrAdd<CanvasGroup>()->SetAlpha(1);
    }
    if (callback) callback();
  });
}

void UIManager::CloseBoardHUD(bool destroy) {
  _boardHUD.Then([=](const Ref<SceneObject>& display) { Close(display, destroy); });
}

void UIManager::FadeCloseBoardHUD(bool destroy, std::function<void()> callback) {
  _boardHUD.Then([=](const Ref<SceneObject>& display) {
    if (!display) return;
    Motions::StopAllOf(display);
    Motions::FadeTo(display, 0, FadeSeconds).OnEnd([=] {
      if (callback) callback();
      Close(display, destroy);
    });
  });
}

Ref<MapHUD> UIManager::MapHUD() const {
  Ref<SceneObject> display = _mapHUD.Get();
  return display ? display->Get<::MapHUD>() : nullptr;
}

Ref<BoardHUD> UIManager::BoardHUD() const {
  Ref<SceneObject> display = _boardHUD.Get();
  return display ? display->Get<::BoardHUD>() : nullptr;
}

Ref<BaseEventHUD> UIManager::EventHud() const {
  return GetEventHudInstanceComponent<BaseEventHUD>();
}

void UIManager::BlockAllInput(BlockInputType blockType) {
  auto flag = static_cast<unsigned>(blockType);
  if (_blockInputMask & flag) return;
  _blockInputMask |= flag;
  if (ScrimController::Exists()) ScrimController::Instance()->BlockInput(true);
}

void UIManager::UnBlockAllInput(BlockInputType blockType) {
  _blockInputMask &= ~static_cast<unsigned>(blockType);
  if (_blockInputMask == 0 && ScrimController::Exists())
    ScrimController::Instance()->BlockInput(false);
}

void UIManager::OnRestart(const ApplicationRestartEvent&) {
  CloseMapHUD(true);
  CloseEventHUD(true);
  CloseBoardHUD(true);
  _blockInputMask = 0;
  UnBlockAllInput();
  UnBlockMapControlInput();
}
