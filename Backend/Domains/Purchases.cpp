#include "Backend/Domains/Purchases.h"

#include <openssl/crypto.h>
#include <openssl/hmac.h>

#include "Backend/Phone/LocalPhone.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Json.h"

namespace Purchases {
namespace {

std::string SignatureOf(Database& tables, const std::string& purchase) {
  std::string key = tables.First("SELECT key FROM store_key").ToText();
  unsigned char code[EVP_MAX_MD_SIZE];
  unsigned int size = 0;
  HMAC(EVP_sha256(), key.data(), static_cast<int>(key.size()),
       reinterpret_cast<const unsigned char*>(purchase.data()), purchase.size(), code, &size);
  std::string digits;
  for (unsigned int i = 0; i < size; ++i) digits += Format("{0:x2}", code[i]);
  return digits;
}

bool IsSigned(Database& tables, const Value& receipt) {
  std::string given = receipt["signature"].ToText();
  std::string right = SignatureOf(tables, receipt["purchase"].ToText());
  return given.size() == right.size() &&
         CRYPTO_memcmp(given.data(), right.data(), right.size()) == 0;
}

/// The store sells the products of other games too.
bool IsOurs(const std::string& product) {
  return product.starts_with(LocalPhone::Instance().Package() + ".");
}

bool IsOfFirstSender(const Request& request, const std::string& transaction,
                     const std::string& product) {
  request.tables.Run("INSERT OR IGNORE INTO purchases VALUES (?, ?, ?, 0)",
                     {transaction, request.userId, product});
  return !request.tables
              .First("SELECT id FROM purchases WHERE id = ? AND user = ? AND NOT is_finished",
                     {transaction, request.userId})
              .IsNone();
}

Value ValidateReceipt(const Request& request) {
  const Value receipt = ParseJson(request.data["receipt"].ToText());
  const Value purchase = ParseJson(receipt["purchase"].ToText());
  std::string transaction = purchase["transactionId"].ToText();
  std::string product = purchase["productId"].ToText();
  if (transaction.empty() || product.empty()) return ValueMap{{"error", "CorruptReceipt"}};
  bool isValid = IsSigned(request.tables, receipt) && IsOurs(product) &&
                 IsOfFirstSender(request, transaction, product);
  return ValueMap{
      {isValid ? "validTransactions" : "invalidTransactions", Value::MakeList({transaction})}};
}

/// Keeps the receipts, so that none can be used again. The store reports unfinished purchases
/// again, and the player gets them after all.
void Forget(const Request& request) {
  request.tables.Run("UPDATE purchases SET user = '', product = '' WHERE user = ? AND is_finished",
                     {request.userId});
}

}  // namespace

Domain Describe() {
  return {
      .name = "purchases",
      .tables = {R"(CREATE TABLE IF NOT EXISTS purchases (
                      id TEXT PRIMARY KEY, user TEXT, product TEXT))",
                 // Before this step, a receipt was used up when it was first sent.
                 R"(ALTER TABLE purchases ADD COLUMN is_finished INTEGER NOT NULL DEFAULT 1;
                    CREATE TABLE store_key AS SELECT hex(randomblob(32)) AS key)"},
      .functions = {{"validateReceipt", ValidateReceipt}},
      .forget = Forget,
  };
}

ValueMap Of(const Request& request) {
  ValueMap products;
  for (const auto& row :
       request.tables.Run("SELECT id, product FROM purchases WHERE user = ?", {request.userId}))
    products[row[0].ToText()] = row[1];
  return products;
}

std::string SignReceipt(Database& tables, const std::string& transactionId,
                        const std::string& productId) {
  std::string purchase =
      WriteJson(ValueMap{{"transactionId", transactionId}, {"productId", productId}});
  return WriteJson(ValueMap{{"purchase", purchase}, {"signature", SignatureOf(tables, purchase)}});
}

void Finish(Database& tables, const std::string& transactionId) {
  tables.Run(
      "INSERT INTO purchases VALUES (?, '', '', 1) ON CONFLICT (id) DO UPDATE SET is_finished = 1",
      {transactionId});
}

}  // namespace Purchases
