#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Math/Rect.h"
#include "Scripts/UI/Framework/PopupController.h"

class Text;

/// A message, or a question that the player confirms or declines.
class MessagePopupController : public PopupController {
  FIELDS(PopupController, _headerText, _messageText, _userIdText, _closeButton, _confirmButton,
         _dismissButton, _confirmText, _dismissText, _backingImage, _noCloseInsetSprite,
         _rootTransform, _smallSize, _smallPosition, _smallMargins, _turnOffWhenSmall)
  METHODS(Confirm)

 public:
  enum class MessageType { Info, Confirm };
  /// Texts are named by their keys.
  struct Message {
    MessageType Type = MessageType::Info;
    std::string MsgKey, TitleKey;
    bool SmallSize = false;
    std::function<void(bool)> Callback;  ///< gets true if the player confirms
    bool Persistent = false;
    bool ShowUserId = false;
    bool ForceEnableBackButton = false;  ///< lets the back key decline a question
    std::string ConfirmKey, DismissKey;  ///< empty for the usual ones
    bool ConfirmingHarms = false;        ///< the green button, on the right, then declines
    Ref<PopupController> Asker;          ///< once it is gone, the question is declined
  };
  void Init(Message message);
  /// `localizedMessage` replaces the message's key.
  void InitPreLocalizedMessage(const std::string& localizedMessage, Message message);

  void Confirm();
  void OnCancel() override;

 protected:
  void Tick() override;
  void HandleBackSoftButton() override;
  const Ref<Button>& ConfirmButton() const { return _confirmButton; }

 private:
  void TakeSmallForm();
  void SwapButtons();
  void Answer(bool confirmed);

  Ref<Text> _headerText, _messageText, _userIdText;
  Ref<Button> _closeButton, _confirmButton, _dismissButton;
  Ref<Text> _confirmText, _dismissText;
  Ref<Image> _backingImage;
  Asset<Sprite> _noCloseInsetSprite;  // the panel of a question, which has no close button
  Ref<Rectangle> _rootTransform;
  Vector2 _smallSize, _smallPosition;
  Insets _smallMargins;
  std::vector<Ref<SceneObject>> _turnOffWhenSmall;
  std::function<void(bool)> _callback;
  Ref<PopupController> _asker;
  bool _handleBackButton = false;
};

void ShowMessage(MessagePopupController::Message message);
/// Asks in a small popup before something is given up. Calls back only if the player confirms.
void AskBeforeHarm(const std::string& textKey, const std::string& titleKey,
                   std::function<void()> onConfirmed, const Ref<PopupController>& asker = {});
/// Called by the back key at the title and on the map.
void AskToQuitGame();
