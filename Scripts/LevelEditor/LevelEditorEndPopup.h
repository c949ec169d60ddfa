#pragma once

#include <functional>
#include <string>

#include "Scripts/UI/Framework/PopupController.h"

class Text;

/// Tells a designer how a test play has ended.
class LevelEditorEndPopup : public PopupController {
  FIELDS(PopupController, _messageText)
  METHODS(Confirm)

 public:
  /// Opens the popup, whose button starts the level again. Does nothing without an interface.
  static void Open(const std::string& msg);

  void Init(const std::string& msg, std::function<void()> callback);
  void Confirm();

 private:
  Ref<Text> _messageText;
  std::function<void()> _callback;
};
