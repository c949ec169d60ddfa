// The cakes' models and icons, hosted in one bundle. The introduction's come with the game.

#include <utility>

#include "Engine/Content/Template.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/Handler.h"
#include "Scripts/App/Root/CheckConnection.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/App/Root/IsLineFree.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/CakeDecorator/Episodes/CakeIcons.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Content/Downloads/AssetBundleCache.h"
#include "Scripts/Content/Downloads/DownloadContentPopupController.h"
#include "Scripts/Content/Downloads/DownloadManager.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Framework/UIManager.h"

namespace {

constexpr const char* BundleName = Constants::CAKE_DECORATOR_BUNDLE_NAME;
constexpr const char* EffectsCollection = "VoruDeredur_Pfx_Elements";
constexpr double Minute = 60;  // seconds

/// The first episode's set has the plain name.
std::string PatternIconsOf(int episodeIndex) {
  const std::string set = "CakeDecoratorAssetsConfig_Bundled";
  return episodeIndex == 1 ? set : Format("{0}_{1}", set, episodeIndex);
}

std::string CakeIconsOf(int episodeIndex) {
  return Format("{0}_{1}", "CakeDecoratorIconsConfig_Bundled", episodeIndex);
}

/// Does nothing if the episode has no icons, as before the first and after the last one.
template <class Icons>
void Take(std::map<int, Asset<Icons>>& loaded, int episodeIndex, const std::string& name,
          const char* message) {
  if (!Assets::Has<Icons>(name)) return;
  loaded[episodeIndex] = Assets::Get<Icons>(name);
  Log::Message(Format(message, episodeIndex));
}

template <class Icons>
const Icons* Find(const std::map<int, Asset<Icons>>& loaded, int episodeIndex) {
  auto found = loaded.find(episodeIndex);
  return found == loaded.end() ? nullptr : found->second.Get().get();
}

void Call(const std::function<void()>& callback) {
  if (callback) callback();
}

bool IsDownloadShown() {
  return UIManager::Instance()->IsOpeningPopup() ||
         UIManager::Instance()->IsPopupActive<DownloadContentPopupController>();
}

}  // namespace

// The bundle. It is loaded once; callbacks that come meanwhile wait for it. An older version, which
// lacks the latest cakes, only serves until the newest has arrived.

void CakeDecoratorEventManager::LoadAssetBundle(Action callback, int episodeIndex) {
  const bool isNewerStored = AssetBundleCache::IsAssetBundleCached(BundleName, false) &&
                             !AssetBundleCache::IsNewest(BundleName, _cakeAssetBundle);
  if (HasAssetBundle() && !isNewerStored) return Call(callback);
  int episode = episodeIndex < 0 ? LastValidEpisodeIndex() : episodeIndex;
  _onBundleLoaded.push_back([this, episode, callback] {
    RequestTrackerIcons(episode);
    RequestSelectionIcons(episode);
    Call(callback);
  });
  const bool isFirst = _onBundleLoaded.size() == 1;
  // The cover may have closed the popup of an earlier request.
  if (MayWaitForBundle() && (isFirst || !IsDownloadShown())) {
    ShowPopup<DownloadContentPopupController>(true, true);
  }
  if (isFirst) LoadBundle();
}

bool CakeDecoratorEventManager::IsAssetBundleAtHand() const {
  return HasAssetBundle() ||
         AssetBundleCache::IsAssetBundleCached(BundleName, GameManager::IsGameOffline());
}

/// False for a minute after the player has waited in vain for longer than that, or for what a full
/// disk cannot store: the tracker, the way to the kitchen and its menu all ask for the cakes.
bool CakeDecoratorEventManager::MayWaitForBundle() const {
  return !GameManager::IsGameOffline() && !IsAssetBundleAtHand() &&
         GameSceneManager::Instance()->CurrentSceneType() != SceneType::Startup &&
         Clock::SinceStart() > _nextWait;
}

Task<> CakeDecoratorEventManager::LoadBundle() {
  const bool mayWait = MayWaitForBundle();
  const double start = Clock::SinceStart();
  if (mayWait || IsAssetBundleAtHand())
    _cakeAssetBundle = co_await AssetBundleCache::LoadLatestAssetBundleAsync(
        BundleName, GameManager::IsGameOffline(), mayWait);
  if (HasAssetBundle())
    ContentManager::Instance()->LoadFromResourcesAsync(EffectsCollection, {}, false);
  else if (Clock::SinceStart() - start >
           (AssetBundleCache::IsDiskFull() ? DownloadManager::ShortWait : Minute))
    _nextWait = Clock::SinceStart() + Minute;
  // Later requests may have shown the progress though the first did not.
  if (mayWait || _onBundleLoaded.size() > 1)
    UIManager::Instance()->ClosePopupsOfType<DownloadContentPopupController>();
  for (const Action& callback : std::exchange(_onBundleLoaded, {})) callback();
}

