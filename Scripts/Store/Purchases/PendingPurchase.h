#pragma once

#include <string>

/// A purchase that the platform has charged, and whose receipt the back end has yet to accept.
class PendingPurchase {
 public:
  virtual ~PendingPurchase() = default;

  virtual std::string ProductId() const = 0;
  virtual std::string TransactionId() const = 0;
  virtual std::string Receipt() const = 0;
};
