#include "Scripts/Data/Record/PlayerKeyValue.h"

#include "Engine/Core/Format.h"
#include "Engine/Storage/Settings.h"
#include "Scripts/App/Core/DebugLog.h"

namespace PlayerKeyValue {

bool HasDataForKey(Key key) { return HasDataForKey(ToText(key)); }
bool HasDataForKey(std::string_view textKey) { return Settings::Has(textKey); }
void DeleteValue(Key key) { DeleteValue(ToText(key)); }
void DeleteValue(std::string_view textKey) { Settings::Remove(textKey); }

std::string GetStringValue(Key key, std::string_view fallback) {
  return GetStringValue(ToText(key), fallback);
}
std::string GetStringValue(std::string_view textKey, std::string_view fallback) {
  return Settings::GetText(textKey, fallback);
}
void SetStringValue(Key key, std::string_view value) { SetStringValue(ToText(key), value); }
void SetStringValue(std::string_view textKey, std::string_view value) {
  Settings::Set(textKey, value);
}

int GetIntValue(Key key, int fallback) { return GetIntValue(ToText(key), fallback); }
int GetIntValue(std::string_view textKey, int fallback) {
  return Settings::GetInt(textKey, fallback);
}
void SetIntValue(Key key, int value) { SetIntValue(ToText(key), value); }
void SetIntValue(std::string_view textKey, int value) { Settings::Set(textKey, value); }

bool GetBoolValue(Key key) { return GetIntValue(key) == 1; }
void SetBoolValue(Key key, bool value) { SetIntValue(key, value ? 1 : 0); }

float GetFloatValue(Key key, float fallback) { return Settings::GetFloat(ToText(key), fallback); }
void SetFloatValue(Key key, float value) { Settings::Set(ToText(key), value); }

std::optional<std::int64_t> GetLongValue(Key key) {
  if (!HasDataForKey(key)) return std::nullopt;
  std::string text = GetStringValue(key);
  long long number = 0;
  if (ParseNumber(text, number)) return number;
  DebugLog::LogError("Unable to convert " + text + " to long: it is no whole number");
  return std::nullopt;
}
void SetLongValue(Key key, std::int64_t value) { SetStringValue(key, ToText(value)); }

void Save() { Settings::Save(); }
void SaveNow() { Settings::SaveNow(); }

void Reset() {
  for (const EnumNames::Entry& key : NamesOf(Key()).All()) DeleteValue(key.name);
  Save();
}

}  // namespace PlayerKeyValue
