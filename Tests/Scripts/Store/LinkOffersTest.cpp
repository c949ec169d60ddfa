// Popups that lead to pages of the makers: link campaigns, and the invitation to Wrenfold.

#include "Backend/Phone/PhoneSheet.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Services/Remote/FeatureGates.h"
#include "Scripts/Store/Offers/LinkCampaigns.h"
#include "Scripts/Store/Offers/PuzzlePopupController.h"
#include "Scripts/Store/Offers/TryWrenfoldPopupController.h"
#include "Scripts/Store/Sales/SalesManager.h"
#include "Tests/Scripts/Data/PlayerTest.h"

namespace {

using testing::ElementsAre;

class LinkOffersTest : public PlayerTest {
 protected:
  /// A running campaign, with `others` added to its members.
  std::string Campaign(const std::string& id, const std::string& others) const {
    return Format(R"({"campaignId":"{0}","startTime":{1},"endTime":{2},"imageName":"link_recipe",)"
                  R"("url":"https://quorvanegames.example/recipe"{3}})",
                  id, Now(), Now() + 24 * Hour, others);
  }
  void Announce(const std::vector<std::string>& list) {
    std::string all;
    for (const std::string& campaign : list) all += (all.empty() ? "" : ",") + campaign;
    SetRemote("show_link_popup", "[" + all + "]");
  }

  Owner<LinkCampaigns> campaigns = Make<LinkCampaigns>();
};

TEST_F(LinkOffersTest, ACampaignComesOnceToThoseWhoHaveComeFarEnough) {
  PlayerRecord().maxLevelId = 29;
  Announce({Campaign("level", R"(,"levelId":30)"),
            Campaign("client", R"(,"minClientVersion":999999999)"),
            Campaign("over", R"(,"endTime":1)")});
  campaigns->InitPuzzlePopupSales();
  EXPECT_FALSE(IsOpen<PuzzlePopupController>());
  PlayerRecord().maxLevelId = 30;
  Events::Raise(LevelSuccessEvent());
  game.StepSeconds(4);
  ASSERT_TRUE(IsOpen<PuzzlePopupController>());
  EXPECT_THAT(PlayerRecord().PuzzleSaleCampaignIds, ElementsAre("level"));
  finger.Tap("Confirm");
  EXPECT_TRUE(PhoneSheet::IsOpen());
  finger.Tap("Choices/Close");
  campaigns->InitPuzzlePopupSales();
  game.StepSeconds(4);
  EXPECT_FALSE(IsOpen<PuzzlePopupController>());
}

TEST_F(LinkOffersTest, ACampaignToComeIsQueuedAtItsStartHoweverOftenItWasScheduled) {
  auto startingIn = [](std::int64_t time) { return Format(R"(,"startTime":{0})", Now() + time); };
  Announce({Campaign("later", startingIn(13 * Hour + 2 * Minute)),
            Campaign("last", startingIn(20 * Hour))});
  campaigns->InitPuzzlePopupSales();
  campaigns->InitPuzzlePopupSales();
  EXPECT_THAT(PlayerRecord().PuzzleSaleCampaignIds, ElementsAre());
  StayAway(Minute);
  game.StepSeconds(65);
  EXPECT_THAT(PlayerRecord().PuzzleSaleCampaignIds, ElementsAre("later"));
}

TEST_F(LinkOffersTest, CampaignsAreSwitchedOffWithTheSales) {
  Announce({Campaign("recipe", "")});
  for (bool isOn : {false, true}) {
    FeatureGates::Instance().SetFeatureEnabled(FeatureGates::FeatureType::IAP_SALE_EVENT, isOn);
    Economy().SalesManager().Init();
    EXPECT_EQ(PlayerRecord().PuzzleSaleCampaignIds.size(), isOn ? 1u : 0u);
  }
}

TEST_F(LinkOffersTest, WrenfoldIsOfferedUntilThePlayerHasFollowedTheLink) {
  auto reach = [&](int levelId) {
    CommandQueue::Instance().ResetCommandsExecutedThisMapLoad();  // a return to the map
    ExperimentManager::Instance().ReachUIPlacementPoint(UIPlacementPoint::LevelComplete, levelId);
    game.StepSeconds(4);
    return IsOpen<TryWrenfoldPopupController>();
  };
  EXPECT_FALSE(reach(69));
  ASSERT_TRUE(reach(70));
  finger.Tap("TryWrenfoldPopupController/Close");
  ASSERT_TRUE(reach(70));
  finger.Tap("Confirm");
  EXPECT_TRUE(PhoneSheet::IsOpen());
  finger.Tap("Choices/Close");
  EXPECT_FALSE(reach(70));
}

}  // namespace
