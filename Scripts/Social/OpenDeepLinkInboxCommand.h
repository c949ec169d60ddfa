#pragma once

#include "Scripts/App/Commands/OpenPopupCommand.h"

/// Where the link bwk://inbox leads. There is no inbox to open yet, so it ends at once.
class OpenDeepLinkInboxCommand : public AbstractCommand {
 public:
  CommandType Type() const override { return CommandType::FORCE_OPEN_UI; }
  bool CanExecute() const override { return OpenPopupCommand::IsMapFree(); }
  void Execute() override { Complete(); }
};
