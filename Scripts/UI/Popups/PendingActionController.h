#pragma once

#include <string>

#include "Scripts/UI/Framework/PopupController.h"

class Text;
struct TransactionErrorEvent;

/// Keeps the player waiting while something is done that must not be disturbed: a purchase, a
/// sign-in, a download. Whoever opened it closes it; a failed call of the back end does too.
class PendingActionController : public PopupController {
  FIELDS(PopupController, _message)

 public:
  void Init(const std::string& key = "");
  /// Leaves the message as it is when the key is empty.
  void SetMessage(const std::string& key);

 protected:
  void OnCreated() override;

 private:
  void OnTransactionError(const TransactionErrorEvent& event) { ClosePopup(); }

  Ref<Text> _message;
};
