#pragma once

#include "Backend/Server/Domain.h"

/// Receipts of the store. Used ones outlive their player, so that none pays twice.
namespace Purchases {

Domain Describe();

}  // namespace Purchases
