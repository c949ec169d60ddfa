#include "Scripts/Content/LanguageManager.h"

#include "Engine/App/Device.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/BundledFonts.h"
#include "Engine/Text/Wording.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/IsLineFree.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/Content/Downloads/AssetBundleCache.h"
#include "Scripts/Content/Languages/GameLanguage.h"
#include "Scripts/Content/Lookup/ContentCollection.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/RemoteValue.h"

REGISTER(LanguageManager)

namespace {

/// The file of the languages' bundle: texts by language and key.
constexpr const char* LanguageSource = "LanguageSource";
constexpr const char* FontsBundle = "tmp_cjk_all";
constexpr std::string_view ChatCode = "cjk", ChatFont = "NotoSansCJKkr-Medium SDF Dynamic.asset";

/// False, without a change, if the bundle has no such file.
bool TakeLanguageSource(const Bundle& bundle) {
  if (!bundle.Has("Data", LanguageSource)) return false;
  auto file = ContentFiles::Read("Data", LanguageSource);
  const Value languages = file ? file->ParseJson() : Value();
  if (!languages.IsMap()) return false;
  Terms::RemoveSource(LanguageSource);
  for (const auto& [language, written] : languages.Entries()) {
    Terms::Texts texts;
    for (const auto& [key, text] : written.Entries()) texts.emplace_back(key, text.ToText());
    Terms::AddSource(LanguageSource, language, std::move(texts));
  }
  Terms::Refresh();
  return true;
}

/// Fonts are by far the largest file, and only names need them, so all others come first.
Task<bool> LoadHostedFont(std::string fontAsset) {
  if (!GameManager::IsGameOffline() && !AssetBundleCache::IsAssetBundleCached(FontsBundle, false)) {
    co_await Until(
        [] { return IsLineFree() && !CakeDecoratorEventManager::Instance().IsDownloadingAhead(); });
  }
  auto bundle = co_await AssetBundleCache::LoadLatestAssetBundleAsync(
      FontsBundle, GameManager::IsGameOffline(), false);
  if (!bundle) co_return false;
  bool isAdded = co_await AddFallbackFont(AssetKeyOf(fontAsset));
  if (!isAdded) DebugLog::LogError("Error unpacking language asset bundle");
  co_return isAdded;
}

/// A language that is not translated shows English texts, which belong in the English face.
std::string LanguageOfTexts() {
  return Translator::IsTranslated(Terms::Language()) ? Terms::Language() : "en";
}

}  // namespace

void LanguageManager::OnCreated() {
  Events::AddListener(this, &LanguageManager::OnApplicationRestart);
  Events::AddListener(this, &LanguageManager::OnNetworkStatusChanged);
  Terms::SetWording(
      {.text = [this](auto key) { return _translator.Translate(key, Terms::Language()); },
       .faceLanguage = LanguageOfTexts});
  RefreshLocalization();
  ExperimentManager::Instance().Subscribe(this, "language_keys_experiment",
                                          [this](const RemoteValue& value) {
                                            const Value variants = value.ToJson();
                                            for (const auto& [key, variant] : variants.Entries())
                                              SetKeyExperimentVariant(key, variant.ToText());
                                          });
}

void LanguageManager::OnDestroyed() {
  SceneSingleton::OnDestroyed();
  Terms::SetWording({});
}

// Texts.

std::string LanguageManager::GetLocalizedText(const std::string& key,
                                              const std::string& overrideLanguage) {
  if (overrideLanguage.empty() || !Exists()) return Terms::Get(key);
  return Instance()->_translator.Translate(
      key, std::string(GameLanguage::WithName(overrideLanguage).code));
}

void LanguageManager::SetKeyExperimentVariant(const std::string& key, const std::string& variant) {
  if (_translator.SetVariant(key, variant)) Terms::Refresh();
}

// The language.

void LanguageManager::RefreshLocalization() {
  SetLanguage(GameManager::Exists() ? GetCodeForSystemLanguage() : "en");
}

void LanguageManager::SetLanguage(const std::string& languageCode) {
  if (PlayerPersistenceManager::IsPlayerLoaded()) PlayerRecord().playerLanguage = languageCode;
  if (Terms::Language() == languageCode) return;
  Terms::SetLanguage(languageCode);
  PlayerKeyValue::SetStringValue(PlayerKeyValue::Key::LanguageCode, languageCode);
}

std::string LanguageManager::GetCodeForSystemLanguage() {
  return std::string(GameLanguage::OfDevice(Device::Language()).code);
}

std::string LanguageManager::GetLanguageForCode(const std::string& code) {
  return std::string(GameLanguage::WithCode(code).name);
}

std::string LanguageManager::GetSystemLanguageSource() {
  const GameLanguage& language = GameLanguage::WithCode(Terms::Language());
  return language.code.starts_with("zh-") ? "chinese" : StringExtensions::ToLower(language.name);
}

// Hosted texts and fonts.

void LanguageManager::LoadRemoteLanguageSource(std::function<void(bool)> onComplete,
                                               bool useLocalOnly) {
  useLocalOnly |= GameManager::IsGameOffline();
  auto finish = [onComplete](bool isWell, const char* problem) {
    if (!isWell) DebugLog::LogError(problem);
    if (onComplete) onComplete(isWell);
  };
  AssetBundleCache::LoadLatestAssetBundle(
      GetLanguagesAssetBundleName(), useLocalOnly,
      [finish](std::shared_ptr<Bundle> bundle) {
        finish(TakeLanguageSource(*bundle), "Error unpacking languages asset bundle");
      },
      [finish, useLocalOnly] { finish(useLocalOnly, "Error loading languages asset bundle!"); });
}

Task<> LanguageManager::LoadTMPLanguageAssetBundle(std::string languageCode,
                                                   std::function<void()> callback) {
  if (languageCode.empty()) languageCode = GetCodeForSystemLanguage();
  const bool isChat = languageCode == ChatCode;
  const std::string font(isChat ? ChatFont : GameLanguage::WithCode(languageCode).font);
  const bool isNeeded = !font.empty() && !(isChat && !_loadedLanguageBundles.empty());
  if (isNeeded && _loadedLanguageBundles.insert(languageCode).second) {
    if (!co_await LoadHostedFont(font)) {
      SetLanguage("en");
      _loadedLanguageBundles.erase(languageCode);
    }
  }
  if (callback) callback();
}

/// Returns to the device's language, whose font could not be loaded without a connection.
void LanguageManager::OnNetworkStatusChanged(const NetworkStatusChangedEvent& event) {
  if (event.IsOffline || Terms::Language() == GetCodeForSystemLanguage()) return;
  RefreshLocalization();
  LoadTMPLanguageAssetBundle("", {});
}
