#include <gmock/gmock.h>

#include "Engine/Content/Template.h"
#include "Engine/Scene/World.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/Popups/ApologyPopupController.h"
#include "Scripts/Services/Popups/OpenApologyMessagePopupCommand.h"
#include "Scripts/Services/Popups/TextCrmPopupController.h"
#include "Scripts/Services/Popups/TextMessageCrmManager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Tests/Backend/TestBackend.h"

namespace {

class ServicePopupsTest : public BackendTest {
 protected:
  void SetUp() override {
    Device::NoteLinks(&link);
    ASSERT_TRUE(game.StartToMap());
    game.StepSeconds(4);
  }
  static CommandQueue& Queue() { return CommandQueue::Instance(); }

  Ref<TextCrmPopupController> OfferAfterLevel(int level) {
    PlayerRecord().maxLevelId = level;
    Events::Raise(ExitBoardSceneEvent());
    game.StepSeconds(4);
    return World::FindAny<TextCrmPopupController>();
  }

  std::string link;
};

TEST_F(ServicePopupsTest, TheTextOfferComesOnceFromItsLevelOnAndPaysOnce) {
  EXPECT_FALSE(OfferAfterLevel(49));
  auto offer = OfferAfterLevel(50);
  ASSERT_TRUE(offer);
  offer->OnContinueClick();
  EXPECT_THAT(link, testing::StartsWith("sms:+12025550142?body="));
  EXPECT_THAT(link, testing::HasSubstr(AuthManager::Instance().UserId()));
  EXPECT_FALSE(ThePlayer().HasInfiniteLives());

  std::int64_t now = Clock::Utc();
  for (int i = 0; i < 2; ++i) Events::Raise(AppEvent{.EventType = AppEvent::Type::Open});
  EXPECT_NEAR(PlayerRecord().unlimitedLivesMs - now, 3'600'000, 1000);
  EXPECT_EQ(Queue().Commands().size(), 1) << "the reward popup";
  Queue().FlushCommandQueue();
  EXPECT_FALSE(OfferAfterLevel(51));
}

TEST_F(ServicePopupsTest, WithoutANumberThereIsNoOffer) {
  TextMessageCrmManager::Instance().InitWithConfig({});
  EXPECT_FALSE(OfferAfterLevel(50));
}

TEST_F(ServicePopupsTest, AnApologyPaysOnceHoweverItEndsAndThenFreesTheQueue) {
  using Ending = void (*)(ApologyPopupController&);
  const Ending endings[] = {
      [](ApologyPopupController& popup) { popup.Confirm(); },
      [](ApologyPopupController& popup) { popup.OnCancel(); },
      [](ApologyPopupController& popup) { popup.Object()->Destroy(); },
  };
  for (Ending end : endings) {
    int claimed = 0, paid = 0;
    Queue().AddCommand(Make<OpenApologyMessagePopupCommand>(
                           "Msg_Apology", "Ttl_Apology", RewardMap{{"HARD_CURRENCY", 5}},
                           [&] { ++claimed; }, [&] { ++paid; }),
                       true);
    game.StepSeconds(4);
    auto popup = World::FindAny<ApologyPopupController>();
    ASSERT_TRUE(popup);
    EXPECT_EQ(paid, 0);
    end(*popup);
    game.StepSeconds(3);
    EXPECT_EQ(claimed, 1);
    EXPECT_EQ(paid, 1);
    EXPECT_TRUE(Queue().IsExecuting());
    Events::Raise(ApologyMessagePopupCommandCompletedEvent());
    game.StepSeconds(0.2);
    EXPECT_FALSE(Queue().IsExecuting());
  }
}

TEST_F(ServicePopupsTest, AnApologyWhosePopupCannotOpenStillPays) {
  Assets::Put(typeid(Template), "ApologyPopupController", Assets::Get<Template>("PopupMessage"));
  int paid = 0;
  auto pay = [&] {
    ++paid;
    Events::Raise(ApologyMessagePopupCommandCompletedEvent());
  };
  Queue().AddCommand(
      Make<OpenApologyMessagePopupCommand>("Msg_Apology", "Ttl_Apology",
                                           RewardMap{{"HARD_CURRENCY", 5}}, nullptr, pay),
      true);
  game.StepSeconds(4);
  EXPECT_FALSE(World::FindAny<ApologyPopupController>());
  EXPECT_EQ(paid, 1);
  EXPECT_FALSE(Queue().IsExecuting());
}

}  // namespace
