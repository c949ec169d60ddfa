#include "Scripts/Content/Downloads/DownloadManager.h"

#include <gmock/gmock.h>

#include "Backend/LocalBackend.h"
#include "Backend/Site/LocalSite.h"
#include "Engine/Content/Template.h"
#include "Engine/Drawing/Sprite.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Content/Downloads/StreamingAssetsManager.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/Services/Remote/FeatureGates.h"
#include "Tests/Scripts/App/TestGame.h"

namespace {

using testing::_;
using testing::ElementsAre;

class DownloadManagerTest : public testing::Test {
 protected:
  DownloadManagerTest() {
    _game.StartRoot();
    for (const char* name : {"a", "b", "c"}) Site().Put(name, name);
    for (const char* name : {"1", "2", "3"}) Site().Put(name, std::string(100, 'x'));
    for (const char* name : {"party", "land", "cakes"})
      Site().Put(SiteLayout::PathOf(name, DownloadType::AssetBundle), std::string(20'000, 'x'));
  }

  LocalSite& Site() { return LocalSite::Instance(); }
  DownloadManager& Queue() { return *DownloadManager::Instance(); }
  DownloadManager::Handler Noting(std::string who = "") {
    return [this, who](const DownloadResult& result) {
      _answers.push_back(who + (result.Success ? result.DataBytes() : "failed"));
    };
  }

  void FetchPrerequisites() {
    Queue().Download("a", DownloadType::Data, {});
    _game.Step(20);
  }

  std::vector<std::string> _answers;
  TestGame _game;
};

TEST_F(DownloadManagerTest, FetchesVersionAndManifestFirstAndOnlyOnce) {
  Site().Put("version", " 7\r\n");
  Queue().Download("a", DownloadType::Data, Noting());
  Queue().Download("a", DownloadType::Data, Noting());
  _game.Step(20);
  EXPECT_THAT(Site().Asked(),
              ElementsAre("version", "Assets/Bundles/1.1/android/android", "a", "a"));
  EXPECT_THAT(_answers, ElementsAre("a", "a"));
  EXPECT_EQ(Queue().HostingVersion(), " 7");
}

TEST_F(DownloadManagerTest, ForcedRequestsJoinThoseThatAreThereAndCancelledOnesStaySilent) {
  for (const char* name : {"a", "b", "b", "c"})
    Queue().QueueDownload(name, DownloadType::Data, Noting());
  Queue().ForceNextDownload("c", DownloadType::Data, Noting("forced "));
  Queue().ForceNextDownload("a", DownloadType::Data, Noting("forced "));
  Queue().CancelDownload("a");
  Queue().CancelDownload("b");
  _game.Step(20);
  EXPECT_THAT(Site().Asked(), ElementsAre("a", "c", "b"));
  EXPECT_THAT(_answers, ElementsAre("a", "forced a", "c", "forced c", "b"));
}

TEST_F(DownloadManagerTest, AHandlerMayAskForItsOwnFileAgainAndMayFail) {
  Queue().QueueDownload("a", DownloadType::Data, [&](const DownloadResult&) {
    Queue().ForceNextDownload("a", DownloadType::Data, Noting("again "));
    throw std::runtime_error("out of order");
  });
  Queue().QueueDownload("b", DownloadType::Data, Noting());
  _game.Step(20);
  EXPECT_THAT(_answers, ElementsAre("again a", "b"));
}

TEST_F(DownloadManagerTest, OtherFilesPassABundleAndNoneIsFetchedTwice) {
  Site().SetDelay(8);
  Queue().Download("large", DownloadType::AssetBundle, Noting("large "));
  _game.StepSeconds(20);
  ASSERT_THAT(Site().Asked().back(), testing::EndsWith("large"));
  Site().SetDelay(0);
  Queue().Download("next", DownloadType::AssetBundle, Noting("next "));
  for (const char* name : {"a", "b"}) Queue().Download(name, DownloadType::Data, Noting());
  Queue().Download("large", DownloadType::AssetBundle, Noting("large again "));
  _game.StepSeconds(1);
  EXPECT_THAT(_answers, ElementsAre("a", "b"));
  _game.StepSeconds(10);
  EXPECT_THAT(_answers, ElementsAre("a", "b", "large failed", "large again failed", "next failed"));
}

TEST_F(DownloadManagerTest, NamesThatLeadElsewhereFailWithoutARequest) {
  for (const char* name : {"../a", "/a", "x/%2e%2e/a", "a?b", ""})
    Queue().QueueDownload(name, DownloadType::Data, Noting());
  Queue().QueueDownload("x/a", DownloadType::AssetBundle, Noting());
  _game.Step(20);
  EXPECT_EQ(_answers, std::vector<std::string>(6, "failed"));
  EXPECT_THAT(Site().Asked(), ElementsAre());
}

TEST_F(DownloadManagerTest, OfflineTheQueueWaitsButThePlayerDoesNot) {
  GameManager::Instance()->SetOffline(true);
  auto wait = Queue().DownloadWhileOnline("a", DownloadType::Data, false, Noting("late "));
  _game.Step(5);
  ASSERT_TRUE(wait.IsDone());
  EXPECT_FALSE(wait.Result().Success);
  EXPECT_THAT(Site().Asked(), ElementsAre());

  GameManager::Instance()->SetOffline(false);
  Events::Raise(NetworkStatusChangedEvent{.IsOffline = false});
  _game.Step(20);
  EXPECT_THAT(_answers, ElementsAre("late a"));
}

TEST_F(DownloadManagerTest, WhatThePlayerWaitsForPassesWhatIsFetchedAhead) {
  Queue().Download("a", DownloadType::Data, {});
  _game.Step(20);
  Site().SetDelay(600);
  Queue().Download("cakes", DownloadType::AssetBundle, {});
  _game.Step(20);
  Site().SetDelay(1);
  Queue().Download("more cakes", DownloadType::AssetBundle, {});
  auto land = Queue().DownloadWhileOnline("land", DownloadType::AssetBundle, true);
  _game.StepSeconds(2);
  EXPECT_TRUE(land.IsDone());
  EXPECT_TRUE(Queue().IsFileDownloading("cakes") && Queue().IsFileDownloading("more cakes"));
}

TEST_F(DownloadManagerTest, ABundleThatNobodyAwaitsNeitherHoldsUpAStartNorEndsItsWaits) {
  FetchPrerequisites();
  Site().SetDelay(1000);
  auto party = Queue().DownloadWhileOnline("party", DownloadType::AssetBundle);
  _game.Step(2);
  Site().SetDelay(0);
  for (int seconds : {0, 25}) {  // by then, the site has kept silent for too long
    _game.StepSeconds(seconds);
    auto land = Queue().DownloadWhileOnline("land", DownloadType::AssetBundle, true);
    _game.StepSeconds(1);
    EXPECT_TRUE(land.IsDone() && land.Result().Success) << seconds;
  }
}

TEST_F(DownloadManagerTest, EachAwaitedFileHasItsOwnTwoMinutesAndComesBeforeTheOthers) {
  FetchPrerequisites();
  Site().SetDelay(50);
  for (const char* name : {"b", "c"}) Queue().Download(name, DownloadType::Data, {});
  std::vector<Task<DownloadResult>> waits;
  for (const char* name : {"1", "2", "3"})
    waits.push_back(Queue().DownloadWhileOnline(name, DownloadType::Data));
  _game.StepSeconds(155);
  for (auto& wait : waits) EXPECT_TRUE(wait.IsDone() && wait.Result().Success);
  EXPECT_THAT(Site().Asked(), ElementsAre(_, _, "a", "b", "1", "2", "3", "c"));
}

TEST_F(DownloadManagerTest, AStartDoesNotWaitForWhatWasAwaitedBeforeIt) {
  FetchPrerequisites();
  Site().SetDelay(100);
  auto cakes = Queue().DownloadWhileOnline("cakes", DownloadType::AssetBundle, true);
  _game.StepSeconds(1);
  Site().SetDelay(1);
  GameManager::Instance()->RestartApplication();
  _game.StepSeconds(6);
  auto land = Queue().DownloadWhileOnline("land", DownloadType::AssetBundle, true);
  _game.StepSeconds(40);
  EXPECT_TRUE(land.IsDone() && !cakes.IsDone());
}

TEST_F(DownloadManagerTest, AProgressBarShowsTheFileForWhichThePlayerWaits) {
  FetchPrerequisites();
  Site().SetSpeed(1000);
  Queue().Download("cakes", DownloadType::AssetBundle, {});
  std::vector<Task<DownloadResult>> waits;
  for (const char* name : {"land", "cakes"}) {
    waits.push_back(Queue().DownloadWhileOnline(name, DownloadType::AssetBundle, true));
    _game.Step(3);
    Heard<DownloadEvent> heard;
    _game.StepSeconds(1);
    ASSERT_GT(heard.Count(), 0u);
    for (const DownloadEvent& event : heard.events) EXPECT_EQ(event.FileName, name);
  }
}

TEST_F(DownloadManagerTest, TheTitleShowsOnlyDownloadsForWhichItWaits) {
  FetchPrerequisites();
  SceneObject::Make("Language")->Add<LanguageManager>();
  Ref<Text> message = Templates::Make("TitleLoading")->GetBelow<Text>();
  auto isDownloadShown = [&] { return message->GetText() == Terms::Get("Downloading"); };
  Site().Put(SiteLayout::PathOf("land", DownloadType::AssetBundle), std::string(5000, 'x'));
  Site().SetSpeed(4000);
  Queue().Download("cakes", DownloadType::AssetBundle, {});
  _game.StepSeconds(1);
  EXPECT_FALSE(isDownloadShown());
  auto land = Queue().DownloadWhileOnline("land", DownloadType::AssetBundle, true);
  _game.StepSeconds(1);
  EXPECT_TRUE(isDownloadShown());
  ASSERT_TRUE(_game.StepUntil([&] { return land.IsDone(); }));
  _game.Step(5);
  EXPECT_TRUE(Queue().IsFileDownloading("cakes"));
  EXPECT_FALSE(isDownloadShown());
}

TEST_F(DownloadManagerTest, AStartUpWaitsOnlyOnceForASiteThatKeepsSilent) {
  Site().SetDelay(1000);
  std::vector<Task<DownloadResult>> waits;
  for (const char* name : {"a", "b", "c"})
    waits.push_back(Queue().DownloadWhileOnline(name, DownloadType::Data));
  _game.StepSeconds(25);
  EXPECT_TRUE(std::ranges::all_of(waits, &Task<DownloadResult>::IsDone));
}

TEST_F(DownloadManagerTest, AStartStillWaitsForLandAfterALostConnection) {
  FetchPrerequisites();
  Site().SetDelay(10);
  auto first = Queue().DownloadWhileOnline("a", DownloadType::Data);
  _game.StepSeconds(5);
  LocalBackend::Instance().SetOffline(true);  // the game does not notice
  _game.Step();
  LocalBackend::Instance().SetOffline(false);
  auto land = Queue().DownloadWhileOnline("land", DownloadType::AssetBundle, true);
  _game.StepSeconds(12);
  EXPECT_TRUE(first.IsDone() && !first.Result().Success);
  EXPECT_TRUE(land.IsDone() && land.Result().Success);
}

TEST_F(DownloadManagerTest, ARequestFromBeforeARestartDoesNotCondemnTheSite) {
  Site().SetDelay(1000);
  Queue().QueueDownload("a", DownloadType::Data, Noting());
  _game.StepSeconds(15);
  Site().SetDelay(0);
  GameManager::Instance()->RestartApplication();
  _game.StepSeconds(6);
  Queue().QueueDownload("b", DownloadType::Data, Noting());
  _game.StepSeconds(1);
  EXPECT_THAT(_answers, ElementsAre("failed", "b"));
}

TEST_F(DownloadManagerTest, WhatTheBackgroundHasCutOffBeginsAnewOnceAndAheadOfTheRest) {
  for (bool byHttpClient : {true, false}) {
    SCOPED_TRACE(byHttpClient);
    FeatureGates::Instance().SetFeatureEnabled(FeatureGates::FeatureType::USE_HTTP_CLIENT,
                                               byHttpClient);
    Site().SetDelay(3 * 3600 + 60);  // so that both are under way all that time
    for (const char* name : {"a", "b"}) Queue().QueueDownload(name, DownloadType::Data, Noting());
    _game.StepSeconds(1);
    _game.Hide();
    Site().SetDelay(0);
    _game.ShowAfter(3 * 3600);
    _game.StepSeconds(1);
    EXPECT_THAT(std::exchange(_answers, {}), ElementsAre("a", "b"));
  }

  Site().SetDelay(300);
  Queue().QueueDownload("a", DownloadType::Data, Noting());
  _game.Hide();
  Site().SetDelay(0);
  Site().SetGone(true);
  _game.ShowAfter(200);
  _game.StepSeconds(1);
  EXPECT_THAT(_answers, ElementsAre("failed"));
}

TEST_F(DownloadManagerTest, WhoAwaitsACancelledFileEnds) {
  auto first = Queue().DownloadWhileOnline("a", DownloadType::Data);
  auto wait = Queue().DownloadWhileOnline("b", DownloadType::Data);
  Queue().CancelDownload("b");
  _game.Step(2);
  ASSERT_TRUE(wait.IsDone());
  EXPECT_FALSE(wait.Result().Success);
}

TEST_F(DownloadManagerTest, BothWaysOfTransferTellTheirProgress) {
  using Type = DownloadEvent::DownloadEventType;
  Site().Put("large", std::string(1000, 'x'));
  Site().SetDelay(0.5);
  for (bool byHttpClient : {true, false}) {
    FeatureGates::Instance().SetFeatureEnabled(FeatureGates::FeatureType::USE_HTTP_CLIENT,
                                               byHttpClient);
    Heard<DownloadEvent> heard;
    Queue().QueueDownload("large", DownloadType::Data, {});
    _game.Step(60);
    ASSERT_GT(heard.Count(), 20u);
    EXPECT_EQ(heard.events.front().EventType, Type::Started);
    EXPECT_EQ(heard.events.front().TotalBytes, byHttpClient ? 0 : 1000);
    const DownloadEvent& halfway = heard.events[heard.Count() / 2];
    EXPECT_NEAR(halfway.Progress, 0.5, 0.1);
    EXPECT_NEAR(halfway.DownloadedBytes, 500, 100);
    EXPECT_EQ(heard.events.back().EventType, Type::Completed);
  }
}

TEST_F(DownloadManagerTest, AProgressBarHearsOfTheEndOfAPassedFile) {
  FetchPrerequisites();
  Site().SetDelay(1);
  Queue().Download("cakes", DownloadType::AssetBundle, {});
  Site().SetDelay(60);
  auto land = Queue().DownloadWhileOnline("land", DownloadType::AssetBundle, true);
  Heard<DownloadEvent> heard;
  _game.StepSeconds(2);
  EXPECT_TRUE(std::ranges::any_of(heard.events, [](const DownloadEvent& event) {
    return event.EventType == DownloadEvent::DownloadEventType::Completed;
  }));
}

TEST_F(DownloadManagerTest, APictureThatCannotBeHadIsAnsweredWithNone) {
  Site().Put("https://pictures.example/text", "no picture");
  int nones = 0;
  for (const char* url : {"https://pictures.example/text", "https://pictures.example/gone"})
    DownloadManager::DownloadTexture(url, [&](auto picture) { nones += !picture; });
  _game.Step(5);
  EXPECT_EQ(nones, 2);
}

TEST_F(DownloadManagerTest, PackagedTextsComeOnALaterFrame) {
  for (const char* path : {"Data/ServiceSettings.json", "Data/None.json", "../README.md"}) {
    StreamingAssetsManager::Instance()->LoadTextStreamingAsset(
        path, [&](auto text) { _answers.push_back(text.value_or("none")); });
  }
  EXPECT_THAT(_answers, ElementsAre());
  _game.Step(2);
  EXPECT_THAT(_answers, ElementsAre(testing::HasSubstr("hostingRoot"), "none", "none"));
}

}  // namespace
