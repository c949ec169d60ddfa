#include "Scripts/Content/Languages/Translator.h"

#include "Engine/Content/Asset.h"
#include "Engine/Content/ContentCheck.h"
#include "Engine/Drawing/Material.h"
#include "Engine/Text/Wording.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Content/Languages/GameLanguage.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/UI/Profile/PlayerUtils.h"

namespace {

const std::string EnglishCode = "en";
constexpr std::size_t EnglishTextsPerSample = 10;

/// The places that texts can have. Callers fill all except the player's name.
const ContentNames places("place in texts", [] {
  using namespace Constants;
  return std::set<std::string>{PLAYER_NAME_TOKEN,   FRIEND_NAME_TOKEN,    COUNT_TOKEN,
                               TIME_NUM_DAYS_TOKEN, TIME_NUM_HOURS_TOKEN, TIME_NUM_MINUTES_TOKEN};
});

/// Players can close the question for their name, so it may be empty.
std::string PlayerNameOr(const std::string* nickname) {
  std::string name = PlayerPersistenceManager::Exists() ? PlayerRecord().playerName : "";
  return name.empty() && nickname ? *nickname : PlayerUtils::NameInText(name);
}

std::string WithPlayerName(std::string text, const std::string& languageCode) {
  constexpr std::string_view token = Constants::PLAYER_NAME_TOKEN;
  std::size_t at = text.find(token);
  if (at == text.npos) return text;
  const std::string* nickname = Terms::Written("Lbl_Nameless_Player", languageCode);
  const std::string name =
      PlayerNameOr(nickname ? nickname : Terms::Written("Lbl_Nameless_Player", EnglishCode));
  for (; at != text.npos; at = text.find(token, at + name.size()))
    text.replace(at, token.size(), name);
  return text;
}

}  // namespace

std::string Translator::Translate(std::string_view plainKey, const std::string& languageCode) {
  if (plainKey.empty()) return "";
  std::string key(plainKey);
  if (auto variant = _languageKeyExperimentVariants.find(plainKey);
      variant != _languageKeyExperimentVariants.end())
    key += variant->second;

  const std::string* text = Terms::Written(key, languageCode);
  if (!text || text->empty()) {
    ReportEmpty(key, languageCode);
    text = Terms::Written(key, EnglishCode);
  }
  if (text) return ValidateTextMaterials(WithPlayerName(*text, languageCode));
  ContentFiles::Report("Texts/" + EnglishCode, "there is no " + key);
  return "<!-Missing Translation [" + key + "]-!>";
}

/// Reports each key once, and a language that is not translated only once in all.
void Translator::ReportEmpty(const std::string& key, const std::string& languageCode) {
  if (!_reported.emplace(languageCode, IsTranslated(languageCode) ? key : "").second) return;
  DebugLog::LogWarning(Format("Empty {0} translation for localization key {1}",
                              GameLanguage::WithCode(languageCode).name, key));
}

bool Translator::IsTranslated(const std::string& languageCode) {
  return Terms::CountWritten(languageCode) * EnglishTextsPerSample >
         Terms::CountWritten(EnglishCode);
}

bool Translator::SetVariant(const std::string& key, const std::string& variant) {
  if (variant.empty()) return false;
  auto [held, isNew] = _languageKeyExperimentVariants.try_emplace(key, "_" + variant);
  if (!isNew) {
    DebugLog::LogWarning(
        Format("LanguageManager SetExperiment with already existing key: {0} {1} prev:{2}", key,
               variant, held->second));
  }
  return isNew;
}

std::string Translator::ValidateTextMaterials(std::string text) {
  constexpr std::string_view opening = "<material=\"", closing = "\">";
  for (std::size_t at = text.find(opening); at != text.npos; at = text.find(opening, at)) {
    std::size_t nameAt = at + opening.size(), end = text.find(closing, nameAt);
    if (end == text.npos) break;
    const std::string name = text.substr(nameAt, end - nameAt);
    if (Assets::Has<Material>(name)) {
      at = end;
    } else {
      DebugLog::LogWarning("Unable to find material " + name + ". Removing from string.");
      text.erase(at, end + closing.size() - at);
    }
  }
  return text;
}
