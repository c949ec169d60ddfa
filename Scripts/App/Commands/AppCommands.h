#pragma once

#include <string>

#include "Scripts/App/Commands/AbstractCommand.h"

/// The application's own commands, most of which open a popup:
///   CommandQueue::Instance().AddCommand(AppCommands::OpenRateOurGame());
namespace AppCommands {

/// The system's question whether notifications may be sent.
Owner<AbstractCommand> OpenAskToAskNative();
// The game's question before that, which only iOS needs.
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
