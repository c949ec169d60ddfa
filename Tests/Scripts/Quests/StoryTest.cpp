#include <chrono>
#include <set>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Graphs/Graph.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Map/Characters/CharacterMover.h"
#include "Scripts/Map/Decorations/ItemSelectPopupController.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Quests/Dialogue/DialogPanelController.h"
#include "Scripts/Quests/QuestGraph/TaskManagerPopupController.h"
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
    ASSERT_TRUE(StartAs(game, "Reader"));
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
      finger.Tap(part);
      Pass(0.3);
    }
  }

  void Act() {
    const auto& popups = Interface().ActivePopups();
    Ref<SceneObject> line = World::FindByName("Plate");
    if (!popups.empty())
      Answer(std::string(popups.back().Controller->GetClass().Name()));
    else if (line && line->IsActive())
      finger.Tap(GetParam().skips ? "Panel/Skip" : "Panel/Tap");
  }

  static bool IsOver() {
    return !QuestManager::Instance().InQuestSequence() &&
           !FTUEManager::Instance()->InFtueSequence() && !Interface().MapInputBlocked() &&
           Interface().IsHUDClear();
  }

  /// Taps until something has come of it.
  void TapUntil(const std::string& spot, const std::function<bool()>& hasWorked) {
    std::string obstacle = "nothing happens";
    for (int i = 0; i < 60 && !hasWorked(); ++i) {
      try {
        finger.Tap(spot);
      } catch (const std::runtime_error& error) {
        obstacle = error.what();
      }
      Pass(0.2);
    }
    ASSERT_TRUE(hasWorked()) << spot << ": " << obstacle << ". " << WhereItStands();
  }

  void Play(const std::string& id) {
    TapUntil("Tasks", [] { return Interface().IsPopupActive<TaskManagerPopupController>(); });
    TapUntil("Quest_" + id + "/Body/Buy",
             [id] { return QuestManager::Instance().OngoingQuestId() == id; });
    Watch();
  }

  /// Until the player is free again.
  void Watch() {
    for (int i = 0; i < 400 && !IsOver(); ++i) {
      Pass(0.4);
      try {
        Act();
      } catch (const std::runtime_error& e) {
        if (getenv("LOUD")) printf("%s\n", e.what());
      }
    }
    EXPECT_TRUE(IsOver()) << WhereItStands();
  }

  static std::string WhereItStands() {
    std::string text;
    for (const auto& graph : World::FindAll<Graph>()) {
      if (!graph->Object()->Get<CharacterMover>())
        text += graph->Object()->Name() + " at " + std::string(graph->StateName()) + ". ";
    }
    for (const auto& popup : Interface().ActivePopups())
      text += popup.Controller->Object()->Name() + ". ";
    return text + (Interface().MapInputBlocked() ? "blocked." : "");
  }

  TestGame game;
  Fingertip finger{game};
  std::shared_ptr<std::vector<std::string>> log = std::make_shared<std::vector<std::string>>();
};

TEST_P(StoryTest, EachQuestCanBePlayedToItsEnd) {
  Pass(3);
  Watch();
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
