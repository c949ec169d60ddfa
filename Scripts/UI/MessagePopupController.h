#pragma once

#include <functional>
#include <string>

#include "Engine/Data/Enum.h"
#include "Scripts/UI/PopupController.h"

/// A message, or a question that the player confirms or declines.
class MessagePopupController : public PopupController {
  FIELDS(PopupController)

 public:
  INNER_ENUM(MessageType, Info, Confirm)
  /// Texts are named by their keys.
  struct Message {
    MessageType Type = MessageType::Info;
    std::string MsgKey, TitleKey;
    bool SmallSize = false;
    std::function<void(bool)> Callback;  ///< hears whether the player has confirmed
    bool Persistent = false;
    bool ShowUserId = false;
    bool ForceEnableBackButton = false;
    std::string ConfirmKey, DismissKey;  ///< the usual ones when empty
  };
  void Init(Message message);
};
