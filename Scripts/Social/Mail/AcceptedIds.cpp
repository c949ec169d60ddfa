#include "Scripts/Social/Mail/AcceptedIds.h"

#include "Scripts/Data/Client/PlayerTransactionManager.h"

std::vector<std::string> AcceptedIds(const TransactionResult& result,
                                     std::vector<std::string> ifUnsaid) {
  const Value* named = result.DataObject.Find("successIds");
  if (!named) return ifUnsaid;
  std::vector<std::string> accepted;
  for (const Value& id : named->Items()) accepted.push_back(id.ToText());
  return accepted;
}
