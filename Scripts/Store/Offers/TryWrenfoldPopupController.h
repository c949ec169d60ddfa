#pragma once

#include <string>

#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/UI/Framework/PopupController.h"

/// Invites the player to another game of the same makers, until they have followed the link once.
class TryWrenfoldPopupController : public PopupController {
  FIELDS(PopupController)
  METHODS(Confirm)

 public:
  static Owner<AbstractCommand> MakeCommand(const std::string& storeLink);

  void Init(const std::string& storeLink);
  void Confirm();

 private:
  std::string _storeLink;
};
