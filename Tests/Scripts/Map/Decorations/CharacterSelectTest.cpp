#include <gtest/gtest.h>

#include "Engine/Animation/Figure.h"
#include "Engine/Graphs/Graph.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Decorations/Selection/CharacterSelectPopupController.h"
#include "Scripts/Map/Decorations/Selection/ChasePrizeSelectPopupController.h"
#include "Tests/Scripts/Data/PlayerTest.h"

namespace {

/// The tailor on the map, who owns outfits 2 and 5 of seven.
class CharacterSelectTest : public PlayerTest {
 protected:
  void SetUp() override {
    PlayerTest::SetUp();
    PlayerRecord().inventory = {{"HAMSTER_1_2", 1}, {"HAMSTER_1_5", 1}};
    PlayerRecord().equippedItems["Hamster_1"] = 5;
    Tailor();
  }

  static Ref<CharacterMover> Tailor() {
    return CharacterManager::Instance()->GetActiveCharacter(Characters::Hamster_1, true);
  }
  Ref<CharacterSelectPopupController> OpenWardrobe(bool isReward = false) {
    Show<CharacterSelectPopupController>([&](auto& popup) { popup.Init(Tailor(), isReward, -1); });
    return UIManager::Instance()->GetActivePopup<CharacterSelectPopupController>();
  }
  static std::string Wears() { return Tailor()->Object()->GetBelow<Figure>()->File().Key(); }
};

TEST_F(CharacterSelectTest, ShowsWhatHeOwnsAndPutsOnWhatIsTouched) {
  auto wardrobe = OpenWardrobe();
  EXPECT_EQ(wardrobe->GridObject()->ChildCount(), 3);
  EXPECT_EQ(wardrobe->SelectedConfig(), 5);
  EXPECT_EQ(Wears(), "MapHamster_1_5");
  finger.Tap("Choice2");
  game.StepSeconds(0.2);
  EXPECT_EQ(Wears(), "MapHamster_1_2");
  EXPECT_FALSE(Tailor()->idleBehaviorFSM->IsEnabled()) << "he waits for the choice";
  EXPECT_TRUE(UIManager::Instance()->MapInputBlocked());

  finger.Tap("Sheet/Close");
  game.StepSeconds(1);
  EXPECT_EQ(Wears(), "MapHamster_1_5");
  EXPECT_EQ(PlayerRecord().equippedItems["Hamster_1"], 5);
  EXPECT_TRUE(Tailor()->idleBehaviorFSM->IsEnabled());
  EXPECT_FALSE(UIManager::Instance()->MapInputBlocked());
}

TEST_F(CharacterSelectTest, KeepsWhatIsConfirmed) {
  OpenWardrobe();
  finger.Tap("Choice0");
  finger.Tap("Sheet/Confirm");
  game.StepSeconds(1);
  EXPECT_EQ(PlayerRecord().equippedItems["Hamster_1"], 0);
  EXPECT_EQ(Wears(), "MapHamster_1");
  EXPECT_TRUE(Tailor()->idleBehaviorFSM->IsEnabled());
}

TEST_F(CharacterSelectTest, APrizeIsOneThatHeDoesNotHave) {
  Show<ChasePrizeSelectPopupController>([](auto& popup) { popup.Init(3); });
  auto prizes = UIManager::Instance()->GetActivePopup<ChasePrizeSelectPopupController>();
  EXPECT_EQ(prizes->GridObject()->ChildCount(), 7);
  EXPECT_EQ(prizes->SelectedConfig(), 3);
  finger.Tap("Sheet/Confirm");
  EXPECT_EQ(ThePlayer().GetItemBalance("HAMSTER_1_3"), 1);
  EXPECT_EQ(PlayerRecord().equippedItems["Hamster_1"], 5) << "given, not put on";

  for (int i = 1; i <= 9; ++i) PlayerRecord().inventory["HAMSTER_1_" + ToText(i)] = 1;
  game.StepSeconds(1);
  Show<ChasePrizeSelectPopupController>([](auto& popup) { popup.Init(-1); });
  finger.Tap("Sheet/Close");  // otherwise, the popup could not be left
  EXPECT_FALSE(IsOpen<ChasePrizeSelectPopupController>());
}

}  // namespace
