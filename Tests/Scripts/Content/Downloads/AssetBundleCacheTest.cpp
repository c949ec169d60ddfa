#include "Scripts/Content/Downloads/AssetBundleCache.h"

#include <filesystem>

#include <gmock/gmock.h>

#include "Backend/Site/LocalSite.h"
#include "Engine/Content/Asset.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Drawing/Sprite.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Content/Downloads/BundleManifest.h"
#include "Scripts/Content/Downloads/DownloadManager.h"
#include "Tests/Scripts/App/TestGame.h"

namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::EndsWith;

std::string BundleSaying(const std::string& text) {
  return Bundle::Pack({{"Data/Note.txt", text}});
}

class AssetBundleCacheTest : public testing::Test {
 protected:
  AssetBundleCacheTest() {
    _game.StartRoot();
    Site().PutBundle("notes", BundleSaying("first"));
  }

  LocalSite& Site() { return LocalSite::Instance(); }
  std::string PlaceOnSite() { return SiteLayout::PathOf("notes", DownloadType::AssetBundle); }
  long Downloads() { return std::ranges::count(Site().Asked(), PlaceOnSite()); }
  long Manifests() {
    return std::ranges::count(Site().Asked(),
                              SiteLayout::PathOf("android", DownloadType::Manifest));
  }

  template <class T>
  T Await(Task<T> task) {
    EXPECT_TRUE(_game.StepUntil([&] { return task.IsDone(); }));
    return task.Result();
  }
  std::shared_ptr<Bundle> Load(std::string name, bool useLocalOnly = false) {
    return Await(AssetBundleCache::LoadLatestAssetBundleAsync(name, useLocalOnly, false));
  }
  std::string Note(bool useLocalOnly = false) {
    auto bundle = Load("notes", useLocalOnly);
    auto note = ContentFiles::Read("Data", "Note");
    EXPECT_EQ(bundle != nullptr, note.has_value());
    return note ? note->bytes : "none";
  }
  void Publish(const std::string& text) {
    Site().PutBundle("notes", BundleSaying(text));
    AssetBundleCache::LoadDownloadedManifest(
        Await(AssetBundleCache::DownloadManifestFile()).DataBytes());
  }

  TestGame _game;
};

TEST_F(AssetBundleCacheTest, FetchesABundleOnlyWhenItHasChanged) {
  EXPECT_EQ(Note(true), "none");
  EXPECT_EQ(Note(), "first");
  AssetBundleCache::Initialize();
  EXPECT_EQ(Note(), "first");
  EXPECT_EQ(Downloads(), 1);

  Publish("second");
  EXPECT_EQ(Note(true), "first");
  EXPECT_EQ(Note(), "second");
  EXPECT_EQ(Downloads(), 2);

  // The next manifest may come at any moment while the last one's file is under way.
  for (int frames = 0; frames < 12; ++frames) {
    const std::string next = Format("after {0}", frames);
    Site().PutBundle("notes", BundleSaying(next));
    const std::string manifest = Await(AssetBundleCache::DownloadManifestFile()).DataBytes();
    Publish("before " + next);
    auto load = AssetBundleCache::LoadLatestAssetBundleAsync("notes", false, false);
    _game.Step(frames);
    Site().PutBundle("notes", BundleSaying(next));
    AssetBundleCache::LoadDownloadedManifest(manifest);
    Await(std::move(load));
    EXPECT_EQ(Note(), next);
  }
}

TEST_F(AssetBundleCacheTest, WhoLoadsABundleGetsTheNewestCopyThoughOthersHoldAnOlderOne) {
  auto older = Load("notes");
  Publish("second");
  bool isStored = false;
  AssetBundleCache::AsyncDownloadAndCacheAssetBundle("notes", [&] { isStored = true; }, {});
  ASSERT_TRUE(_game.StepUntil([&] { return isStored; }));
  EXPECT_EQ(Note(), "second");
}

TEST_F(AssetBundleCacheTest, BytesThatTheManifestDoesNotListAreNeitherOpenedNorStored) {
  ASSERT_EQ(Note(), "first");
  Publish("second");
  for (const std::string& bytes : {BundleSaying("forged"), BundleSaying("second").substr(0, 99)}) {
    Site().Put(PlaceOnSite(), bytes);
    EXPECT_EQ(Note(), "first");
  }
}

TEST_F(AssetBundleCacheTest, WhatTheSiteHasGotSinceItsManifestCameIsLookedUpInANewerOne) {
  ASSERT_TRUE(Load("profile_content"));
  const std::vector<std::string> late = {"late", "later", "latest"};
  for (const std::string& name : late) Site().PutBundle(name, BundleSaying(name));
  Site().PutBundle("notes", BundleSaying("second"));
  std::vector<Task<std::shared_ptr<Bundle>>> loads;
  for (const std::string& name : late)
    loads.push_back(AssetBundleCache::LoadLatestAssetBundleAsync(name, false, false));
  for (auto& load : loads) EXPECT_TRUE(Await(std::move(load)));
  EXPECT_EQ(Manifests(), 2);
  for (const std::string& name : late)
    EXPECT_EQ(AssetBundleCache::GetAssetBundleHashFromManifest(name),
              BundleManifest::HashOf(BundleSaying(name)));

  Site().PutBundle("notes", BundleSaying("third"));
  EXPECT_EQ(Note(), "third");
  EXPECT_EQ(Manifests(), 3);
}

