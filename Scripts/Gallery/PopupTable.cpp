/*
 * Opens the common popups with sample content and plays the covers of the screen. The popup
 * methods go through Open, which asks UIManager for a popup of the given type and lets a callback
 * fill it in; the message popups share Message on top of that. Wait and Spin end their pretended
 * work with a timer.
 */
#include "Engine/Data/Register.h"
#include "Engine/Input/Touch.h"
#include "Engine/Time/Timers.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Popups/ClientUpdatePopupController.h"
#include "Scripts/UI/Popups/CommonPopups.h"
#include "Scripts/UI/Popups/MessagePopupController.h"
#include "Scripts/UI/Popups/NotEnoughStarsPopupController.h"
#include "Scripts/UI/Popups/PendingActionController.h"

/// Shows the common popups, and the covers of the screen.
class PopupTable : public Component {
  FIELDS(Component)
  METHODS(Info, Question, Small, Update, Stars, Rate, Wait, Spin, Cover, Dream)

 public:
  void Info() { Message({.MsgKey = "Generic_Network_Error", .TitleKey = "Title_Network_Error"}); }
  void Question() {
    Message({.Type = MessagePopupController::MessageType::Confirm,
             .MsgKey = "Generic_Download_Error",
             .TitleKey = "Title_Download_Error",
             .ConfirmKey = "Retry"});
  }
  void Small() {
    Message(
        {.MsgKey = "Generic_Network_Error", .TitleKey = "Title_Network_Error", .SmallSize = true});
  }
  void Update() {
    Open<ClientUpdatePopupController>([](auto& popup) { popup.Init("", "", false); });
  }
  void Stars() {
    Open<NotEnoughStarsPopupController>([](auto& popup) { popup.Init(nullptr); });
  }
  void Rate() {
    Open<RateOurGamePopupController>([](auto& popup) { popup.Init(); });
  }
  void Wait() {
    Open<PendingActionController>([](PendingActionController& popup) {
      popup.Init("Downloading");
      // The lambda holds a bare reference to the popup, so it is bound to the popup and not to
      // this component, which may well live longer.
      Timers::After(3, popup.Bind([&popup] { popup.OnCancel(); }));
    });
  }
  void Spin() {
    // Borrows the rating popup to show a loading spinner for three seconds.
    Open<RateOurGamePopupController>([](auto& popup) {
      popup.Init();
      popup.SetLoadingSpinnerEnabled(true);
      Timers::After(3, popup.Bind([&popup] { popup.SetLoadingSpinnerEnabled(false); }));
    });
  }
  void Cover() { ShowCover(TransitionScreen::TransitionType::Casual); }
  void Dream() { ShowCover(TransitionScreen::TransitionType::Flashback); }

 protected:
  void OnCreated() override {
    // Turns the engine's back press into the game's own event. It is added once, because a second
    // handler would raise the event twice for one press.
    Input::BackPressed().Add(Bind([] { Events::Raise(AndroidBackButtonEvent()); }));
  }

 private:
  // T cannot be deduced from a lambda, so callers have to name it.
  template <class T>
  void Open(std::function<void(T&)> show) {
    // The callback keeps its own copy of show, since it may run after Open has returned.
    UIManager::Instance()->OpenPopup<T>([show](Ref<T> popup) { show(*popup); });
  }
  void Message(const MessagePopupController::Message& message) {
    // Copies the message, which is a temporary of the caller.
    Open<MessagePopupController>([message](auto& popup) { popup.Init(message); });
  }
  void ShowCover(TransitionScreen::TransitionType type) {
    Ref<TransitionScreen> cover = GameCanvas::Instance()->TransitionScreen();
    // The cover's own callback closes it again, so it just passes over the screen with nothing
    // loaded behind it.
    cover->ShowTransitionScreen([cover] { cover->CloseTransitionScreen(); }, type);
  }
};
REGISTER(PopupTable)
