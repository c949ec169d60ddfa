#include "Backend/Store/LocalStore.h"

#include <algorithm>
#include <map>

#include "Backend/Domains/Purchases.h"
#include "Backend/Domains/Startup.h"
#include "Backend/LocalBackend.h"
#include "Backend/Phone/PhoneSheet.h"
#include "Backend/Store/StorePrices.h"
#include "Engine/Core/Log.h"
#include "Engine/Text/Money.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Services/Hosted/AuthService.h"

namespace {

constexpr const char* Unfinished = "unfinished";

std::string UserOf(const AuthService& users) {
  return users.CurrentUser() ? users.CurrentUser()->UserId : "";
}

/// The game's name for the product, unless the store has its own.
std::string TitleOf(const std::string& product) {
  for (const std::string& key : {"Phone_" + product, product}) {
    if (Terms::Has(key)) return Localize(key);
  }
  return product;
}

}  // namespace

PurchaseKit& PurchaseKit::Instance() { return LocalBackend::Instance().Store(); }

LocalStore::LocalStore(const Connection& connection, Database& tables, const AuthService& users,
                       const std::string& file)
    : _connection(connection), _tables(tables), _users(users) {
  if (file.empty()) return;
  _file.emplace(file);
  const Value kept = _file->Read(
      [](const Value& stored) { return stored.IsList() || stored[Unfinished].IsList(); });
  // An older file is just the list.
  for (const Value& transaction : (kept.IsList() ? kept : kept[Unfinished]).Items())
    _unfinished.push_back(ToRecord<Transaction>(transaction, file));
  if (kept.IsList()) SaveUnfinished();
}

// Products.

/// Products without a price in the catalogue are listed, but not available.
void LocalStore::Initialize(std::vector<ProductDefinition> products, Listener* listener) {
  _listener = listener;
  if (_connection.IsOffline || _isClosed) {
    return _connection.Deliver([this] {
      _listener->OnInitializeFailed(InitializationFailure::PurchasingUnavailable,
                                    "The store cannot be reached");
    });
  }
  std::map<std::string, int> prices = Startup::PricesOfBundles(_tables);
  std::vector<Product> sold;
  for (ProductDefinition& definition : products) {
    if (prices[definition.id] <= 0) {
      sold.push_back({.definition = std::move(definition), .isAvailable = false});
      continue;
    }
    StorePrice price = StorePrice::Of(prices[definition.id]);
    std::string title = TitleOf(definition.id);
    sold.push_back({.definition = std::move(definition),
                    .title = std::move(title),
                    .price = Money::Write(price.amount, price.currency),
                    .currencyCode = price.currency,
                    .priceDecimal = price.amount});
  }
  Connection way = _connection;
  way.DelaySeconds += _delay;
  way.Deliver([this, sold = std::move(sold)] {
    _products = sold;
    const std::vector<Transaction> own = AttachOwn();
    _listener->OnInitialized();
    for (const Transaction& transaction : own) ReportPurchase(transaction.storeId);
  });
}

PurchaseKit::Product* LocalStore::Find(const std::string& storeId) {
  auto product = std::ranges::find(_products, storeId,
                                   [](const Product& each) { return each.definition.storeId; });
  return product == _products.end() ? nullptr : &*product;
}

void LocalStore::RestoreTransactions(Completion<std::string> done) {
  _connection.Deliver(std::move(done),
                      std::string(_connection.IsOffline ? "The store cannot be reached" : ""));
}

// Purchases.

void LocalStore::Purchase(const std::string& storeId) {
  using enum PurchaseFailureReason;
  AttachOwn();  // another user may have signed in
  std::optional<PurchaseFailureReason> failure = std::exchange(_nextFailure, std::nullopt);
  const Product* product = Find(storeId);
  if (_connection.IsOffline)
    ReportFailure(storeId, PurchasingUnavailable);
  else if (failure)
    ReportFailure(storeId, *failure);
  else if (!product || !product->isAvailable)
    ReportFailure(storeId, ProductUnavailable);
  else if (!product->transactionId.empty())
    ReportFailure(storeId, DuplicateTransaction);
  else
    OpenSheet(*product);
}

void LocalStore::OpenSheet(const Product& product) {
  using enum PurchaseFailureReason;
  auto cancel = [this, storeId = product.definition.storeId] {
    ReportFailure(storeId, UserCancelled);
  };
  auto payLater = [this, storeId = product.definition.storeId] {
    Keep(storeId);
    ReportFailure(storeId, ExistingPurchasePending);
  };
  auto buy = [this, storeId = product.definition.storeId] {
    Keep(storeId);
    if (!_isSilent) _connection.Deliver([this, storeId] { ReportPurchase(storeId); });
  };
  PhoneSheet::Open({.title = product.title,
                    .text = Localize("Phone_Store", product.price),
                    .choices = {{"Cancel", cancel}, {"PayLater", payLater}, {"Buy", buy}},
                    .dismissed = cancel});
}

void LocalStore::Keep(const std::string& storeId) {
  _unfinished.push_back({RandomId(16), storeId, UserOf(_users), _isForging});
  SaveUnfinished();
  Attach(_unfinished.back());
}

std::vector<LocalStore::Transaction> LocalStore::AttachOwn() {
  for (Product& product : _products) product.transactionId = product.receipt = "";
  std::vector<Transaction> own;
  for (Transaction& transaction : _unfinished) {
    if (transaction.user.empty()) transaction.user = UserOf(_users);  // from an older file
    if (transaction.user == UserOf(_users)) own.push_back(transaction);
  }
  for (const Transaction& transaction : own) Attach(transaction);
  return own;
}

void LocalStore::Attach(const Transaction& transaction) {
  Product* product = Find(transaction.storeId);
  if (!product) return;
  product->transactionId = transaction.id;
  product->receipt = Purchases::SignReceipt(_tables, transaction.id, transaction.storeId);
  if (transaction.isForged) product->receipt.insert(product->receipt.rfind('"'), "0");
}

void LocalStore::SaveUnfinished() {
  if (_file) _file->Write(ValueMap{{Unfinished, ToValue(_unfinished)}});
}

/// Does nothing if the purchase was finished meanwhile, or if its product is not sold now.
void LocalStore::ReportPurchase(const std::string& storeId) {
  const Product* found = Find(storeId);
  if (!found || found->transactionId.empty()) return;
  const Product product = *found;
  if (_listener->ProcessPurchase(product) == ProcessingResult::Complete)
    ConfirmPendingPurchase(product);
}

void LocalStore::ReportFailure(const std::string& storeId, PurchaseFailureReason reason) {
  _connection.Deliver([this, storeId, reason] {
    const Product* found = Find(storeId);
    std::optional<Product> product = found ? std::optional(*found) : std::nullopt;
    _listener->OnPurchaseFailed(product ? &*product : nullptr, reason);
  });
}

/// Tells the back end last: a receipt that stays valid there does no harm once the device has
/// dropped it.
void LocalStore::ConfirmPendingPurchase(const Product& product) {
  auto isMeant = [&](const Transaction& transaction) {
    return transaction.id == product.transactionId;
  };
  if (std::erase_if(_unfinished, isMeant) == 0) return;
  SaveUnfinished();
  if (Product* sold = Find(product.definition.storeId)) sold->transactionId = sold->receipt = "";
  try {
    Purchases::Finish(_tables, product.transactionId);
  } catch (const std::exception& error) {
    Log::Exception("The store cannot tell the back end of a purchase", error);
  }
}
