#pragma once

#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/StreakLeague/InfiniteStreakLeagueEventManager.h"
#include "Scripts/UI/Framework/PopupController.h"

/// Explains the events of a family. Closes at once if there is no current event.
template <class Manager>
class GenericRulesPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  void Init(std::function<void()> onClose) {
    _onClose = std::move(onClose);
    Ref<Manager> manager = PlayerEventManager::Get<Manager>();
    if (!manager || !manager->CurrentEvent()) return OnCancel();
    PopupController::Init();
  }
  void OnCancel() override { ClosePopup(std::exchange(_onClose, nullptr)); }

 private:
  std::function<void()> _onClose;
};

/// Explains the five machines.
class InfiniteStreakLeagueRulesPopupController
    : public GenericRulesPopupController<InfiniteStreakLeagueEventManager> {
  FIELDS(GenericRulesPopupController)

 public:
  static void Open(std::function<void()> onClose);
};
