#include "Scripts/SeasonPass/SeasonPassCache.h"

#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"

using PlayerKeyValue::Key;

namespace {

/// None if the text is no record, which is logged unless it is empty.
template <class T>
std::optional<T> Parse(const std::string& text) {
  if (text.empty()) return std::nullopt;
  JsonError error;
  Value json = ParseJson(text, &error);
  if (!error && json.IsMap()) return ToRecord<T>(json, "season pass");
  DebugLog::LogError("[SeasonPass] Unreadable season on the device: " + error.text);
  return std::nullopt;
}

template <class T>
std::string Write(Key key, const T& record) {
  std::string text = WriteJson(ToValue(record));
  PlayerKeyValue::SetStringValue(key, text);
  return text;
}

}  // namespace

bool SeasonPassSession::HasProgressAnimation() const {
  return BadgeAnimationStartValue != -1 && BadgeAnimationEndValue != -1 &&
         LevelAnimationStartValue != -1 && LevelAnimationEndValue != -1;
}

void SeasonPassSession::ResetProgressBarAnimation() {
  BadgeAnimationStartValue = BadgeAnimationEndValue = -1;
  LevelAnimationStartValue = LevelAnimationEndValue = -1;
  UpdateCache();
}

void SeasonPassSession::UpdateCache() const {
  Write(Key::BakingPassSessionData, *this);
  PlayerKeyValue::Save();
}

SeasonPassSession& SeasonPassCache::Session() {
  if (!_session) {
    std::string text = PlayerKeyValue::GetStringValue(Key::BakingPassSessionData);
    _session = Parse<SeasonPassSession>(text).value_or(SeasonPassSession());
  }
  return *_session;
}

void SeasonPassCache::Refresh() {
  std::string config = PlayerKeyValue::GetStringValue(Key::BakingPrizeCachedConfig);
  std::string data = PlayerKeyValue::GetStringValue(Key::BakingPassCachedPrizeData);
  if (config == _configText && data == _dataText) return;
  _configText = std::move(config);
  _dataText = std::move(data);
  auto season = Parse<SeasonPassEventConfig>(_configText);
  _data = Parse<PlayerEventData>(_dataText);
  // A season without data counts as none, or it would wait forever.
  _config = season && _data ? std::make_shared<SeasonPassEventConfig>(*season) : nullptr;
}

const std::shared_ptr<const SeasonPassEventConfig>& SeasonPassCache::Config() {
  Refresh();
  return _config;
}

const PlayerEventData* SeasonPassCache::Data() { return Config() ? &*_data : nullptr; }

void SeasonPassCache::Keep(const SeasonPassEventConfig& config, const PlayerEventData& data) {
  Write(Key::BakingPrizeCachedConfig, config);
  Write(Key::BakingPassCachedPrizeData, data);
}

void SeasonPassCache::KeepData(const PlayerEventData& data) {
  Write(Key::BakingPassCachedPrizeData, data);
}

void SeasonPassCache::Delete() {
  for (Key key :
       {Key::BakingPrizeCachedConfig, Key::BakingPassCachedPrizeData, Key::BakingPassSessionData})
    PlayerKeyValue::DeleteValue(key);
  PlayerKeyValue::Save();
  _session.reset();
}
