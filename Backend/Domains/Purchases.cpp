#include "Backend/Domains/Purchases.h"

#include "Engine/Data/Json.h"

namespace Purchases {
namespace {

/// A receipt is the JSON of a "transactionId" and a "productId"; each transaction is valid once.
Value ValidateReceipt(const Request& request) {
  const Value receipt = ParseJson(request.data["receipt"].ToText());
  std::string transaction = receipt["transactionId"].ToText();
  std::string product = receipt["productId"].ToText();
  if (transaction.empty() || product.empty()) return ValueMap{{"error", "CorruptReceipt"}};
  Value added =
      request.tables.First("INSERT OR IGNORE INTO purchases VALUES (?, ?, ?) RETURNING id",
                           {transaction, request.userId, product});
  return ValueMap{{added.IsNone() ? "invalidTransactions" : "validTransactions",
                   Value::MakeList({transaction})}};
}

}  // namespace

Domain Describe() {
  return {
      .name = "purchases",
      .tables = {R"(CREATE TABLE IF NOT EXISTS purchases (
                      id TEXT PRIMARY KEY, user TEXT, product TEXT))"},
      .functions = {{"validateReceipt", ValidateReceipt}},
  };
}

}  // namespace Purchases
