#pragma once

#include <string>

#include "Scripts/UI/Framework/PopupController.h"

class Text;
struct TransactionErrorEvent;

/// Blocks the game during a purchase, a sign-in or a download. The caller closes it; a failed call
/// to the back end does too.
class PendingActionController : public PopupController {
  FIELDS(PopupController, _message)

 public:
  void Init(const std::string& key = "");
  /// An empty key keeps the message.
  void SetMessage(const std::string& key);

 protected:
  void OnCreated() override;

 private:
  void OnTransactionError(const TransactionErrorEvent& event) { ClosePopup(); }

  Ref<Text> _message;
};
