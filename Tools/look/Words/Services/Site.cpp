#include "Backend/Site/LocalSite.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Tools/look/Visit.h"

namespace {

void NeedHostedBundle(Visit&, Arguments words) {
  RegionAssetBundleData bundle{.BundleName = words[0].text, .BundledLanguages = {"Region.asset"}};
  RegionDataManager& regions = RegionDataManager::Instance();
  regions.CurrentRegion()->RegionAssetBundles = {bundle};
  regions.RefreshCurrentRegion();
  GameSceneManager::Instance()->RefreshDownloadNotice();
}

const Words siteWords(
    "The hosting site; at each start it is there, quick and sound",
    {
        {"site slow SECONDS", "each file takes so long",
         [](Visit&, Arguments a) { LocalSite::Instance().SetDelay(a[0].Number()); }},
        {"site sends KB", "so many a second, shared by the files that come at the same time",
         [](Visit&, Arguments a) { LocalSite::Instance().SetSpeed(a[0].Number() * 1000); }},
        {"site gone", "", [](Visit&, Arguments) { LocalSite::Instance().SetGone(true); }},
        {"site back", "", [](Visit&, Arguments) { LocalSite::Instance().SetGone(false); }},
        {"site breaks FILE", "serves only half of it",
         [](Visit&, Arguments a) { LocalSite::Instance().Break(a[0].text); }},
        {"region needs BUNDLE", "the player's region does, as if its file said so",
         NeedHostedBundle},
    });

}  // namespace
