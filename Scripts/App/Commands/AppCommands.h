#pragma once

#include <string>

#include "Scripts/App/Commands/AbstractCommand.h"

/// The commands that the application itself queues, nearly all of which open one popup:
///   Commands().AddCommand(AppCommands::OpenRateOurGame());
namespace AppCommands {

/// The system's own question whether notifications may be sent.
Owner<AbstractCommand> OpenAskToAskNative();
// The game's question before that; only iOS needs one.
Owner<AbstractCommand> OpenAskToAsk();
Owner<AbstractCommand> OpenAskToAskRewarded();

Owner<AbstractCommand> OpenClientUpdate(const std::string& appStoreLink,
                                        const std::string& googlePlayLink, bool force);
Owner<AbstractCommand> OpenFreeLivesRefill();
Owner<AbstractCommand> OpenRateOurGame();
Owner<AbstractCommand> OpenSurvey(const std::string& url);
Owner<AbstractCommand> OpenTextCRM();
Owner<AbstractCommand> OpenToS(const std::string& countryCode);

}  // namespace AppCommands
