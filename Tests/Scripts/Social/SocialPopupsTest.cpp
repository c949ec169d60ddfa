#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/LevelFlow/Rewards/ProgressionBonusPopup.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/Popups/FacebookConnectPopupController.h"
#include "Scripts/Social/Popups/FacebookLikePopupController.h"
#include "Scripts/Social/Popups/SocialHubPopupController.h"
#include "Scripts/Social/Popups/ViralFriendsPopupController.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Notices/NoticesController.h"
#include "Tests/Scripts/Social/SocialTest.h"

namespace {

using Auth = AuthEvent::Type;

class SocialPopupsTest : public SocialTest {
 protected:
  template <class Popup>
  static bool IsOpen() {
    return static_cast<bool>(UIManager::Instance()->GetActivePopup<Popup>());
  }
  template <class Popup, class... Values>
  void Open(Values... values) {
    ShowPopup<Popup>(values...);
    game.StepSeconds(1);
  }
  void Raise(Auth type) {
    Events::Raise(AuthEvent{.EventType = type});
    game.StepSeconds(1);
  }
  static int Owned(const char* item) { return ThePlayer().GetItemBalance(item); }
};

TEST_F(SocialPopupsTest, AnOfferThatWasTakenClosesAtOnceAndBringsTheNoticeBack) {
  EconomyManager::Instance().PurchaseBundle(Constants::IncentivizedFBConnectBundleId);
  game.StepSeconds(1);
  Heard<NoticesController::FacebookNoticeEvent> heard;
  Open<FacebookConnectPopupController>();
  EXPECT_FALSE(IsOpen<FacebookConnectPopupController>());
  ASSERT_EQ(heard.Count(), 2u);
  EXPECT_TRUE(heard.events.back().Enable);
}

TEST_F(SocialPopupsTest, ThePageOfTheMakersPaysOnceAndShowsItWhenThePlayerIsBack) {
  int coins = Owned(Constants::HardCurrencyId);
  Open<FacebookLikePopupController>();
  finger.Tap("Visit");
  game.StepSeconds(1);
  EXPECT_EQ(Owned(Constants::HardCurrencyId), coins + 100);
  EXPECT_TRUE(IsOpen<FacebookLikePopupController>());
  for (bool isShown : {true, false}) {
    Events::Raise(AppEvent{.EventType = AppEvent::Type::Open});
    game.StepSeconds(1);
    EXPECT_EQ(IsOpen<ProgressionBonusPopup>(), isShown);
    UIManager::Instance()->CloseAllPopups();
    game.StepSeconds(1);
  }
}

TEST_F(SocialPopupsTest, TheHubStaysOpenUntilAnotherPlayerIsSignedIn) {
  Open<SocialHubPopupController>(std::string("test"));
  Raise(Auth::FacebookLinkFailed);
  EXPECT_TRUE(IsOpen<SocialHubPopupController>());
  Raise(Auth::BackendIdentityChange);
  EXPECT_FALSE(IsOpen<SocialHubPopupController>());
}

TEST_F(SocialPopupsTest, TheWayThroughTheNetworkOpensAgainWhenTheLoginHasFailed) {
  Open<ViralFriendsPopupController>();
  Ref<Button> button = World::FindByName("Facebook")->Get<Button>();
  for (Auth type : {Auth::NetworkRequired, Auth::FacebookLinkCancelled, Auth::FacebookLinkFailed}) {
    button->SetInteractable(false);
    Raise(type);
    EXPECT_TRUE(button->IsInteractable());
  }
}

}  // namespace
