#pragma once

#include <string>

#include "Engine/Text/Terms.h"
#include "Scripts/App/Core/Singletons.h"

/// The game's language and its texts.
class LanguageManager : public SceneSingleton<LanguageManager> {
  FIELDS(SceneSingleton<LanguageManager>)

 public:
  static std::string CurrentLanguageShortcode() { return Terms::Language(); }
  static std::string GetLocalizedText(const std::string& key) { return Terms::Get(key); }
};
