#pragma once

#include "Backend/Domains/TeamEvents/TeamEventTables.h"
#include "Backend/Server/Domain.h"

/// Members take orders, fill them and turn them in.
namespace OrderDesk {

std::map<std::string, Domain::Function> Functions();

}  // namespace OrderDesk
