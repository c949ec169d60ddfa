#include <gmock/gmock.h>

#include "Engine/Interface/Text.h"
#include "Scripts/App/Commands/DialogSequenceEvent.h"
#include "Scripts/Quests/Chapters/ChapterEndPopupController.h"
#include "Scripts/Quests/Chapters/ChapterStartPopupController.h"
#include "Scripts/Quests/Chapters/EndOfDayPopupController.h"
#include "Scripts/Quests/Chapters/NewQuestPopupController.h"
#include "Scripts/Quests/TaskManager/QuestPanelPopupController.h"
#include "Scripts/Quests/TaskManager/TaskManagerPopupController.h"
#include "Tests/Scripts/Data/PlayerTest.h"
#include "Tests/Scripts/Quests/TestQuest.h"

namespace {

using testing::ElementsAre;

class QuestPopupsTest : public PlayerTest {
 protected:
  static Ref<SceneObject> Part(const std::string& name) { return World::FindByName(name); }
  void Announce(const std::string& quest, bool closesByItself, float delay) {
    UIManager::Instance()->OpenPopup<NewQuestPopupController>(
        [=](const auto& toast) { toast->Init(quest, false, closesByItself, delay, true); });
  }
  static bool IsShown() {
    auto toast = UIManager::Instance()->GetActivePopup<NewQuestPopupController>();
    return toast && toast->template Get<CanvasGroup>()->Alpha() > 0;
  }
};

TEST_F(QuestPopupsTest, ANewQuestIsShownForAWhileOrUntilItIsTapped) {
  Announce("3", true, 1);
  game.StepSeconds(0.8);
  EXPECT_FALSE(IsShown());
  game.StepSeconds(1);
  EXPECT_TRUE(IsShown());
  EXPECT_EQ(Fingertip::Read("Note/Title"), "Clear the baker's lane");
  game.StepSeconds(4);
  EXPECT_FALSE(IsShown());

  Announce("13", false, 0);  // of the next region
  game.StepSeconds(1);
  EXPECT_EQ(Fingertip::Read("Note/Title"), "Free the stream");
  BeginTestQuest("small");
  EXPECT_FALSE(Part("Note")->Get<Button>()->IsInteractable());
  Events::Raise(DialogSequenceEvent{.Type = DialogSequenceEvent::EventType::SequenceComplete});
  QuestManager::Instance().CompleteOngoingQuest("", 0);
  game.StepSeconds(1);
  EXPECT_FALSE(IsShown());

  Announce("3", false, 0);
  game.StepSeconds(1);
  finger.Tap("Note");
  EXPECT_TRUE(IsOpen<TaskManagerPopupController>());
}

TEST_F(QuestPopupsTest, AnUnknownQuestLeavesTheMapFree) {
  Announce("nowhere", false, 0);
  game.StepSeconds(1);
  EXPECT_EQ(Logged("Cannot find quest nowhere"), 1);
  EXPECT_TRUE(UIManager::Instance()->IsHUDClear());
}

TEST_F(QuestPopupsTest, AChaptersCardGoesByItselfOrWithATap) {
  for (bool isTapped : {false, true}) {
    int gone = 0;
    Show<ChapterStartPopupController>([&](auto& card) { card.Init(2, [&] { ++gone; }); });
    EXPECT_EQ(Fingertip::Read("Ribbon/Title"), "Chapter 2");
    if (isTapped) finger.Tap(Vector2(540, 300));
    game.StepSeconds(1);
    EXPECT_EQ(gone, isTapped);
    game.StepSeconds(4);
    EXPECT_EQ(gone, 1);
  }
}

TEST_F(QuestPopupsTest, AFinishedChapterTellsWhenItHasGone) {
  int gone = 0;
  Show<ChapterEndPopupController>([&](auto& popup) { popup.Init(1, [&] { ++gone; }); });
  EXPECT_EQ(Part("Picture")->Get<Image>()->GetSprite().Key(), "ZONE_PANO_1");
  finger.Tap("Confirm");
  EXPECT_EQ(gone, 0);
  game.StepSeconds(1);
  EXPECT_EQ(gone, 1);
}

TEST_F(QuestPopupsTest, ADayUncoversItsPresentsBeforeItEnds) {
  Show<EndOfDayPopupController>([](auto& popup) {
    popup.Init(
        {{"HARD_CURRENCY", 5}, {"UNLIMITED_LIVES", 1'800'000}, {"X_BREAKER", 1}, {"ENERGY", 1}});
  });
  EXPECT_EQ(Logged("Only support 3 rewards right now, given rewards are 4"), 1);
  EXPECT_FALSE(Part("Present2"));
  finger.Tap("Open");
  game.StepSeconds(1);
  EXPECT_EQ(Fingertip::Read("Present1/Count"), "x5");
  EXPECT_EQ(Fingertip::Read("Present2/Count"), "30m");
  EXPECT_TRUE(IsOpen<EndOfDayPopupController>());
  finger.Tap("Open");
  EXPECT_FALSE(IsOpen<EndOfDayPopupController>());
}

/// The quest panel, with all quests up to one done.
class QuestPanelTest : public QuestPopupsTest {
 protected:
  void CompleteUpTo(int last) {
    PlayerRecord().inventory["ENERGY"] = 99;
    for (int id = 1; id <= last; ++id) {
      QuestManager::Instance().GetQuestTemplate(ToText(id));
      QuestManager::Instance().CompleteOngoingQuest("", 0);
    }
  }
  void Open(double seconds) {
    Show<QuestPanelPopupController>([](auto& panel) { panel.Init(); });
    game.StepSeconds(seconds);
  }
  /// The texts of the visible rows.
  static std::vector<std::string> Rows() {
    std::vector<std::string> texts;
    for (const Ref<SceneObject>& row : Part("Rows")->Children()) {
      std::string text = row->Find("Body/Task")->Get<Text>()->GetText();
      if (row->Find("Body")->LocalScale().x > 0.5f)
        texts.push_back(text.substr(0, text.find('\n')));
    }
    return texts;
  }
  static bool CanPress() {
    return UIManager::Instance()
        ->GetActivePopup<QuestPanelPopupController>()
        ->Get<CanvasGroup>()
        ->TakesTouches();
  }
};

TEST_F(QuestPanelTest, TheDoneQuestLeavesAndTheNewOnesCome) {
  CompleteUpTo(1);
  Open(0);
  EXPECT_THAT(Rows(), ElementsAre("Open the village gate"));
  EXPECT_FALSE(CanPress());
  game.StepSeconds(4);
  EXPECT_THAT(Rows(), ElementsAre("Clear the baker's lane", "Mend the cottage"));
  EXPECT_TRUE(CanPress());
}

TEST_F(QuestPanelTest, TheNextPartOfATaskTicksOffTheOneBefore) {
  CompleteUpTo(9);
  Open(3);
  EXPECT_EQ(Fingertip::Read("Parts/Done"), "1/2");
  EXPECT_TRUE(CanPress());
}

TEST_F(QuestPanelTest, APartWhoseNextOneIsStillClosedHoldsNothingUp) {
  RegionDataManager::Instance().CurrentRegion()->Quests["3"].MultiParts = {"3", "6"};
  CompleteUpTo(3);
  Open(5);
  EXPECT_THAT(Rows(), ElementsAre("Patch the bakery", "Wake the fountain"));
  EXPECT_TRUE(CanPress());
}

TEST_F(QuestPanelTest, AChestShowsAsMuchAsThereIsRoomFor) {
  CompleteUpTo(0);
  Economy().SetEconomyOverride(R"([{ "id": "CHAPTER_CHEST_1", "reward": { "HARD_CURRENCY": 1,
      "X_BREAKER": 1, "ROW_BREAKER": 1, "SINGLE_BREAKER": 1, "FREE_REFILL": 1, "ENERGY": 1 } }])");
  Open(1);
  finger.Tap("Bar/Reward");
  game.StepSeconds(0.5);
  EXPECT_GT(Part("Tip")->Get<CanvasGroup>()->Alpha(), 0.9f);
  game.StepSeconds(2);
  EXPECT_EQ(Part("Tip")->Get<CanvasGroup>()->Alpha(), 0);
}

TEST_F(QuestPanelTest, StarsPayHereToo) {
  CompleteUpTo(0);
  Open(1);
  finger.Tap("Body/Buy");
  EXPECT_EQ(QuestManager::Instance().OngoingQuestId(), "1");
  EXPECT_FALSE(IsOpen<QuestPanelPopupController>());
  EXPECT_TRUE(World::FindByName("Quest_1"));
}

}  // namespace
