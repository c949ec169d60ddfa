#include "Scripts/Data/PlayerKeyValue.h"

#include "Engine/Storage/Settings.h"

bool PlayerKeyValue::HasDataForKey(Key key) { return Settings::Has(ToText(key)); }

std::string PlayerKeyValue::GetStringValue(Key key, const std::string& fallback) {
  return Settings::GetText(ToText(key), fallback);
}
void PlayerKeyValue::SetStringValue(Key key, const std::string& value) {
  Settings::Set(ToText(key), value);
}

int PlayerKeyValue::GetIntValue(Key key, int fallback) {
  return Settings::GetInt(ToText(key), fallback);
}
void PlayerKeyValue::SetIntValue(Key key, int value) { Settings::Set(ToText(key), value); }

bool PlayerKeyValue::GetBoolValue(Key key) { return GetIntValue(key) == 1; }
void PlayerKeyValue::SetBoolValue(Key key, bool value) { SetIntValue(key, value ? 1 : 0); }
