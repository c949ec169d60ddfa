#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Engine/Data/Enum.h"
#include "Engine/Data/Fields.h"

/// What the back end makes of the receipt of a purchase.
struct ValidateTransactionResult {
  INNER_ENUM(Error, NetworkError = -1, CorruptReceipt, InternalServerError, ExternalServerError)

  std::optional<Error> error;  ///< when it could not be checked
  std::vector<std::string> validTransactions, invalidTransactions;

  RECORD(error, validTransactions, invalidTransactions)
};
