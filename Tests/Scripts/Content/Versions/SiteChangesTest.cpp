#include <filesystem>

#include "Backend/Server/Shipped.h"
#include "Engine/Content/Bundle.h"
#include "Engine/Data/Json.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Board/Model/Levels/LevelData.h"
#include "Scripts/Board/Model/Levels/LevelDataManager.h"
#include "Scripts/Board/Model/Levels/LevelDataParser.h"
#include "Scripts/Content/Versions/DataFiles.h"
#include "Scripts/Content/Versions/GameDataManager.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Tests/Scripts/Content/Versions/VersionsTest.h"

using testing::ElementsAre;
using testing::UnorderedElementsAre;

namespace {

/// One device over several starts of the whole game.
class SiteChangesTest : public testing::Test {
 protected:
  static constexpr int ChangedMoves = 77;
  static constexpr const char* ChangedTutorials = R"({"Changed": {}})";

  /// Starts the game up to the map, and returns the names of the fetched files.
  std::vector<std::string> Start() {
    Close();
    game.emplace();
    for (const auto& [path, bytes] : _kept) Files::Write(path, bytes);
    Publish();
    EXPECT_TRUE(game->StartToMap());
    game->Step(30);
    std::vector<std::string> names;
    for (const std::string& path : LocalSite::Instance().Asked())
      names.push_back(std::filesystem::path(path).filename());
    return names;
  }

  bool isChanged = false;
  std::optional<TestGame> game;

 private:
  void Close() {
    if (!game) return;
    auto keep = [this](const std::string& path) { _kept[path] = Files::Read(path).value_or(""); };
    keep(Constants::TurboStartPath);
    for (std::string folder : {"Downloads/", "GameData/"}) {
      for (const std::string& name : Files::List(folder)) keep(folder + name);
    }
    game.reset();
  }

  void Publish() const {
    Value levels = ContentFiles::Read("Levels", "LevelHashes")->ParseJson();
    Value record = Shipped::Read("Data", "TurboStart");
    if (isChanged) {
      PutChangedFiles();
      levels["2"]["variantHash"][""] = "changed";
      record["regionHashes"] = R"({"1": "changed"})";
      record["gameDataVersions"] = R"({"ftue": "changed"})";
      record["gameDataHash"] = "changed";
    }
    record["levelHashes"] = WriteJson(levels);
    LocalBackend::Instance().Cloud().SetStartupRecord(record);
  }

  static void PutChangedFiles() {
    auto level = LevelDataParser::ParseLevelString(ContentFiles::Read("Levels", "Level2")->bytes);
    level.SingleLevelData.Moves = ChangedMoves;
    LocalSite& site = LocalSite::Instance();
    site.Put("Levels/Level2.bytes", LevelDataParser::GetLevelString(level));
    site.Put("Regions/Region1.bytes", R"({"Enabled": true, "DependencyIds": [7]})");
    site.Put("GameData/ftue.json", ChangedTutorials);
    site.PutBundle("languages.asset",
                   Bundle::Pack({{"Data/LanguageSource.json", R"({"en": {"Changed": "Yes"}})"}}));
  }

  std::map<std::string, std::string> _kept;
};

TEST_F(SiteChangesTest, ArriveWithinTwoStartsAndNothingIsFetchedAgain) {
  Start();
  EXPECT_THAT(Start(), ElementsAre("version"));

  isChanged = true;
  std::vector<std::string> fetched = Start();
  std::ranges::copy(Start(), std::back_inserter(fetched));
  EXPECT_THAT(fetched, UnorderedElementsAre("version", "version", "android", "languages.asset",
                                            "Level2.bytes", "Region1.bytes", "ftue.json"));

  EXPECT_THAT(Start(), ElementsAre("version"));
  int moves = 0;
  LevelDataManager::Instance().GetDataById(2, [&](std::shared_ptr<LevelData> data) {
    if (data) moves = data->LevelProfile.SingleLevelData.Moves;
  });
  GameDataManager::Text tutorials;
  GameDataManager::Instance().LoadData("ftue",
                                       [&](GameDataManager::Text text) { tutorials = text; });
  game->Step(5);
  EXPECT_EQ(moves, ChangedMoves);
  EXPECT_EQ(tutorials, ChangedTutorials);
  EXPECT_THAT(RegionDataManager::Instance().GetCurrentRegionDependencies(), ElementsAre(7));
}

TEST(SiteVersionsTest, AreTheChecksumsByWhichDownloadsAreKnown) {
  const std::string site = Files::Packaged("build/content/Site/");
  auto read = [&](const std::string& file) { return Files::Read(site + file).value_or(""); };
  std::map<std::string, std::string> versionOfFile;
  for (const auto& [id, level] : ParseJson(read("Levels/LevelHashes.bytes")).Entries())
    versionOfFile["Levels/Level" + id + ".bytes"] =
        std::as_const(level)["variantHash"][""].ToText();
  for (const auto& [id, version] : ParseJson(read("Regions/RegionHashes.bytes")).Entries())
    versionOfFile["Regions/Region" + id + ".bytes"] = version.ToText();
  for (const auto& [code, version] : ParseJson(read("GameData/gameDataVersions.json")).Entries())
    versionOfFile["GameData/" + code + ".json"] = version.ToText();
  EXPECT_GT(versionOfFile.size(), 3u);
  const std::string another = "0123456789ab";
  for (const auto& [file, version] : versionOfFile)
    EXPECT_EQ(DataFiles::VersionOf(read(file), another), version) << file;
}

}  // namespace
