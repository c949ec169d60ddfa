#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Engine/Data/Records.h"
#include "Scripts/Services/Hosted/PurchaseKit.h"

class Database;
struct Connection;

/// The platform's store, which says on its sheet that no money is charged. What is bought is kept
/// in a file until the game has finished it, and the back end hears of that.
class LocalStore : public PurchaseKit {
 public:
  /// In memory for an empty path.
  LocalStore(const Connection& connection, Database& tables, std::string file);

  void Initialize(std::vector<ProductDefinition> products, Listener* listener) override;
  const std::vector<Product>& Products() const override { return _products; }
  void Purchase(const std::string& storeId) override;
  void ConfirmPendingPurchase(const Product& product) override;
  void RestoreTransactions(Completion<std::string> done) override;

  /// How the next purchase ends, in place of its sheet.
  void FailNext(PurchaseFailureReason reason) { _nextFailure = reason; }
  /// What is bought from now on has a receipt that is not the store's.
  void SetForging(bool isForging) { _isForging = isForging; }
  std::size_t UnfinishedCount() const { return _unfinished.size(); }

 private:
  struct Transaction {
    std::string id, storeId;
    bool isForged = false;
    RECORD(id, storeId, isForged)
  };

  Product* Find(const std::string& storeId);
  void OpenSheet(const Product& product);
  void Keep(const std::string& storeId);
  void Attach(const Transaction& transaction);
  void SaveUnfinished() const;
  void ReportPurchase(const std::string& storeId);
  void ReportFailure(const std::string& storeId, PurchaseFailureReason reason);

  const Connection& _connection;
  Database& _tables;
  std::string _file;
  std::vector<Transaction> _unfinished;
  std::vector<Product> _products;
  Listener* _listener = nullptr;
  std::optional<PurchaseFailureReason> _nextFailure;
  bool _isForging = false;
};
