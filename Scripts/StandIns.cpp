// What is built beside the application root, in its simplest form, so that the game can start
// meanwhile. Whoever builds one of these classes takes its part out of here.

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/AbstractCommand.h"
#include "Scripts/App/AudioManager.h"
#include "Scripts/App/CommandQueue.h"
#include "Scripts/UI/ComponentController.h"
#include "Scripts/UI/GameCanvas.h"
#include "Scripts/UI/PopupController.h"
#include "Scripts/UI/ScreenFader.h"
#include "Scripts/UI/TransitionScreen.h"
#include "Scripts/UI/UIManager.h"

// CommandQueue

CommandQueue::CommandQueue() = default;
CommandQueue::~CommandQueue() = default;
void CommandQueue::AddCommand(Owner<AbstractCommand>, bool, ExclusivityType) {}
void CommandQueue::ExecuteCommand() {}
void CommandQueue::FlushCommandQueue() {}
void CommandQueue::ResetCommandsExecutedThisMapLoad() {}
void CommandQueue::SetConfig(const Config&) {}
void CommandQueue::SetDefaultConfig() {}
void CommandQueue::RemoveListeners() {}

// AbstractCommand

void AbstractCommand::Complete() { Events::Raise(CommandCompleteEvent{.CompletedCommand = this}); }
std::string AbstractCommand::ToString() const { return ""; }

// AudioManager

REGISTER(AudioManager)
class MusicPlayer : public Component {
  FIELDS(Component)
};
void AudioManager::PlaySound(AudioIdentifier, float, bool, float, float, float, float) {}
void AudioManager::OnStarted() {}
void AudioManager::Tick() {}
void AudioManager::OnDestroyed() { SceneSingleton::OnDestroyed(); }

// InteractableUIElement, ComponentController, PopupController

REGISTER(InteractableUIElement)
void InteractableUIElement::OnCreated() {}
void InteractableUIElement::SetInteractablesEnabled(bool) {}

REGISTER(ComponentController)
void ComponentController::Init() {}
std::vector<Ref<Control>> ComponentController::GetPopupInteractableElements() { return {}; }

REGISTER(PopupController)
class SpinnerOverlayPopupController : public PopupController {
  FIELDS(PopupController)
};
void PopupController::Init() {}
void PopupController::ClosePopup(std::function<void()> callback) {
  UIManager::Instance()->ClosePopup(this);
  if (callback) callback();
}
void PopupController::OnCreated() {}
void PopupController::OnDestroyed() {}
std::vector<Ref<Control>> PopupController::GetPopupInteractableElements() { return {}; }
void PopupController::TransitionIn(PopupAnimationState) {}
void PopupController::TransitionOut(PopupAnimationState) {}
Task<> PopupController::WaitUntilState(PopupAnimationState) { return DoneTask(); }
void PopupController::HandleBackSoftButton() {}

// UIManager

class BoardHUD;
class MapHUD;
class BaseEventHUD;
REGISTER(UIManager)
void UIManager::OpenPopup(const Class&, PopupOptions, Completion<Ref<PopupController>> callback) {
  callback(nullptr);
}
void UIManager::ClosePopup(const Ref<PopupController>& popup) { popup->Object()->Destroy(); }
PopupController* UIManager::FindActivePopup(const Class&) const { return nullptr; }
void UIManager::OpenMapHUD(bool, bool, bool, bool, bool, std::function<void()> onComplete) {
  if (onComplete) onComplete();
}
void UIManager::CloseMapHUD(bool, bool) {}
void UIManager::OpenBoardHUD(bool, std::function<void()> callback) {
  if (callback) callback();
}
void UIManager::CloseBoardHUD(bool) {}
Ref<MapHUD> UIManager::MapHUD() const { return nullptr; }
Ref<BoardHUD> UIManager::BoardHUD() const { return nullptr; }
Ref<BaseEventHUD> UIManager::EventHud() const { return nullptr; }
void UIManager::OnCreated() {}
void UIManager::OnDestroyed() { SceneSingleton::OnDestroyed(); }

// GameCanvas

class UIGroup : public Component {
  FIELDS(Component)
};
REGISTER(GameCanvas)
void GameCanvas::InitSafeArea() {}
void GameCanvas::ClearBackground() {}
void GameCanvas::OnCreated() { PersistentSceneSingleton::OnCreated(); }
void GameCanvas::OnStarted() {}
void GameCanvas::OnDestroyed() { PersistentSceneSingleton::OnDestroyed(); }
void GameCanvas::OnRectChanged() {}

// TransitionScreen

REGISTER(TransitionScreen)
void TransitionScreen::ShowTransitionScreen(std::function<void()> onComplete, TransitionType,
                                            bool) {
  _isOn = true;
  Events::Raise(TransitionScreenInEvent());
  if (onComplete) onComplete();
}
void TransitionScreen::CloseTransitionScreen(std::function<void()> onComplete) {
  _isOn = false;
  if (onComplete) onComplete();
  Events::Raise(TransitionScreenOutEvent());
}
void TransitionScreen::OnTransitionIn() {}
void TransitionScreen::OnTransitionOut() {}

// ScreenFader

REGISTER(ScreenFader)
Task<> ScreenFader::FadeOutToOpaqueTask(float duration, float) { co_await RealSeconds(duration); }
Task<> ScreenFader::FadeInToTransparentTask(float duration) { co_await RealSeconds(duration); }
void ScreenFader::OnCreated() {}


// MessagePopupController, LifeRefillPopupController

#include "Scripts/UI/LifeRefillPopupController.h"
#include "Scripts/UI/MessagePopupController.h"

REGISTER(MessagePopupController)
void MessagePopupController::Init(Message) { PopupController::Init(); }
REGISTER(LifeRefillPopupController)

// StartupScreenController

#include "Engine/Scene/Scenes.h"
#include "Scripts/App/StartupEvents.h"

class StartupScreenController : public Component {
  FIELDS(Component, _playButton)
  METHODS(OnPlayButton)

 public:
  void OnPlayButton() {
    waitForButtonPress = false;
    UIManager::Instance()->UnBlockMapControlInput();
    Events::Raise(PressPlayEvent());
  }

 protected:
  void OnStarted() override {
    Events::AddListener(this, &StartupScreenController::OnShowPlayButton);
    Events::AddListener(this, &StartupScreenController::OnStartupComplete);
  }

 private:
  void OnShowPlayButton(const ShowPlayButtonEvent&) {
    if (!waitForButtonPress) return OnPlayButton();
    _playButton->SetActive(true);
    Events::Raise(TitleAnimationCompleteEvent());
  }
  void OnStartupComplete(const StartupCompleteEvent&) { Scenes::Unload("Startup"); }

  static inline bool waitForButtonPress = true;
  static inline const Reset reset{[] { waitForButtonPress = true; }};
  Ref<SceneObject> _playButton;
};
REGISTER(StartupScreenController)
