#include "Engine/Content/ContentFiles.h"
#include "Engine/Graphs/Graph.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Economy/StoreItem.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Camera/MapCinematicCamera.h"
#include "Scripts/Map/Characters/CharacterMover.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Quests/Dialogue/DialogPanelController.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/Quests/TaskManager/OpenQuestPanelCommand.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Tests/Scripts/App/StartAs.h"
#include "Tests/Scripts/Data/PlayerTest.h"

namespace {

/// A region, with the quest after which it opens.
struct Telling {
  int region;
  const char* after;
  bool skips;
};
void PrintTo(const Telling& telling, std::ostream* out) { *out << telling.region; }

/// Plays the quests of a region by taps, one after another. Reads or skips dialogues, makes choices
/// and closes popups.
class StoryTest : public testing::TestWithParam<Telling> {
 protected:
  void SetUp() override {
    ContentFiles::Add("reader",
                      {{"Players/Reader.json", R"({ "extends": "EverythingOpen",
        "lastQuest": ")" + std::string(GetParam().after) +
                                                   R"(", "record": { "maxLevelId": 60 } })"}});
    game.KeepCalm();
    ASSERT_TRUE(StartAs(game, "Reader"));
    Interface().UnBlockMapControlInput();  // as the title's button does
    Log::Listen([log = log](const Log::Entry& entry) {
      if (entry.kind >= Log::Kind::Error) log->push_back(entry.text);
    });
  }

  static UIManager& Interface() { return *UIManager::Instance(); }
  static const RegionData& Region() { return *RegionDataManager::Instance().CurrentRegion(); }
  static bool IsFree() {
    return !QuestManager::Instance().InQuestSequence() &&
           !FTUEManager::Instance()->InFtueSequence() && !Interface().MapInputBlocked() &&
           Interface().IsHUDClear();
  }
  static bool IsListOpen() { return Interface().IsPopupActive<TaskManagerPopupController>(); }

  void Pass(double seconds) {
    for (double passed = 0; passed < seconds; passed += 0.1) game.RunFrame(0.1);
  }
  /// False if something is in the way.
  bool Tap(const Fingertip::Spot& spot) {
    try {
      finger.Tap(spot);
      return true;
    } catch (const std::runtime_error&) {
      return false;
    }
  }
  void TapUntil(const std::string& spot, const std::function<bool()>& hasWorked) {
    for (int i = 0; i < 60 && !hasWorked(); ++i) {
      Tap(spot);
      Pass(0.2);
    }
    ASSERT_TRUE(hasWorked()) << "no tap works on " << spot << ". " << WhereItStands();
  }

  void Play(const std::string& id) {
    TapUntil("Tasks", IsListOpen);
    TapUntil("Quest_" + id + "/Body/Buy",
             [id] { return QuestManager::Instance().OngoingQuestId() == id; });
    CommandQueue::Instance().AddCommand(Make<OpenQuestPanelCommand>());
    EXPECT_TRUE(Watch([] { return !QuestManager::Instance().InQuestSequence() && IsListOpen(); }))
        << "nothing waits any longer, but the queue does not run. " << WhereItStands();
    EXPECT_TRUE(Watch(IsFree)) << WhereItStands();
  }
  bool Watch(const std::function<bool()>& isOver) {
    for (int i = 0; i < 300 && !isOver(); ++i) {
      Pass(0.4);
      if (!isOver()) Answer();
    }
    return isOver();
  }
  /// Taps what is open, where a hand points, or the line that a character says.
  void Answer() {
    static const std::map<std::string_view, std::vector<std::string>> answers{
        {"ItemSelectPopupController", {"Choice1", "Confirm"}},
        {"EndOfZonePopupController", {"Confirm"}},
        {"PhotoPopupController", {"Close"}},
        {"WorldMapPopupController", {"Pin2"}},
        {"TaskManagerPopupController", {"Close"}},
    };
    const auto& popups = Interface().ActivePopups();
    if (popups.empty() && World::FindByName("FTUEHand_UI")) Tap("WorldMap");
    if (popups.empty()) return Listen();
    auto known = answers.find(popups.back().Controller->GetClass().Name());
    if (known == answers.end()) Tap(Vector2(540, 960));
    for (const std::string& part :
         known == answers.end() ? std::vector<std::string>() : known->second) {
      Tap(part);
      Pass(0.3);
    }
  }
  void Listen() {
    if (!DialogPanelController::Exists()) return;
    Ref<SceneObject> panel = DialogPanelController::Instance()->Object()->Find("Panel");
    if (!panel->IsActive()) return;
    EXPECT_LE(panel->Find("Plate/Words")->Get<Text>()->PageCount(), 2);
    Tap(panel->Find(GetParam().skips ? "Skip" : "Tap"));
  }

  static std::string WhereItStands() {
    std::string text;
    for (const auto& graph : World::FindAll<Graph>()) {
      if (!graph->Object()->Get<CharacterMover>())
        text += graph->Object()->Name() + " is at " + std::string(graph->StateName()) + ". ";
    }
    for (const auto& popup : Interface().ActivePopups())
      text += popup.Controller->Object()->Name() + " is open. ";
    const CommandQueue& queue = CommandQueue::Instance();
    for (const auto& command : queue.Commands()) text += command->ClassName() + " waits. ";
    if (queue.CurrentCommand()) text += queue.CurrentCommand()->ClassName() + " runs. ";
    return text + (Interface().MapInputBlocked() ? "The map is blocked." : "");
  }

  TestGame game;
  Fingertip finger{game};
  std::shared_ptr<std::vector<std::string>> log = std::make_shared<std::vector<std::string>>();
};

TEST_P(StoryTest, EachQuestPlaysToItsEndAndCostsAndPaysWhatItSays) {
  Pass(3);
  ASSERT_EQ(Region().DataId, GetParam().region);
  std::size_t count = Region().Quests.size(), before = PlayerRecord().completedQuests.size();
  for (std::size_t i = 0; i < count && !HasFailure(); ++i) {
    ASSERT_FALSE(QuestManager::GetInProgressQuests().empty());
    std::string id =
        QuestManager::GetInProgressQuests()[i % QuestManager::GetInProgressQuests().size()];
    SCOPED_TRACE("quest " + id);
    QuestData quest = Region().Quests.at(id);
    PlayerRecord().inventory["ENERGY"] = quest.EnergyCost + 1;
    int coins = ThePlayer().HardCurrencyBalance();
    if (!quest.QuestRewards.empty())
      coins +=
          EconomyManager::Instance().GetBundleInfo(quest.QuestRewards)->Reward.at("HARD_CURRENCY");
    Play(id);
    EXPECT_FALSE(MapGeometryManager::Instance()->CinematicCamera()->Object()->IsOn())
        << "no finger moves the map";
    EXPECT_EQ(PlayerRecord().completedQuests.back(), id);
    EXPECT_EQ(ThePlayer().EnergyBalance(), 1);
    EXPECT_EQ(ThePlayer().HardCurrencyBalance(), coins);
    for (const std::string& line : *log) ADD_FAILURE() << line;
  }
  EXPECT_EQ(PlayerRecord().completedQuests.size(), before + count);
}

constexpr Telling Tellings[] = {{1, "", false},    {2, "12", false}, {3, "24", false},
                                {4, "505", false}, {5, "48", false}, {6, "60", false},
                                {1, "", true},     {2, "12", true},  {3, "24", true},
                                {4, "505", true},  {5, "48", true},  {6, "60", true}};
INSTANTIATE_TEST_SUITE_P(Regions, StoryTest, testing::ValuesIn(Tellings));

}  // namespace
