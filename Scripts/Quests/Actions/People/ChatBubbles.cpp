#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Characters/ChatBubblePopupController.h"
#include "Scripts/Quests/Actions/ActionShapes.h"
#include "Scripts/UI/Framework/GameCanvas.h"

namespace {

/// Lets a character on the map say something. The state does not wait for it.
class OpenCharacterChatBubblePopup : public GraphAction {
  FIELDS(GraphAction, locString, disableRaycastBlock, maxWidth, canvasPosition,
         portraitCanvasPosition, hideTail, createNewScrimLayer, autoDestroyDelay, character,
         characterName, delay, closeOnExit)

 public:
  void OnEnter(const Finisher& finish) override {
    StartRoutine(&OpenCharacterChatBubblePopup::Open, finish);
  }
  void OnExit() override {
    _hasLeft = true;
    if (closeOnExit && _bubble) UIManager::Instance()->ClosePopup(_bubble);
  }

 private:
  Task<> Open(Finisher finish) {
    co_await NextFrame();
    if (delay > 0) co_await Seconds(delay);
    Ref<CharacterMover> speaker = FindSpeaker();
    finish();
    if (!speaker || (_hasLeft && closeOnExit)) co_return;
    GetGraph()->SetObject("LastSpeaker", speaker->Object());
    PopupOptions options{.doNotUseScrimLayer = true,
                         .createNewScrimLayer = createNewScrimLayer,
                         .closeAllChats = false};
    auto opened = co_await UIManager::Instance()->OpenPopupAsync(
        &Class::Of<ChatBubblePopupController>(), options);
    if (!opened) co_return;
    _bubble = static_cast<ChatBubblePopupController*>(opened.Get());
    if (_hasLeft && closeOnExit) co_return UIManager::Instance()->ClosePopup(_bubble);
    bool isWide = GameCanvas::Instance()->IsLandscape();
    _bubble->Setup(locString, speaker ? speaker->chatBubbleAnchor : nullptr,
                   isWide ? canvasPosition : portraitCanvasPosition, autoDestroyDelay, maxWidth,
                   disableRaycastBlock, hideTail, {});
  }

  /// If the named character is missing, the last speaker speaks, or else the main character.
  Ref<CharacterMover> FindSpeaker() const {
    Ref<CharacterMover> found = FindCharacter(characterName, OrOwner(character));
    if (!found && characterName != Characters::None)
      found = FindCharacter(Characters::None, GetGraph()->GetObject("LastSpeaker"));
    return found ? found : CharacterManager::Instance()->MainCharacter();
  }

  std::string locString;
  bool disableRaycastBlock = true;
  float maxWidth = ChatBubblePopupController::DEFAULT_MAX_BUBBLE_WIDTH;
  Vector2 canvasPosition, portraitCanvasPosition;
  bool hideTail = false, createNewScrimLayer = false;
  float autoDestroyDelay = 0;
  Ref<SceneObject> character;
  Characters characterName = Characters::None;
  float delay = 0;
  bool closeOnExit = false;

  Ref<ChatBubblePopupController> _bubble;
  bool _hasLeft = false;
};
REGISTER(OpenCharacterChatBubblePopup)

}  // namespace
