#pragma once

#include "Backend/Server/Domain.h"

/// Receipts, each of which is valid for the one account that has sent it first, and until the store
/// has finished the purchase: so a reply that is lost costs nobody anything.
namespace Purchases {

Domain Describe();

/// What the caller has bought: the products by their transactions.
ValueMap Of(const Request& request);

// For the store, which shares a key with the back end.
std::string SignReceipt(Database& tables, const std::string& transactionId,
                        const std::string& productId);
void Finish(Database& tables, const std::string& transactionId);

}  // namespace Purchases
