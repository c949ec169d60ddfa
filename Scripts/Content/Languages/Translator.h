#pragma once

#include <map>
#include <set>
#include <string>
#include <string_view>

/// Makes the text that the player reads for a key: its variant in an experiment, or English if it
/// is not translated, with the player's name filled in. A key without any text becomes a marker.
class Translator {
 public:
  std::string Translate(std::string_view key, const std::string& languageCode);

  /// A key keeps its first variant. True if this is the one.
  bool SetVariant(const std::string& key, const std::string& variant);
  void ClearVariants() { _languageKeyExperimentVariants.clear(); }

  /// A few samples, such as those of the gallery, do not make a language translated.
  static bool IsTranslated(const std::string& languageCode);
  /// Removes tags that name a missing material.
  static std::string ValidateTextMaterials(std::string text);

 private:
  void ReportEmpty(const std::string& key, const std::string& languageCode);

  std::map<std::string, std::string, std::less<>> _languageKeyExperimentVariants;
  std::set<std::pair<std::string, std::string>> _reported;  // language and key
};
