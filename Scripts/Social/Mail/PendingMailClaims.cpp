#include "Scripts/Social/Mail/PendingMailClaims.h"

#include <algorithm>

#include "Engine/Data/Json.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Services/SignIn/AuthManager.h"

namespace PendingMailClaims {
namespace {

std::string Key() { return "PendingMailClaims_" + AuthManager::Instance().UserId(); }

void Store(const std::vector<std::string>& mailIds) {
  if (mailIds.empty())
    PlayerKeyValue::DeleteValue(Key());
  else
    PlayerKeyValue::SetStringValue(Key(), WriteJson(Value::List(mailIds.begin(), mailIds.end())));
  PlayerKeyValue::Save();
}

}  // namespace

std::vector<std::string> All() {
  std::vector<std::string> mailIds;
  const Value stored = ParseJson(PlayerKeyValue::GetStringValue(Key(), "[]"));
  for (const Value& id : stored.Items()) mailIds.push_back(id.ToText());
  return mailIds;
}

bool Contains(const std::string& mailId) { return std::ranges::count(All(), mailId) > 0; }

void Add(const std::vector<std::string>& mailIds) {
  std::vector<std::string> all = All();
  for (const std::string& id : mailIds) {
    if (std::ranges::count(all, id) == 0) all.push_back(id);
  }
  Store(all);
}

void Remove(const std::vector<std::string>& mailIds) {
  std::vector<std::string> left = All();
  std::erase_if(left, [&](const std::string& id) { return std::ranges::count(mailIds, id) > 0; });
  Store(left);
}

}  // namespace PendingMailClaims
