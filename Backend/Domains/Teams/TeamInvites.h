#pragma once

#include "Backend/Server/Domain.h"

/// The codes in the links with which members invite others.
namespace TeamInvites {

std::map<std::string, Domain::Function> Functions();

/// Who has made this code for this team; empty for any other code.
std::string SenderOf(const Request& request, const std::string& teamId, const std::string& code);

}  // namespace TeamInvites
