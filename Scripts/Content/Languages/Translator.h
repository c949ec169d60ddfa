#pragma once

#include <map>
#include <set>
#include <string>
#include <string_view>

/// Makes the text that the player reads of a key: its variant in an experiment, English where it is
/// not translated, with the player's name filled in, and a marker where there is none at all.
class Translator {
 public:
  std::string Translate(std::string_view key, const std::string& languageCode);

  /// The first variant of a key holds. True when this is the one.
  bool SetVariant(const std::string& key, const std::string& variant);
  void ClearVariants() { _languageKeyExperimentVariants.clear(); }

  /// A few samples, such as those of the gallery, do not make a language translated.
  static bool IsTranslated(const std::string& languageCode);
  /// Without the tags that name a material which there is not.
  static std::string ValidateTextMaterials(std::string text);

 private:
  void ReportEmpty(const std::string& key, const std::string& languageCode);

  std::map<std::string, std::string, std::less<>> _languageKeyExperimentVariants;
  std::set<std::pair<std::string, std::string>> _reported;  // language and key
};
