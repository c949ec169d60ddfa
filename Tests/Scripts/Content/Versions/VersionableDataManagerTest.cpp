#include "Scripts/Content/Versions/VersionableDataManager.h"

#include "Engine/Data/Json.h"
#include "Scripts/Content/Downloads/DownloadManager.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Tests/Scripts/Content/Versions/VersionsTest.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct Note {
  int DataId = 0;
  std::string text;
};

class Notes : public VersionableDataManager<Note> {
 public:
  int completions = 0;

 private:
  bool ParseDataIntoObject(const std::string& text, Note& note) override {
    note.text = text;
    return !text.empty() && text != "broken";
  }
  void HandlePendingDataDownloaded() override { ++completions; }
  std::string GetDataName() const override { return "Note"; }
  std::string GetDataPath() const override { return "Notes/"; }
};

class VersionableDataTest : public VersionsTest {
 protected:
  VersionableDataTest() {
    ContentFiles::Add("test", {{"Notes/NoteHashes.bytes", R"({"1": "a", "2": "a"})"},
                               {"Notes/Note1.bytes", "packaged 1"},
                               {"Notes/Note2.bytes", "packaged 2"}});
    Site().Put("Notes/Note2.bytes", "hosted 2");
    Site().Put("Notes/Note3.bytes", "hosted 3");
  }
  /// Whether the load ends exactly once.
  bool Load(const std::string& table, bool forceLocalData = false) {
    notes->completions = 0;
    notes->UpdateRemoteVersionData(table);
    notes->LoadLatestData(forceLocalData);
    game.StepUntil([&] { return notes->completions > 0; }, 60);
    game.Step(3);
    return notes->completions == 1;
  }
  std::string Read(int id) {
    std::optional<std::string> text;
    notes->GetDataById(id, [&](auto note) { text = note ? note->text : "none"; });
    game.StepUntil([&] { return text.has_value(); });
    return text.value();
  }

  Owner<Notes> notes = Make<Notes>();
};

TEST_F(VersionableDataTest, FetchesWhatHasChangedAndOnlyOnce) {
  Heard<StartupDownloadEvent> progress;
  Site().Put("Notes/NoteHashes.bytes", R"({"1": "a", "2": "b", "3": "b"})");
  ASSERT_TRUE(Load(""));
  EXPECT_THAT(Fetched("Notes/"), ElementsAre("NoteHashes.bytes", "Note2.bytes", "Note3.bytes"));
  ASSERT_EQ(progress.Count(), 2u);
  EXPECT_EQ(progress.events[0].alreadyDownloaded, 1);
  EXPECT_EQ(progress.events[0].totalToDownload, 2);
  EXPECT_EQ(Files::Read("Downloads/Note2.bytes"), R"({"version":"b","data":"hosted 2"})");

  ASSERT_TRUE(Load(R"({"1": "a", "2": "b", "3": "b"})"));
  EXPECT_THAT(Fetched("Notes/"), IsEmpty());
  EXPECT_EQ(Read(1), "packaged 1");
  EXPECT_EQ(Read(3), "hosted 3");
}

TEST_F(VersionableDataTest, WhichCopyWins) {
  ASSERT_TRUE(Load(R"({"2": "b"})"));
  struct Case {
    const char* table;
    bool isLocal;
    const char *first, *second;
  };
  for (const Case& each : {Case{R"({"2": "a"})", false, "none", "packaged 2"},
                           Case{R"({"2": "a"})", true, "packaged 1", "hosted 2"},
                           Case{"{ cut", false, "packaged 1", "hosted 2"},
                           Case{"", false, "packaged 1", "hosted 2"}}) {
    SCOPED_TRACE(each.table);
    ASSERT_TRUE(Load(each.table, each.isLocal));
    EXPECT_EQ(Read(1), each.first);
    EXPECT_EQ(Read(2), each.second);
  }
}

TEST_F(VersionableDataTest, ABrokenPackagedTableCountsAsEmpty) {
  ContentFiles::Add("later", {{"Notes/NoteHashes.bytes", "{ cut"}});
  ASSERT_TRUE(Load(R"({"2": "a"})"));
  EXPECT_EQ(Read(2), "hosted 2");
}

TEST_F(VersionableDataTest, ABrokenCachedCopyGivesWayAndIsFetchedAgain) {
  Files::Write("Downloads/Note2.bytes", R"({"version": "b", "data": "broken"})");
  ASSERT_TRUE(Load(R"({"2": "b"})"));
  EXPECT_EQ(Read(2), "packaged 2");
  ASSERT_TRUE(Load(R"({"2": "b"})"));
  EXPECT_EQ(Read(2), "hosted 2");
}

TEST_F(VersionableDataTest, AFileThatTheSiteLacksOrHasBrokenLeavesWhatTheDeviceHasInPlace) {
  using Text = std::optional<std::string>;
  ASSERT_TRUE(Load(R"({"2": "b"})"));
  for (const Text& text : {Text("broken"), Text(""), Text()}) {
    SCOPED_TRACE(text.value_or("none"));
    for (int id : {1, 2}) Site().Put(Format("Notes/Note{0}.bytes", id), text);
    ASSERT_TRUE(Load(R"({"1": "c", "2": "c"})"));
    EXPECT_EQ(Read(1), "packaged 1");
    EXPECT_EQ(Read(2), "hosted 2");
  }
  Site().Put("Notes/Note2.bytes", "mended 2");
  ASSERT_TRUE(Load(R"({"2": "c"})"));
  EXPECT_EQ(Read(2), "mended 2");
}

