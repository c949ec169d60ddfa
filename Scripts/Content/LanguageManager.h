#pragma once

#include <string>

#include "Engine/Text/Terms.h"
#include "Scripts/App/Core/Singletons.h"

/// The game's language and its texts.
class LanguageManager : public SceneSingleton<LanguageManager> {
  FIELDS(SceneSingleton<LanguageManager>)

 public:
  static std::string CurrentLanguageShortcode() { return Terms::Language(); }
  /// Names the language's list of words that players may not write.
  static std::string GetSystemLanguageSource() {
    return Terms::Language() == "de" ? "german" : "english";
  }
  static std::string GetLocalizedText(const std::string& key) { return Terms::Get(key); }
};
