#include "Scripts/Map/Characters/CharacterManager.h"

#include <gtest/gtest.h>

#include "Engine/Graphs/Graph.h"
#include "Scripts/App/Commands/DialogSequenceEvent.h"
#include "Tests/Scripts/Map/Characters/TestVillage.h"

namespace {

class CharacterManagerTest : public testing::Test {
 protected:
  bool IsThere(Characters who) {
    return static_cast<bool>(village.People().GetActiveCharacter(who, false));
  }
  std::string Wears() {
    return village.People().GetActiveCharacter(Characters::Hamster_1, false)->Object()->Tag();
  }
  void Load(int map = 1) {
    village.People().Init(map);
    ASSERT_TRUE(village.StepUntil([&] { return village.People().IsLoaded(); }));
    village.Step();
  }
  void Equip(int outfit) { PlayerRecord().equippedItems["Hamster_1"] = outfit; }

  TestVillage village;
};

TEST_F(CharacterManagerTest, BringsThoseWhoseQuestIsDoneAndGivesThemPlaces) {
  Load();
  EXPECT_TRUE(IsThere(Characters::Diz));
  EXPECT_FALSE(IsThere(Characters::Bear));
  village.CompleteQuest("4");
  village.People().RefreshCharacters();
  auto bear = village.People().GetActiveCharacter(Characters::Bear, false);
  auto place = bear->idleBehaviorFSM->GetObject("target");
  ASSERT_TRUE(place);
  EXPECT_EQ(bear->Object()->Position().Flat(), place->Position().Flat());
  EXPECT_EQ(village.Places().AvailableWaypoints().size(), 1u);

  village.People().RemoveAllCharacters();
  village.Step();
  EXPECT_EQ(village.Places().AvailableWaypoints().size(), 3u) << "they give them back";
}

TEST_F(CharacterManagerTest, LoadsWhatIsThereWhenSomethingIsMissing) {
  village.CompleteQuest("9");
  for (int outfit : {3, 77}) {  // without a template, and beyond the list
    Equip(outfit);
    village.People().RemoveAllCharacters();
    Load();
    EXPECT_EQ(Wears(), "") << outfit;
  }
  Load(7);  // a map without a collection of its own
  EXPECT_TRUE(IsThere(Characters::Diz));
}

TEST_F(CharacterManagerTest, TheLatestOutfitIsWornAndTheWearerGoesOnAsBefore) {
  village.CompleteQuest("9");
  Equip(1);
  Load();
  EXPECT_EQ(Wears(), "Coat");
  auto tailor = village.People().GetActiveCharacter(Characters::Hamster_1, false);
  tailor->idleBehaviorFSM->SetEnabled(false);
  tailor->SetPosition({3, 1}, 0);
  tailor->OrientCharacter(90, 0.5f);
  village.People().SetupVanityCharacter(Characters::Hamster_1, 1);
  village.People().SetupVanityCharacter(Characters::Hamster_1, 2);
  village.StepSeconds(0.2);
  EXPECT_EQ(Wears(), "Hat");
  auto dressed = village.People().GetActiveCharacter(Characters::Hamster_1, false);
  EXPECT_EQ(dressed->Object()->Position().Flat(), Vector2(3, 1));
  EXPECT_EQ(dressed->Yaw(), 90);
  EXPECT_FALSE(dressed->idleBehaviorFSM->IsEnabled());
  village.People().UnequipVanityCharacter(Characters::Hamster_1);
  village.StepSeconds(0.2);
  EXPECT_EQ(Wears(), "");
}

TEST_F(CharacterManagerTest, MakesRoomForASceneAndTakesEverybodyBack) {
  village.CompleteQuest("4");
  Load();
  auto diz = village.People().GetActiveCharacter(Characters::Diz, false);
  auto bear = village.People().GetActiveCharacter(Characters::Bear, false);
  diz->SetPosition({8, 0}, 0);
  Events::Raise(DialogSequenceEvent{.Type = DialogSequenceEvent::EventType::SequenceStart});
  EXPECT_FALSE(diz->idleBehaviorFSM->IsEnabled());
  village.People().AddCharacterToSequence(Characters::Diz);
  village.People().AddCharacterToSequence(Characters::Alpaca);  // not there
  village.People().RefreshCharacters();                         // somebody new has come
  bear->SetPosition({8, 1}, 0);
  village.Places().FreeAllWaypoints();  // only one is out of sight, and anybody may have taken it
  village.People().OnFinishQuestSequence(true);
  EXPECT_EQ(diz->Object()->Position().Flat(), Vector2(8, 0));
  EXPECT_EQ(bear->Object()->Position().x, 300) << "out of sight";

  Events::Raise(DialogSequenceEvent{.Type = DialogSequenceEvent::EventType::SequenceComplete,
                                    .DoNotTriggerIdle = true});
  EXPECT_FALSE(diz->idleBehaviorFSM->IsEnabled()) << "he took part, and stays as he is";
  EXPECT_TRUE(bear->idleBehaviorFSM->IsEnabled());
}

}  // namespace
