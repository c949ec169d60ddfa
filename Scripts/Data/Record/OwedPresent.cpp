#include "Scripts/Data/Record/OwedPresent.h"

#include "Engine/Data/Json.h"
#include "Scripts/App/Core/Guid.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/SignIn/AuthManager.h"

namespace {

constexpr const char* Id = "id";

}  // namespace

std::string OwedPresent::StorageKey() const {
  return _name + "_" + AuthManager::Instance().UserId();
}

Value OwedPresent::Kept() const {
  Value present = ParseJson(PlayerKeyValue::GetStringValue(StorageKey(), "null"));
  bool isPaid = present.IsMap() && ThePlayer().WasPaid(_name, present[Id].ToText());
  return isPaid ? Value() : present;
}

bool OwedPresent::Keep(Value present) {
  if (present[Id].IsNone()) present[Id] = NewGuid();
  if (ThePlayer().WasPaid(_name, present[Id].ToText())) return false;
  PlayerKeyValue::SetStringValue(StorageKey(), WriteJson(present));
  PlayerKeyValue::SaveNow();  // the back end may not report it again
  return true;
}

void OwedPresent::Pay(const std::function<void()>& pay) {
  const Value present = Kept();
  if (present.IsNone() || !ThePlayer().PayOnce(_name, {present[Id].ToText()}, pay)) return;
  PlayerKeyValue::DeleteValue(StorageKey());
  PlayerKeyValue::Save();
}
