#pragma once

#include "Backend/Server/Domain.h"

/// Validates receipts. Each is valid only for the first account that sends it, until the store has
/// finished the purchase. So a lost reply costs the player nothing.
namespace Purchases {

Domain Describe();

/// The products that the caller has bought, by their transactions.
ValueMap Of(const Request& request);

// For the store, which shares a key with the back end.
std::string SignReceipt(Database& tables, const std::string& transactionId,
                        const std::string& productId);
void Finish(Database& tables, const std::string& transactionId);

}  // namespace Purchases