/// Called on each return to the map, and when the introduction ends. After a failure, waits five
/// minutes, and on a full device an hour: each try would fetch all in vain.
void CakeDecoratorEventManager::DownloadAhead() {
  if (!_fetch.IsRunning() && Clock::SinceStart() > _nextFetch &&
      !AssetBundleCache::IsAssetBundleCached(BundleName, false))
    _fetch = FetchBundle();
}

/// The cakes are large, so the player's land comes first. A lost connection or a new start does not
/// count as a failure.
Task<> CakeDecoratorEventManager::FetchBundle() {
  const Ref<CakeDecoratorEventManager> self = this;
  auto mayTry = [self] { return !self || IsLineFree(); };
  do {
    co_await Until(mayTry);
    if (self) co_await GameSceneManager::Instance()->FetchMissingLand();
    if (self && mayTry() && !co_await AssetBundleCache::FetchAhead(BundleName) && self)
      co_await CheckConnection();
  } while (!mayTry());
  if (!self) co_return;
  // A failure, unless the cakes can be opened.
  _nextFetch = Clock::SinceStart() + (AssetBundleCache::IsDiskFull() ? 60 : 5) * Minute;
  if (!AssetBundleCache::IsAssetBundleCached(BundleName, false)) co_return;
  LoadAssetBundle([this] {
    if (!HasAssetBundle()) return;  // icons would ask for the broken file again
    _nextFetch = 0;
    // With the icons of all episodes, because the player may be looking at finished cakes.
    LoadIcons([this] { RaiseEventUpdate(); }, EpisodeIndex(), true);
  });
}

void CakeDecoratorEventManager::GetCakeProp(const std::string& propName,
                                            std::function<void(Asset<Template>)> callback) {
  if (Assets::Has<Template>(propName)) {
    ContentManager::LoadObjectHandle(propName, std::move(callback));
    return;
  }
  if (!HasAssetBundle()) DebugLog::LogWarning("Cake asset bundle is not loaded.");
  callback({});
}

// The icons.

void CakeDecoratorEventManager::RequestTrackerIcons(int episodeIndex) {
  Take(_trackerIcons, episodeIndex, CakeIconsOf(episodeIndex),
       "[CakeDecorator] TrackerIcons for episode {0} set");
}

void CakeDecoratorEventManager::RequestSelectionIcons(int episodeIndex) {
  Take(_selectionIcons, episodeIndex, PatternIconsOf(episodeIndex),
       "[CakeDecorator] SelectionIcons for episode {0} set");
}

void CakeDecoratorEventManager::LoadTrackerIcons(Action callback, int episodeIndex) {
  int episode = episodeIndex < 0 ? EpisodeIndex() : episodeIndex;
  if (_trackerIcons.contains(episode)) return Call(callback);
  LoadAssetBundle([this, episode, callback] {
    if (!_trackerIcons.contains(episode)) RequestTrackerIcons(episode);
    Call(callback);
  });
}

void CakeDecoratorEventManager::LoadSelectionIcons(Action callback, int episodeIndex) {
  int episode = episodeIndex < 0 ? LastValidEpisodeIndex() : episodeIndex;
  if (_selectionIcons.contains(episode)) return Call(callback);
  LoadAssetBundle(
      [this, episode, callback] {
        if (!_selectionIcons.contains(episode)) RequestSelectionIcons(episode);
        Call(callback);
      },
      episode);
}

void CakeDecoratorEventManager::LoadIcons(Action callback, int episodeIndex, bool loadAllEpisodes) {
  int episode = episodeIndex < 0 ? LastValidEpisodeIndex() : episodeIndex;
  Handler<> all([callback] { Call(callback); });
  all.Retain();
  do {
    for (auto load : {&CakeDecoratorEventManager::LoadSelectionIcons,
                      &CakeDecoratorEventManager::LoadTrackerIcons})
      (this->*load)([all = all.Retain()] { all.Release(); }, std::max(episode, 0));
  } while (loadAllEpisodes && --episode > 0);
  all.Release();
}

const CakeDecoratorAssetsConfig* CakeDecoratorEventManager::GetSelectionIconAssets(
    int episodeIndex) const {
  int episode = episodeIndex < 0 ? EpisodeIndex() : episodeIndex;
  if (auto* icons = Find(_selectionIcons, episode)) return icons;
  DebugLog::LogError(
      Format("[CakeDecorator] selection icons for episode {0} not available", episode));
  return nullptr;
}

const CakeDecoratorIconsConfig* CakeDecoratorEventManager::GetTrackerIconAssets(
    int episodeIndex) const {
  int episode = episodeIndex < 0 ? EpisodeIndex() : episodeIndex;
  if (episode == 0) return nullptr;
  if (auto* icons = Find(_trackerIcons, episode)) return icons;
  DebugLog::LogWarning(
      Format("[CakeDecorator] tracker icons for episode {0} not available", episode));
  return nullptr;
}
