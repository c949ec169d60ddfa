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

/// The platform's store, which says on its sheet that no money is charged. What a user has bought
/// is kept in a file until the game has finished it for him, and the back end hears of that.
class LocalStore : public PurchaseKit {
 public:
  /// In memory for an empty path; "Purchases" without an ending.
  LocalStore(const Connection& connection, Database& tables, const AuthService& users,
             const std::string& file);

  void Initialize(std::vector<ProductDefinition> products, Listener* listener) override;
  const std::vector<Product>& Products() const override { return _products; }
  void Purchase(const std::string& storeId) override;
  void ConfirmPendingPurchase(const Product& product) override;
  void RestoreTransactions(Completion<std::string> done) override;

  /// Besides the way to the back end, which it shares.
  void SetDelay(double seconds) { _delay = seconds; }
  /// How the next purchase ends, in place of its sheet.
  void FailNext(PurchaseFailureReason reason) { _nextFailure = reason; }
  /// What is bought from now on has a receipt that is not the store's.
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
  /// To the products, of what the signed-in user has bought; answers that.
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
  bool _isForging = false;
  double _delay = 0;
};
