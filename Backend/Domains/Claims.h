#pragma once

#include <string>

#include "Backend/Server/Domain.h"

/// Remembers which device has taken a message. A claim can arrive twice, and the game then may get
/// only the second reply. It has to name the message again, or the game takes it for one that went
/// to another device.
namespace Claims {

Domain Describe();

/// Notes for three weeks that the caller's device takes a message. `table` has its id, and must
/// never reuse it.
void Note(const Request& request, const std::string& table, const Value& id);
/// Whether the caller's device has taken the message before.
bool IsRepeated(const Request& request, const std::string& table, const Value& id);

}  // namespace Claims
