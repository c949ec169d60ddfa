#include <chrono>
#include <set>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Map/Decorations/ItemSelectPopupController.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Quests/Dialogue/DialogPanelController.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/Store/StoreItem.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Tests/Scripts/App/StartAs.h"
#include "Tests/Scripts/Data/PlayerTest.h"
#include "Tests/Scripts/Quests/TestQuest.h"

namespace {

struct Telling {
  int region;
  const char* after;  ///< the quest with which the region before it ends
  bool skips;
};
void PrintTo(const Telling& telling, std::ostream* out) { *out << telling.region; }

/// Plays all quests of a region by taps, one after another. Whatever he comes across, he reads or
/// skips, takes and closes.
class StoryTest : public testing::TestWithParam<Telling> {
 protected:
  void SetUp() override {
    std::string after = GetParam().after;
    ContentFiles::Add(
        "reader", {{"Players/Reader.json", R"({ "extends": "EverythingOpen", "lastQuest": ")" +
                                               after + R"(", "record": { "maxLevelId": 60 } })"}});
    ASSERT_TRUE(StartAs(game, after.empty() ? "AfterTutorial" : "Reader"));
    Log::Listen([log = log](const Log::Entry& entry) {
      if (entry.kind >= Log::Kind::Error) log->push_back(entry.text);
    });
  }

  static PlayerPersistenceManager& Player() { return *PlayerPersistenceManager::Instance(); }
  static UIManager& Interface() { return *UIManager::Instance(); }

  void Pass(double seconds) {
    for (double passed = 0; passed < seconds; passed += 0.1) game.RunFrame(0.1);
  }

  /// What an open popup wants: one tap after another.
  void Answer(const std::string& popup) {
    static const std::map<std::string, std::vector<const char*>> answers{
        {"ItemSelectPopupController", {"Choice1", "Confirm"}},
        {"EndOfZonePopupController", {"Confirm"}},
        {"PhotoPopupController", {"Close"}},
        {"WorldMapPopupController", {"Pin2"}},
    };
    auto known = answers.find(popup);
    if (known == answers.end()) return finger.Tap(Vector2(540, 960));
    for (const char* part : known->second) {
      finger.Tap(popup + "/" + part);
      Pass(0.3);
    }
  }

  void Act() {
    const auto& popups = Interface().ActivePopups();
    Ref<SceneObject> line = World::FindByName("Plate");
    if (!popups.empty())
      Answer(std::string(popups.back().Controller->GetClass().Name()));
    else if (line && line->IsActive())
      finger.Tap(GetParam().skips ? "Skip" : "Plate");
  }

  static bool IsOver() {
    return !QuestManager::Instance().InQuestSequence() &&
           !FTUEManager::Instance()->InFtueSequence() && !Interface().MapInputBlocked() &&
           Interface().IsHUDClear();
  }

  void Play(const std::string& id) {
    Asset<Template> sequence = QuestManager::Instance().GetQuestTemplate(id);
    ASSERT_TRUE(sequence);
    Templates::Make(sequence);
    for (int i = 0; i < 400 && !IsOver(); ++i) {
      Pass(0.4);
      try {
        Act();
      } catch (const std::runtime_error&) {
        // What covers it will go.
      }
    }
    EXPECT_TRUE(IsOver());
  }

  TestGame game;
  Fingertip finger{game};
  std::shared_ptr<std::vector<std::string>> log = std::make_shared<std::vector<std::string>>();
};

TEST_P(StoryTest, EachQuestCanBePlayedToItsEnd) {
  Pass(3);
  std::set<std::string> played;
  int region = GameManager::Instance()->RegionDataManager().CurrentRegion()->DataId;
  ASSERT_EQ(region, GetParam().region);
  while (GameManager::Instance()->RegionDataManager().CurrentRegion()->DataId == region) {
    std::vector<std::string> open = QuestManager::GetInProgressQuests();
    if (open.empty() || !played.insert(open[0]).second) break;
    SCOPED_TRACE("quest " + open[0]);
    Player().PlayerData().inventory["ENERGY"] = 5;
    auto began = std::chrono::steady_clock::now();
    double time = Clock::Unscaled();
    Play(open[0]);
    printf("quest %s: %.1f s, took %.1f\n", open[0].c_str(), Clock::Unscaled() - time,
           std::chrono::duration<double>(std::chrono::steady_clock::now() - began).count());
    for (const auto& line : *log) ADD_FAILURE() << line;
    log->clear();
  }
  EXPECT_GE(played.size(), 12u);
}

constexpr Telling Tellings[] = {{1, "", false},    {2, "12", false}, {3, "24", false},
                                {4, "505", false}, {5, "48", false}, {6, "60", false},
                                {1, "", true},     {2, "12", true},  {3, "24", true},
                                {4, "505", true},  {5, "48", true},  {6, "60", true}};
INSTANTIATE_TEST_SUITE_P(Regions, StoryTest, testing::ValuesIn(Tellings));

}  // namespace