TEST_F(AssetBundleCacheTest, ABundleThatTheSiteNeverListsIsUsedAndKeptAllTheSame) {
  Site().Put(SiteLayout::PathOf("secret", DownloadType::AssetBundle), BundleSaying("secret"));
  for (int i = 0; i < 2; ++i) EXPECT_TRUE(Load("secret"));
  EXPECT_EQ(Manifests(), 2);
}

TEST_F(AssetBundleCacheTest, AManifestThatIsNotThatOfTheSitesVersionIsAskedForAgain) {
  Site().Put("version", std::string(32, 'a'));
  EXPECT_EQ(Note(), "first");
  EXPECT_FALSE(AssetBundleCache::TryLoadCachedManifest());
}

TEST_F(AssetBundleCacheTest, AStoredBundleThatIsBrokenFailsOnceAndIsFetchedAgain) {
  ASSERT_EQ(Note(), "first");
  Files::Write(AssetBundleCache::GetAssetBundlePath("notes"), "rubbish");
  EXPECT_EQ(Note(), "none");
  EXPECT_EQ(Note(), "first");
}

TEST_F(AssetBundleCacheTest, AFullDiskIsToldAndLosesNothing) {
  ASSERT_EQ(Note(), "first");
  Publish("second");
  Heard<DiskFullError> full;
  std::filesystem::create_symlink("/dev/full", Files::Folder() + "/Downloads/notes~new");
  EXPECT_EQ(Note(), "first");
  EXPECT_EQ(full.Count(), 1u);
  EXPECT_TRUE(AssetBundleCache::IsDiskFull());

  std::filesystem::remove(Files::Folder() + "/Downloads/notes~new");
  EXPECT_EQ(Note(), "second");
  EXPECT_FALSE(AssetBundleCache::IsDiskFull());
}

TEST_F(AssetBundleCacheTest, AllShareOneOpenCopyWhosePicturesLeaveWithIt) {
  auto early = AssetBundleCache::LoadLatestAssetBundleAsync("profile_content", false, false);
  auto bundle = Load("profile_content");
  EXPECT_EQ(Await(std::move(early)), bundle);
  EXPECT_EQ(Load("profile_content"), bundle);
  EXPECT_EQ(Assets::Get<Sprite>("USER_PROFILE_POPPY")->name, "USER_PROFILE_POPPY");
  bundle.reset();
  _game.Step(2);
  EXPECT_FALSE(Assets::Has<Sprite>("USER_PROFILE_POPPY"));
}

TEST(DownloadStepsTest, AFirstStartFetchesAllInOrderAndARestartNothing) {
  TestGame game;
  ASSERT_TRUE(game.StartToMap());
  const std::vector<std::string> asked = LocalSite::Instance().Asked();
  ASSERT_GE(asked.size(), 4u);
  EXPECT_THAT(std::span(asked).first(3), ElementsAre("version", EndsWith("android/android"),
                                                     EndsWith("shareddownloadableelements.asset")));
  EXPECT_THAT(asked, Contains(EndsWith("profile_content")));

  GameManager::Instance()->RestartApplication();
  ASSERT_TRUE(game.StepUntilHeard<ShowPlayButtonEvent>());
  EXPECT_EQ(std::ranges::count_if(LocalSite::Instance().Asked(),
                                  [](auto& path) { return path.starts_with("Assets/"); }),
            std::ranges::count_if(asked, [](auto& path) { return path.starts_with("Assets/"); }));
}

TEST(DownloadStepsTest, PortraitsDoNotWaitForTheLettersWhichAreMuchLarger) {
  TestGame game;
  Device::SetLanguage("ja-JP");
  ASSERT_TRUE(game.StartToMap());
  game.StepSeconds(10);  // the levels arrive
  std::vector<std::string> asked = LocalSite::Instance().Asked();
  std::erase_if(asked, [](const std::string& path) {
    return !path.ends_with("profile_content") && !path.ends_with("tmp_cjk_all");
  });
  EXPECT_THAT(asked, ElementsAre(EndsWith("profile_content"), EndsWith("tmp_cjk_all")));
}

TEST(DownloadStepsTest, TheStartEndsOnTheMapWhateverTheSiteDoes) {
  const std::function<void(LocalSite&)> troubles[] = {
      [](LocalSite& site) { site.SetGone(true); }, [](LocalSite& site) { site.Break("android"); },
      [](LocalSite& site) { site.Break(".asset"), site.Break("profile_content"); }};
  for (const auto& trouble : troubles) {
    TestGame game;
    trouble(LocalSite::Instance());
    EXPECT_TRUE(game.StartToMap());
  }
}

TEST(DownloadStepsTest, AStartWithoutTheSiteGoesOnWithWhatIsStored) {
  TestGame game;
  ASSERT_TRUE(game.StartToMap());
  LocalSite::Instance().SetGone(true);
  GameManager::Instance()->RestartApplication();
  ASSERT_TRUE(game.StepUntilHeard<ShowPlayButtonEvent>());
  EXPECT_TRUE(AssetBundleCache::IsAssetBundleCached("profile_content", false));
}

TEST(DownloadStepsTest, GoingOfflineEndsTheWaitForAnyFile) {
  for (const char* file : {"version", "android", "elements.asset", "profile_content"}) {
    TestGame game;
    LocalSite& site = LocalSite::Instance();
    site.SetDelay(0.2);
    Scenes::Load("FirstScene");
    ASSERT_TRUE(game.StepUntil([&] {
      return !site.Asked().empty() && site.Asked().back().ends_with(file);
    })) << file;
    GameManager::Instance()->SetOffline(true);
    EXPECT_TRUE(game.StepUntilHeard<ShowPlayButtonEvent>()) << file;
  }
}

}  // namespace
