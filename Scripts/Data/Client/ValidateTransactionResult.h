#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Engine/Data/Enum.h"
#include "Engine/Data/Fields.h"

/// The back end's verdict on the receipt of a purchase.
struct ValidateTransactionResult {
  INNER_ENUM(Error, NetworkError = -1, CorruptReceipt, InternalServerError, ExternalServerError)

  std::optional<Error> error;  ///< why the check failed, if it did
  std::vector<std::string> validTransactions, invalidTransactions;

  RECORD(error, validTransactions, invalidTransactions)
};
