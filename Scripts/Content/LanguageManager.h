#pragma once

#include <functional>
#include <set>
#include <string>

#include "Engine/Text/Terms.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Content/Languages/Translator.h"

struct ApplicationRestartEvent;
struct NetworkStatusChangedEvent;

/// The game's language, which is that of the device, with its hosted texts and fonts. While it
/// exists, templates and `Localize` get their texts from it too.
class LanguageManager : public SceneSingleton<LanguageManager> {
  FIELDS(SceneSingleton<LanguageManager>)

 public:
  /// The text in the current language, or in the named one: "French".
  static std::string GetLocalizedText(const std::string& key,
                                      const std::string& overrideLanguage = "");

  static void RefreshLocalization();
  static void SetLanguage(const std::string& languageCode);
  static std::string GetCodeForSystemLanguage();
  static std::string GetLanguageForCode(const std::string& code);
  static std::string CurrentLanguageShortcode() { return Terms::Language(); }
  /// Names the language's list of words that players may not write.
  static std::string GetSystemLanguageSource();

  static std::string GetLanguagesAssetBundleName() { return "languages.asset"; }
  /// Lays the hosted texts over all others, and replaces their earlier copy.
  static void LoadRemoteLanguageSource(std::function<void(bool)> onComplete, bool useLocalOnly);
  /// Loads the font of a language. An empty code stands for the device's language, "cjk" for chats
  /// in Chinese, Japanese or Korean. If the font is missing, the game continues in English.
  Task<> LoadTMPLanguageAssetBundle(std::string languageCode, std::function<void()> callback);

  void SetKeyExperimentVariant(const std::string& key, const std::string& variant);
  void ClearExperimentData() { _translator.ClearVariants(); }

 protected:
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  void OnApplicationRestart(const ApplicationRestartEvent&) { ClearExperimentData(); }
  void OnNetworkStatusChanged(const NetworkStatusChangedEvent& event);

  Translator _translator;
  std::set<std::string> _loadedLanguageBundles;  // codes whose font has been asked for
};
