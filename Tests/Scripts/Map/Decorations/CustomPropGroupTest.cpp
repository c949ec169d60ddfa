#include "Scripts/Map/Decorations/CustomPropGroup.h"

#include "Scripts/Data/Record/QuestEvents.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Map/Decorations/CustomPropBundle.h"
#include "Scripts/Map/Decorations/EventPropGroup.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Tests/Scripts/Map/Decorations/TestDecorations.h"

namespace {

using CustomPropGroupTest = DecorationTest;
using ProgressionPropGroupTest = DecorationTest;

constexpr std::string_view Looks =
    R"([{}, { "Models": ["Duck"] }, { "Models": ["Duck", "", "Swan"] }])";
constexpr std::string_view Empty = ". . . | . . . | 012", Duck = "Duck . . | Duck . . | 12",
                           DuckAndSwan = "Duck . Swan | Duck . Swan | 1";

TEST_F(CustomPropGroupTest, ShowsWhatThePlayerHasChosenOrElseTheFirstThatTheyOwn) {
  EXPECT_EQ(Seen(*MakeGroup(Looks)), Empty);
  PlayerRecord().inventory = {{"R1_POND_2", 1}};
  EXPECT_EQ(Seen(*MakeGroup(Looks)), DuckAndSwan);
  EXPECT_EQ(PlayerRecord().equippedItems, (Items{{"R1_Pond", 2}}));
}

TEST_F(CustomPropGroupTest, APreviewLastsUntilTheNextRefresh) {
  PlayerRecord().inventory = {{"R1_POND_2", 1}};
  auto group = MakeGroup(Looks);
  Events::Raise(CustomPropSetupEvent{{}, "R1_Pond", 1, false});
  EXPECT_EQ(Seen(*group), Duck);
  Events::Raise(DestroyCustomPropEvent{.ConfigIdx = 1, .PropName = "R1_Pond"});
  Events::Raise(CustomPropRefreshEvent{{}, "R1_Other", false});
  group->SetupProps(7, false);
  EXPECT_EQ(Seen(*group), Duck);
  Events::Raise(CustomPropRefreshEvent{{}, "R1_Pond", false});
  EXPECT_EQ(Seen(*group), DuckAndSwan);
  Events::Raise(DestroyCustomPropEvent{.ConfigIdx = 2, .PropName = "R1_Pond"});
  EXPECT_EQ(Seen(*group), Empty);
}

TEST_F(CustomPropGroupTest, ModelsDropInOneByOneUnlessAnotherLookComes) {
  auto group = MakeGroup(Looks);
  group->SetupProps(2, true);
  EXPECT_EQ(Seen(*group), "Duck . . | . . . | 12");
  game.StepSeconds(0.5);
  EXPECT_EQ(Seen(*group), "Duck . Swan | Duck . . | 1");
  group->SetupProps(1, false);
  game.StepSeconds(1);
  EXPECT_EQ(Seen(*group), Duck);
}

TEST_F(CustomPropGroupTest, LoadsModelsThatAreOnlyNamedAndDoesWithoutThoseThatAreMissing) {
  PlayerRecord().inventory = {{"R1_POND_1", 1}};
  auto group = MakeGroup(
      R"([{}, { "propReferences": [{ "Key": "Duck" }, { "Key": "Nobody" }, { "Key": "Swan" }] },
                             { "propReferences": [{ "Key": "Nobody" }] }])");
  game.StepSeconds(0.2);
  EXPECT_EQ(Seen(*group), "Duck Swan . | Duck Swan . | 2");
  group->SetupProps(2, true);
  game.StepSeconds(0.2);
  EXPECT_EQ(Seen(*group), Empty);
  EXPECT_FALSE(group->propConfigurations()[1].Models.empty());
  PlayerRecord().equippedItems.clear();
  Events::Raise(ReleasePropReferenceEvent());
  EXPECT_TRUE(group->propConfigurations()[1].Models.empty());
}

TEST_F(CustomPropGroupTest, OneTagActsOnTheFirstLookThatBearsIt) {
  PlayerRecord().inventory = {{"R1_POND_2", 1}};
  auto group = MakeGroup(
      R"([{ "Models": ["Swan"] }, { "Models": ["Duck"], "Tag": "Feast" }, { "Models": ["Duck", "", "Swan"], "Tag": "Feast" }])");
  using enum CustomPropTagEvent::TagEventType;
  for (auto [tag, type, seen] : {std::tuple{"Feast", Setup, Duck},
                                 {"Other", Reset, Duck},
                                 {"Feast", Equip, Duck},
                                 {"Feast", Reset, DuckAndSwan}}) {
    Events::Raise(CustomPropTagEvent{{}, tag, false, type});
    EXPECT_EQ(Seen(*group), seen) << tag << " " << ToText(type);
  }
}

TEST_F(ProgressionPropGroupTest, ShowsTheFurthestStepThatQuestsHaveReached) {
  constexpr std::string_view Steps =
      R"([{}, { "Models": ["Duck"], "IsProgressionProp": true, "EnableAfterQuestId": "a" },
      { "Models": ["Duck", "", "Swan"], "IsProgressionProp": true, "EnableAfterQuestId": "b" }])";
  PlayerRecord().inventory = {{"R1_POND_1", 1}};
  auto group = MakeGroup<ProgressionPropGroup>(Steps);
  EXPECT_EQ(Seen(*group), Empty);
  PlayerRecord().completedQuests = {"b"};
  Events::Raise(QuestCompletedEvent{.QuestId = "b"});
  EXPECT_EQ(Seen(*group), DuckAndSwan);
  Events::Raise(ProgressionPropRefreshEvent{{}, "R1_Pond", 1, false});
  EXPECT_EQ(Seen(*group), Duck);
  group->Refresh(false);
  EXPECT_EQ(Seen(*group), DuckAndSwan);

  auto later = MakeGroup<ProgressionPropGroup>(Steps, R"(, "regionLoadCheck": 4)");
  Events::Raise(QuestCompletedEvent{.QuestId = "b"});
  EXPECT_EQ(Seen(*later), Empty) << "quests of earlier regions do not move it";
}

TEST_F(ProgressionPropGroupTest, AnEventsSlotDressesUpWhileThatEventRuns) {
  PlayerRecord().maxLevelId = 60;
  auto event = std::make_shared<TeamEventConfig>();
  event->EndTimeUtc = Now() + Hour;
  event->EnrolledUsers = {UserId()};
  PlayerEventManager::Get<TeamEventManager>()->SetCurrentEvent(event);
  for (auto [type, seen] : {std::pair{"Team", DuckAndSwan}, {"League", Empty}}) {
    auto group = MakeGroup<EventPropGroup>(
        Looks, Format(R"(, "eventType": "{0}", "activeConfig": 2)", type));
    EXPECT_EQ(Seen(*group), seen) << type;
  }
}

TEST_F(CustomPropGroupTest, AHostedLookHasTheFirstOneInItsPlaceUntilItIsThere) {
  PlayerRecord().inventory = {{"R1_POND_1", 1}};
  auto group = MakeGroup<CustomPropBundle>(
      R"([{ "Models": ["Duck"] }, { "propReferences": [{ "Key": "Swan" }] }])");
  EXPECT_EQ(Seen(*group), Duck);
  game.StepSeconds(0.2);
  EXPECT_EQ(Seen(*group), "Swan . . | Swan . . | 12");
}

}  // namespace
