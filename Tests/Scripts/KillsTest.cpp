// Presents arrive exactly once, even if the game is killed between any two writes.

#include "Tests/Scripts/App/Kills.h"

#include <gmock/gmock.h>

#include "Backend/Domains/Mail.h"
#include "Engine/Data/Json.h"
#include "Engine/Input/Fingertip.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Rewards/ProgressionBonusPopup.h"
#include "Scripts/LiveEvents/DailyLogin/CalendarPopupController.h"
#include "Scripts/LiveEvents/DailyLogin/DailyLoginManager.h"
#include "Scripts/LiveEvents/DailyLogin/WelcomeBackFeature.h"
#include "Scripts/LiveEvents/DailyLogin/WelcomeBackPopupController.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/MailManager.h"
#include "Scripts/Social/SocialManager.h"
#include "Scripts/Store/PiggyBank/PiggyBankUtils.h"
#include "Scripts/Store/PiggyBank/PiggyEventPopupController.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Items/RewardPopupController.h"
#include "Tests/Scripts/App/StartAs.h"
#include "Tests/Scripts/Store/Purchases/BuyElsewhere.h"
#include "Tools/look/CalendarCut.h"

namespace {

using MailType = InGameMessageType;

struct Present {
  const char* name;
  const char* calendar;          // the only row that is on
  void (*owe)(TestGame& game);   // makes the present the player's
  void (*take)(TestGame& game);  // what the player does to get it, also when it is offered again
};
void PrintTo(const Present& present, std::ostream* out) { *out << present.name; }

LocalBackend& Backend() { return LocalBackend::Instance(); }
GameManager& Root() { return *GameManager::Instance(); }

// Mail.

void Post(MailType type, Value payload) {
  const InGameMessage mail{.Type = type, .Payload = std::move(payload)};
  const std::string& user = AuthManager::Instance().UserId();
  Backend().Cloud().Do(user, [&](const Request& request) { Mail::Send(request, user, mail); });
}

Value Coins(int amount) {
  return ValueMap{{"RewardMap", WriteJson(ValueMap{{"HARD_CURRENCY", amount}})}};
}

void FetchMail(TestGame& game) {
  Root().MailManager().FetchMail();
  game.StepSeconds(1);
}

void TakeAllMail(TestGame& game) {
  FetchMail(game);
  for (const SharedInboxItem& item : std::vector(Root().MailManager().Mail))
    Root().MailManager().ConsumeItem(item);
  game.StepSeconds(1);
}

void TapPresents(TestGame& game) {
  FetchMail(game);
  for (int i = 0; i < 12; ++i) {
    game.StepSeconds(2);
    if (auto popup = World::FindAny<RewardPopupController>())
      popup->Confirm();
    else if (auto reward = World::FindAny<ProgressionBonusPopup>())
      reward->OnUserClick();
  }
}

// Lives.

void OweLives(TestGame& game) {
  AuthManager::Instance().FacebookLogin("test");
  SocialManager& social = *SocialManager::Instance();
  ASSERT_TRUE(game.StepUntil([&] { return social.FacebookData.has_value(); }));
  game.StepSeconds(1);
  for (int i = 0; i < 4; ++i) ThePlayer().ConsumeRegularLife();
  ThePlayer().SavePlayerData();
  const std::string sender = social.RefreshGameFriendsEligibility().fbFriends.begin()->first;
  for (FacebookAppRequestType type :
       {FacebookAppRequestType::Send, FacebookAppRequestType::ReplySend}) {
    Backend().Tables().Run(
        "INSERT INTO app_requests (recipient, sender, type, message) VALUES (?, ?, ?, 'Here!')",
        {social.FacebookData->Id, sender, static_cast<int>(type)});
  }
}

std::string needyMate;

void LookIntoChat(TestGame& game) {
  TeamManager::Instance().GetTeamMessages();
  game.StepSeconds(1);
}

void HaveMateAskForLife(TestGame& game) {
  LookIntoChat(game);
  for (const auto& [userId, mate] : TeamManager::Instance().TeamData()->Members) {
    if (userId != AuthManager::Instance().UserId()) needyMate = userId;
  }
  Backend().Cloud().AnswerAs(needyMate, Clock::Utc(), {"teamRequestLives", {}});
}

void SendLifeToMate(TestGame& game) {
  LookIntoChat(game);
  TeamManager& team = TeamManager::Instance();
  if (!team.DidPlayerAlreadySendLivesToTeamMember(needyMate)) team.SendLifeToTeamMemeber(needyMate);
  game.StepSeconds(1);
}

// Presents for coming back.

template <class Popup>
void Close(TestGame& game) {
  game.StepUntil([] { return UIManager::Instance()->IsPopupActive<Popup>(); }, 300);
  game.StepSeconds(1);
  if (auto popup = UIManager::Instance()->GetActivePopup<Popup>()) popup->OnCancel();
  game.StepSeconds(1);
}

void OweWelcome(TestGame&) {
  PlayerKeyValue::SetLongValue(PlayerKeyValue::Key::LastWelcomeBackCheckTime,
                               Clock::Utc() - TimeSpan::Days(10).milliseconds);
  Root().WelcomeBackFeature().Refresh();
}

void OweLogin(TestGame&) {
  Root().DailyLoginManager().OnDailyCalendarRewardReceived(
      ParseJson(R"({ "appliedRewardDays": 1, "dailyRewards": { "1": { "HARD_CURRENCY": 40 } } })"));
}

// Purchases. They are the player's once the button on the phone's sheet is pressed.

void Pay(TestGame& game) {
  game.StepSeconds(0.5);
  Backend().SetDelay(0.3);
  Fingertip(game).Tap("Choices/Buy");
  ASSERT_EQ(Backend().Store().UnfinishedCount(), 1u);
}

void Pay(TestGame& game, const char* button) {
  Fingertip(game).Tap(button);
  Pay(game);
}

void BuyDecoration(TestGame& game) {
  game.StepSeconds(8);
  Pay(game, "Bundle/Buy");
}

void BuyPiggyBank(TestGame& game) {
  PlayerRecord().inventory[Constants::PiggyBankCoins] = PiggyBankUtils::GetPiggyBankRequiredCoins();
  ShowPopup<PiggyEventPopupController>();
  game.StepSeconds(2);
  Pay(game, "PiggyEventPopupController/Break");
}

void Wait(TestGame& game) { game.StepSeconds(3); }

void Sync(TestGame& game) {
  ThePlayer().DataSync();
  game.StepSeconds(1);
}

void AskForCoins() {
  InAppPurchaseManager::Instance().PurchaseProduct(
      nullptr, GameManager::GetAppBundleId() + ".coin_pack_199", "");
}

/// The back end cannot save the coins yet.
void BuyUnsavedCoins(TestGame& game) {
  AskForCoins();
  Pay(game);
  Backend().Functions().Refuse("dataSync", StatusCode::Unavailable);
}

void AskForMoreCoins(TestGame& game) {
  game.StepSeconds(3);
  Backend().Functions().Refuse("dataSync", StatusCode::Unavailable, 0);
  AskForCoins();
  game.StepSeconds(3);
  Fingertip(game).Tap("Choices/Cancel");
  game.StepSeconds(1);
}

/// Buys in a level, while another device's record waits to replace this one's.
void BuyCoinsInLevel(TestGame& game) {
  Sync(game);
  BuyElsewhere("coin_pack_799", "t1");
  MetaGameModeUtils::LoadBoardScene(1);
  game.StepSeconds(3);
  Sync(game);
  ASSERT_TRUE(ThePlayer().IsRecordToBeReplaced());
  AskForCoins();
  Pay(game);
}

/// Also asks for another purchase, which a level refuses. A restarted game is on the map already.
void GoBackToMap(TestGame& game) {
  game.StepSeconds(3);
  if (!BoardManager::Exists()) return;
  AskForCoins();
  game.StepSeconds(1);
  BoardManager::Instance()->QuitBoard(false);
  game.StepUntil([] { return !ThePlayer().IsRecordToBeReplaced(); });
  game.StepSeconds(5);
}

/// This device's record is further.
void BuyOnOtherDevice(TestGame& game) {
  Sync(game);
  BuyElsewhere("coin_pack_199", "t1");
  ++PlayerRecord().maxLevelId;
  ThePlayer().SavePlayerData();
}

const Present FromMail[] = {
    {"Inbox", "", [](TestGame&) { Post(MailType::Generic, Coins(30)); }, TakeAllMail},
    {"Apologies", "",
     [](TestGame&) {
       Post(MailType::CustomerServiceApology, Coins(30));
       Post(MailType::SocialEngagementReward, Coins(50));
     },
     TapPresents},
    {"Event", "",
     [](TestGame&) {
       Post(MailType::GuildChampionshipReward,
            ValueMap{{"BundleId", "LEAGUE_PRIZE_3"}, {"TopEntries", Value::List()}});
     },
     FetchMail},
};
const Present FromFriends[] = {
    {"NetworkLives", "", OweLives, TakeAllMail},
    {"LifeForMate", "", HaveMateAskForLife, SendLifeToMate},
};
const Present FromCalendar[] = {
    {"Login", "", OweLogin, Close<CalendarPopupController>},
    {"WelcomeBack", "", OweWelcome, Close<WelcomeBackPopupController>},
};
const Present FromStore[] = {
    {"SoldDecoration", "SaleCalendar", BuyDecoration, Wait},
    {"PiggyBank", "", BuyPiggyBank, Wait},
    {"OtherDevice", "", BuyOnOtherDevice, Sync},
};
const Present FromNextPurchase[] = {
    {"Unsaved", "", BuyUnsavedCoins, AskForMoreCoins},
    {"InLevel", "", BuyCoinsInLevel, GoBackToMap},
};

class KillsTest : public testing::TestWithParam<Present> {
 protected:
  static void Start(TestGame& game, const char* player, const char* moment) {
    game.KeepCalm();
    LeaveOfCalendar(GetParam().calendar);
    ASSERT_TRUE(StartAs(game, player, {{"--at", moment}}));
    game.StepSeconds(2);
  }
  using Items = std::map<std::string, int>;