TEST_F(VersionableDataTest, ADownloadThatCannotBeStoredServesThisRun) {
  MakeUnwritable("Downloads/Note3.bytes");
  ASSERT_TRUE(Load(R"({"3": "b"})"));
  EXPECT_EQ(Read(3), "hosted 3");
}

TEST_F(VersionableDataTest, AFileThatCannotBeHadIsAnErrorAndNoWait) {
  Heard<TransactionErrorEvent> errors;
  EXPECT_FALSE(Load(R"({"4": "b"})"));
  EXPECT_EQ(errors.Count(), 1u);
  EXPECT_EQ(Read(4), "none");

  Site().SetDelay(10);
  EXPECT_FALSE(Load(R"({"3": "b"})"));
  SetOffline(true);
  game.Step(3);
  EXPECT_EQ(errors.Count(), 2u);
}

TEST_F(VersionableDataTest, AFileThatReachesTheSiteAfterItsVersionReachesThePlayer) {
  const std::string version = VersionOf("later 2");
  const std::string asEarlierGamesStoredIt =
      WriteJson(ValueMap{{"version", version}, {"data", "old 2"}});
  Files::Write("Downloads/Note2.bytes", asEarlierGamesStoredIt);
  struct Case {
    std::optional<std::string> hosted;
    const char* read;
  };
  for (const Case& each : {Case{"hosted 2", "hosted 2"}, Case{std::nullopt, "hosted 2"},
                           Case{"later 2", "later 2"}, Case{std::nullopt, "later 2"}}) {
    SCOPED_TRACE(each.hosted.value_or("gone"));
    Site().Put("Notes/Note2.bytes", each.hosted);
    ASSERT_TRUE(Load(WriteJson(ValueMap{{"2", version}})));
    EXPECT_EQ(Read(2), each.read);
  }
  EXPECT_EQ(Fetched("Notes/").size(), 3u);
}

TEST_F(VersionableDataTest, AVariantIsFetchedOrGivesWayToThePlainFile) {
  const std::string table = R"({"1": "a", "2": "a", "3": "b"})";
  Site().Put("Notes/Note2_B.bytes", "hosted 2 B");
  for (int id : {1, 2, 3}) notes->SetExperiment(id, "B");
  ASSERT_TRUE(Load(table));
  EXPECT_EQ(Read(1), "packaged 1");
  EXPECT_EQ(Read(2), "hosted 2 B");
  EXPECT_EQ(Read(3), "hosted 3");
  EXPECT_EQ(notes->GetExperimentSuffixForId(1), "");
  EXPECT_EQ(notes->GetExperimentSuffixForId(2), "_B");

  ASSERT_TRUE(Load(table, true));
  notes->GetDataById(1, {});
  EXPECT_EQ(Read(1), "packaged 1");
  EXPECT_EQ(Read(2), "hosted 2 B");
}

TEST_F(VersionableDataTest, AnExperimentHasFilesOfItsOwnInsideTheFolders) {
  Site().Put("Notes/Note2_B.bytes", "hosted 2 B");
  notes->SetExperiment(2, "B");
  notes->SetExperiment(2, "C");
  ASSERT_TRUE(Load(R"({"2": "b"})"));
  EXPECT_EQ(Read(2), "hosted 2 B");
  EXPECT_TRUE(Files::Exists("Downloads/Note2_B.bytes"));

  Fetched("");
  notes->SetExperimentVariantOverride("/../../Note3");
  ASSERT_TRUE(Load(R"({"2": "b"})"));
  EXPECT_THAT(Fetched("Notes/"), ElementsAre("Note2.bytes"));
}

TEST_F(VersionableDataTest, TellsTheDigestOfAFile) {
  Files::Write("abc", "abc");
  EXPECT_EQ(Notes::CalculateMD5ForFile("abc"), "kAFQmDzST7DWlj99KOF/cg==");
}

TEST_F(VersionableDataTest, AChangedRegionTakesThePlaceOfThePackagedOne) {
  RegionDataManager& regions = RegionDataManager::Instance();
  EXPECT_TRUE(regions.IsDataLoaded(1));
  EXPECT_THAT(Fetched("Regions/"), IsEmpty());

  Site().Put("Regions/Region1.bytes", R"({"RegionAssetBundles": [{"SectorPrefabs": ["Mill"]}]})");
  regions.UpdateRemoteVersionData(R"({"1": "changed"})");
  regions.LoadLatestData(false);
  ASSERT_TRUE(game.StepUntilHeard<RegionDataLoadedEvent>());
  EXPECT_THAT(regions.CurrentRegion()->RegionAssetBundles.at(0).SectorAssets, ElementsAre("Mill"));
}

}  // namespace
