#pragma once

#include <string>
#include <vector>

struct TransactionResult;

/// Which of the claimed ids the back end has given to this claim. One that does not say has given
/// all, `ifUnsaid`.
std::vector<std::string> AcceptedIds(const TransactionResult& result,
                                     std::vector<std::string> ifUnsaid = {});
