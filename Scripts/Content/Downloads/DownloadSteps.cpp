// The steps of start-up that fetch what the hosting site has. None of them stops the start: without
// the site, the game uses what the device has.

#include "Engine/Data/Register.h"
#include "Engine/Time/Timers.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/App/Startup/StartupAction.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Content/Downloads/AssetBundleCache.h"
#include "Scripts/Content/Downloads/DownloadManager.h"
#include "Scripts/Content/LanguageManager.h"

namespace {

class DownloadAssetVersion : public StartupAction {
  FIELDS(StartupAction)

 public:
  void OnEnter(const Finisher& finish) override {
    StartupAction::OnEnter(finish);
    if (GameManager::IsGameOffline() || !DownloadManager::Instance()->HostingVersion().empty())
      return Finish(true);
    Fetch(finish);
  }

 private:
  Task<> Fetch(Finisher visit) {
    DownloadResult result = co_await DownloadManager::Instance()->DownloadWhileOnline(
        Constants::HOSTING_VERSION, DownloadType::HostingVersion);
    if (!visit.IsValid()) co_return;
    if (!result.Success) {
      DebugLog::LogWarning("hosting version file download failed.");
      SetUseLocalAsset(true);
    }
    Finish(true);
  }
};
REGISTER(DownloadAssetVersion)

class DownloadManifest : public StartupAction {
  FIELDS(StartupAction)

 public:
  void OnEnter(const Finisher& finish) override {
    StartupAction::OnEnter(finish);
    if (GameManager::IsGameOffline() || UseLocalAsset() ||
        AssetBundleCache::TryLoadCachedManifest())
      return Finish(true);
    Fetch(finish);
  }

 private:
  Task<> Fetch(Finisher finish) {
    DownloadResult result = co_await AssetBundleCache::DownloadManifestFile();
    bool isLoaded = result.Success && AssetBundleCache::LoadDownloadedManifest(result.DataBytes());
    if (!finish.IsValid()) co_return;
    if (isLoaded) co_return finish();
    DebugLog::LogError("Manifest file download failed, use local assets");
    SetUseLocalAsset(true);
    Finish(true);
  }
};
REGISTER(DownloadManifest)

class DownloadSharedAssets : public StartupAction {
  FIELDS(StartupAction)

 public:
  void OnEnter(const Finisher& finish) override {
    StartupAction::OnEnter(finish);
    if (GameManager::IsGameOffline()) SetUseLocalAsset(true);
    const std::string name = GameSceneManager::GetSharedUIAssetBundleName();
    AssetBundleCache::LoadLatestAssetBundle(
        name, UseLocalAsset(),
        [self = Ref(this), name](std::shared_ptr<Bundle> bundle) {
          if (!self) return;
          ContentManager::Instance()->LoadFromDownloadedAssetBundle(bundle, name, true);
          self->Finish(true);
        },
        [self = Ref(this)] {
          DebugLog::LogError("Error loading shared UI asset bundle!");
          if (self) self->Finish(true);
        },
        true);
  }
};
REGISTER(DownloadSharedAssets)

/// Does not wait for the hosted texts.
class DownloadLanguages : public StartupAction {
  FIELDS(StartupAction)

 public:
  void OnEnter(const Finisher& finish) override {
    StartupAction::OnEnter(finish);
    LanguageManager::RefreshLocalization();
    LanguageManager::LoadRemoteLanguageSource({}, UseLocalAsset());
    Finish(true);
  }
};
REGISTER(DownloadLanguages)

/// Does not wait for the fonts, which only names need.
class DownloadFonts : public StartupAction {
  FIELDS(StartupAction)

 public:
  void OnEnter(const Finisher& finish) override {
    LanguageManager::Instance()->LoadTMPLanguageAssetBundle("", {});
    finish();
  }
};
REGISTER(DownloadFonts)

class DownloadProfilePictures : public StartupAction {
  FIELDS(StartupAction)

 public:
  void OnEnter(const Finisher& finish) override {
    ContentManager::Instance()->LoadProfilePictures(finish);
    Timers::AfterReal(DownloadManager::ShortWait, finish);  // those that arrive later are used, too
  }
};
REGISTER(DownloadProfilePictures)

}  // namespace
