#pragma once

#include <string>
#include <vector>

struct TransactionResult;

/// The claimed ids that the back end has given to this claim, or `ifUnsaid` if the reply does not
/// name them.
std::vector<std::string> AcceptedIds(const TransactionResult& result,
                                     std::vector<std::string> ifUnsaid = {});
