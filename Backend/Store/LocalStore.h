#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Engine/Data/Records.h"
#include "Engine/Storage/TwinFile.h"
#include "Scripts/Services/Hosted/PurchaseKit.h"

class AuthService;
class Database;
struct Connection;

/// The platform's store. Its sheet says that no money is charged. Purchases are kept in a file
/// until the game has finished them; then the back end is told.
class LocalStore : public PurchaseKit {
 public:
  /// `file` has no ending, as in "Purchases". If it is empty, purchases are kept in memory.
  LocalStore(const Connection& connection, Database& tables, const AuthService& users,
             const std::string& file);

  void Initialize(std::vector<ProductDefinition> products, Listener* listener) override;
  const std::vector<Product>& Products() const override { return _products; }
  void Purchase(const std::string& storeId) override;
  void ConfirmPendingPurchase(const Product& product) override;
  void RestoreTransactions(Completion<std::string> done) override;

  /// Delays the list of products, in addition to the connection's delay.
  void SetDelay(double seconds) { _delay = seconds; }
  /// While true, the store alone cannot be reached: it tells no products.
  void SetClosed(bool isClosed) { _isClosed = isClosed; }
  /// While true, nobody hears what becomes of a purchase until the products are asked for again.
  void SetSilent(bool isSilent) { _isSilent = isSilent; }
  /// Makes the next purchase fail, without its sheet.
  void FailNext(PurchaseFailureReason reason) { _nextFailure = reason; }
  /// While true, purchases get forged receipts.
  void SetForging(bool isForging) { _isForging = isForging; }
  std::size_t UnfinishedCount() const { return _unfinished.size(); }

 private:
  struct Transaction {
    std::string id, storeId, user;
    bool isForged = false;
    RECORD(id, storeId, user, isForged)
  };

  Product* Find(const std::string& storeId);
  void OpenSheet(const Product& product);
  void Keep(const std::string& storeId);
  /// Gives the products the receipts of the signed-in user's purchases, and returns these.
  std::vector<Transaction> AttachOwn();
  void Attach(const Transaction& transaction);
  void SaveUnfinished();
  void ReportPurchase(const std::string& storeId);
  void ReportFailure(const std::string& storeId, PurchaseFailureReason reason);

  const Connection& _connection;
  Database& _tables;
  const AuthService& _users;
  std::optional<TwinFile> _file;
  std::vector<Transaction> _unfinished;
  std::vector<Product> _products;
  Listener* _listener = nullptr;
  std::optional<PurchaseFailureReason> _nextFailure;
  bool _isForging = false, _isClosed = false, _isSilent = false;
  double _delay = 0;
};
