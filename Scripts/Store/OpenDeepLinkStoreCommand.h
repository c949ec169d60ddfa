#pragma once

#include "Scripts/App/Commands/OpenPopupCommand.h"

/// Where the link bwk://store leads. There is no store to open yet, so it ends at once.
class OpenDeepLinkStoreCommand : public AbstractCommand {
 public:
  CommandType Type() const override { return CommandType::FORCE_OPEN_UI; }
  bool CanExecute() const override { return OpenPopupCommand::IsMapFree(); }
  void Execute() override { Complete(); }
};