  static Items Belongings() {
    Items items = PlayerRecord().inventory;
    items["lives"] = ThePlayer().CurrentLives();
    for (const auto& [saleId, progress] : PlayerRecord().ActiveSales) {
      for (const std::string& bundle : progress.PurchasedBundles) ++items[saleId + " " + bundle];
    }
    return items;
  }
  static Items ChangesSince(Items before) {
    Items changes;
    for (const auto& [item, count] : Belongings()) {
      if (before[item] != count) changes[item] = count - before[item];
    }
    return changes;
  }
};

TEST_P(KillsTest, NeitherPayTwiceNorLoseAnything) {
  std::optional<Kills> kills;
  Items before, expected;
  int sold = 0;
  {
    TestGame game;
    Start(game, "EverythingOpen", "2027-06-09T12:00");
    Backend().Tables().Run("DELETE FROM mail");
    GetParam().owe(game);
    before = Belongings();
    kills.emplace();
    GetParam().take(game);
    kills->End();
    expected = ChangesSince(before);
    sold = Kills::CountSold();
  }
  ASSERT_FALSE(expected.empty());
  for (std::size_t moment = 0; moment < kills->Count(); ++moment) {
    SCOPED_TRACE(moment);
    TestGame game;
    kills->Restore(moment, Files::Folder());
    Start(game, "", "2027-06-09T12:10");
    GetParam().take(game);
    EXPECT_EQ(ChangesSince(before), expected);
    // A purchase may count twice if the game is killed just after its report, but is never hidden.
    EXPECT_GE(Kills::CountSold(), sold);
  }
}

std::string NameOf(const testing::TestParamInfo<Present>& present) { return present.param.name; }

// Separate suites run in parallel.
INSTANTIATE_TEST_SUITE_P(Mail, KillsTest, testing::ValuesIn(FromMail), NameOf);
INSTANTIATE_TEST_SUITE_P(Friends, KillsTest, testing::ValuesIn(FromFriends), NameOf);
INSTANTIATE_TEST_SUITE_P(Calendar, KillsTest, testing::ValuesIn(FromCalendar), NameOf);
INSTANTIATE_TEST_SUITE_P(Store, KillsTest, testing::ValuesIn(FromStore), NameOf);
INSTANTIATE_TEST_SUITE_P(NextPurchase, KillsTest, testing::ValuesIn(FromNextPurchase), NameOf);

}  // namespace
