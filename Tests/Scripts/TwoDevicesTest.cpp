// For a month, a player's two devices take turns, and each has what was done on the other.

#include <filesystem>

#include <gmock/gmock.h>

#include "Backend/Domains/Mail.h"
#include "Engine/Core/Entropy.h"
#include "Engine/Data/Json.h"
#include "Engine/Input/Fingertip.h"
#include "Engine/Storage/ScratchFolder.h"
#include "Engine/Time/Dates.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/Framework/JoinedEvent.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/MailManager.h"
#include "Scripts/Social/SocialManager.h"
#include "Scripts/Store/Ads/AdsManager.h"
#include "Scripts/Store/PiggyBank/PiggyBankUtils.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"
#include "Scripts/Store/StarterBundle/StarterBundleV2Manager.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Tests/Scripts/App/StartAs.h"

namespace {

LocalBackend& Services() { return LocalBackend::Instance(); }
GameManager& Game() { return *GameManager::Instance(); }

// What the player does.

void Win(TestGame&) {
  const int level = ThePlayer().NextIncompleteLevelId();
  Events::Raise(LevelEvent{.Type = LevelEvent::EventType::Start, .LevelID = level});
  ThePlayer().LastPlayedLevel() = {.LevelId = level};
  Events::Raise(LevelEvent{.Type = LevelEvent::EventType::Success, .LevelID = level});
  ThePlayer().HandleLevelSuccess(level, "", 3, 0, {});
  Events::Raise(LevelSuccessEvent{.levelId = level, .movesRemaining = 3});
  ThePlayer().DataSync(
      [](bool success) { Events::Raise(LevelSuccessDataSyncCompleteEvent{.Success = success}); });
}

void Lose(TestGame&) { ThePlayer().ConsumeRegularLife(); }

void DoQuest(TestGame&) {
  const auto& region = Game().RegionDataManager().CurrentRegion();
  for (const auto& [id, quest] : region->Quests) {
    if (IsQuestCompleted(id)) continue;
    return ThePlayer().RequestCompleteQuests(id, "", 0, false, true);
  }
}

void ChangeClothes(TestGame&) {
  int& outfit = PlayerRecord().equippedItems["Diz"];
  outfit = outfit == 0 ? 1 : 0;
}

void LearnWithoutLives(TestGame&) {
  PlayerPersistenceManager::SetIsFirstTimeOutOfLivesFtueTriggered(true);
}

void BuyPass(TestGame&) {
  if (!SeasonPass()->HasPremiumPass()) SeasonPass()->OnPurchaseSuccess(false);
}

void DecorateCake(TestGame&) {
  CakeDecoratorEventManager& cakes = Game().CakeDecoratorEventManager();
  cakes.ApplyNextLayerDecoration(0, cakes.LayerIndex(),
                                 {cakes.EpisodeIndex(), cakes.DessertIndex()}, {}, false);
}

void FillPiggyBank(TestGame&) { PlayerRecord().inventory[Constants::PiggyBankCoins] += 40; }

void WatchAdvertisement(TestGame&) {
  AdTracker tracker = AdsManager::AdTracking();
  ++tracker.AdSeen[AdPlacement::LIVES];
  tracker.Save();
}

void Buy(TestGame& game, const char* bundle) {
  InAppPurchaseManager::Instance().PurchaseProduct(
      nullptr, GameManager::GetAppBundleId() + "." + bundle, "");
  game.StepSeconds(0.5);
  Fingertip(game).Tap("Choices/Buy");
  game.StepSeconds(1);
}

void BuyCoins(TestGame& game) { Buy(game, "coin_pack_199"); }

void TakeMail(TestGame& game) {
  const InGameMessage mail{
      .Type = InGameMessageType::Generic,
      .Payload = ValueMap{{"RewardMap", WriteJson(ValueMap{{"HARD_CURRENCY", 30}})}}};
  const std::string& user = AuthManager::Instance().UserId();
  Services().Cloud().Do(user, [&](const Request& request) { Mail::Send(request, user, mail); });
  Game().MailManager().FetchMail();
  game.StepSeconds(1);
  for (const SharedInboxItem& item : std::vector(Game().MailManager().Mail))
    Game().MailManager().ConsumeItem(item);
  game.StepSeconds(1);
}

void SendLife(TestGame& game) {
  for (const auto& [id, friendOfTheirs] :
       SocialManager::Instance()->RefreshGameFriendsEligibility().gsFriends) {
    if (!friendOfTheirs.IsEligibleForRequest) continue;
    SocialManager::Instance()->SendInGameMailLifeRequest(id, InGameMessageType::SendLife);
    return game.StepSeconds(1);
  }
}

void AskTeamForLives(TestGame& game) {
  TeamManager::Instance().SendTeamLivesRequest();
  game.StepSeconds(1);
}

// What the player finds.

Value LiveEvents() {
  Value joined = ValueMap();
  for (const Ref<EventFamily>& family : PlayerEventManager::All()) {
    const PlayerEventData* data = DataOfJoined(family->BaseCurrentEvent());
    if (data && family->IsShown()) joined[family->BaseCurrentEvent()->Id] = ToValue(*data);
  }
  return joined;
}

/// Without lives, because more may come at any time.
Value Letters() {
  Value::List letters;
  for (const SharedInboxItem& item : Game().MailManager().Mail) {
    const auto* mail = item->First<InGameMailInboxMessage>();
    if (mail && mail->Type == InGameMessageType::Generic) letters.emplace_back(mail->Message);
  }
  return letters;
}

Value Friends() {
  Value mayGetLife = ValueMap();
  for (const auto& [id, friendOfTheirs] :
       SocialManager::Instance()->RefreshGameFriendsEligibility().gsFriends)
    mayGetLife[id] = friendOfTheirs.IsEligibleForRequest;
  return mayGetLife;
}

/// Something that the game keeps for the player.
struct Kept {
  const char* name;
  void (*play)(TestGame& game);  // what the player does about it, if anything
  Value (*look)();               // what the player finds of it
  bool lasts = false;            // unless the player does something
  bool needsConnection = false;
};

const Kept Things[] = {
    {"levels", Win, [] { return Value(ThePlayer().HighestCompletedLevelId()); }, true},
    {"lives", Lose,
     [] { return Value::MakeList({ThePlayer().CurrentLives(), PlayerRecord().nextLifeMs}); }},
    {"quests", DoQuest, [] { return ToValue(PlayerRecord().completedQuests); }, true},
    {"looks", ChangeClothes, [] { return ToValue(PlayerRecord().equippedItems); }, true},
    {"lessons", LearnWithoutLives,
     [] { return Value(PlayerPersistenceManager::IsFirstTimeOutOfLivesFtueTriggered()); }, true},
    {"season", BuyPass,
     [] { return Value::MakeList({SeasonPass()->HasPremiumPass(), ThePlayer().FullLives()}); }},
    {"cakes", DecorateCake, [] { return ToValue(CakeDecoratorEventManager::Data()); }, true},
    {"events", Win, LiveEvents},
    {"daily presents", nullptr,
     [] {
       using PlayerKeyValue::Key::LastReceivedCalendarRewardTime;
       return Value(PlayerKeyValue::GetLongValue(LastReceivedCalendarRewardTime).value_or(0));
     }},
    {"piggy bank", FillPiggyBank,
     [] {
       return Value::MakeList({PiggyBankUtils::GetPiggyBankCurrentCoins(),
                               PiggyBankUtils::GetPiggyBankExpirationTime()});
     }},
    {"offers", nullptr,
     [] { return ToValue(StarterBundleV2Manager::Instance()->BundleDisplayEndTimes); }},
    {"advertisements", WatchAdvertisement, [] { return ToValue(AdsManager::AdTracking()); }},
    {"purchases", BuyCoins, [] { return ToValue(PlayerRecord().Ledger.Paid["Purchases"]); }, true,
     true},
    {"mail", TakeMail, Letters, false, true},
    {"friends", SendLife, Friends, false, true},
    {"team", AskTeamForLives,
     [] {
       return Value::MakeList(
           {TeamManager::Instance().TeamId(), PlayerRecord().LastTeamLivesRequestsSent});
     },
     true, true},
    // Last, because the others pay or cost something.
    {"belongings", nullptr, [] { return ToValue(PlayerRecord().inventory); }},
};

/// How a sitting goes.
enum class Luck { Good, CutOff, Killed, SlowAnswers };

class TwoDevicesTest : public testing::Test {
 protected:
  using Sight = std::map<std::string, std::string>;

  static Sight Look() {
    Sight sight;
    for (const Kept& thing : Things) sight[thing.name] = WriteJson(thing.look());
    return sight;
  }

  /// First checks that all is there. Offers, events and lives come and go with time.
  void Sit(const std::string& device, std::int64_t at, Luck luck) {
    SCOPED_TRACE(Format("{0}, {1}", device, Dates::DayOf(at)));
    const bool isNextDay = at - std::exchange(_latest, at) > Hour;
    Open(device, at, [&](TestGame& game) {
      for (const Kept& thing : Things) {
        if (!_left.empty() && (thing.lasts || !isNextDay))
          EXPECT_EQ(WriteJson(thing.look()), _left[thing.name]) << thing.name;
      }
      Play(game, luck);
      Leave(game, luck);
    });
    if (luck == Luck::Killed) Copy(_killed.Path(), _home.Path());
  }

  void Open(const std::string& device, std::int64_t at, const std::function<void(TestGame&)>& play,
            bool isOffline = false) {
    TestGame game;
    const std::string own = Files::Folder();
    Start(game, device, at, isOffline);
    play(game);
    Files::UseFolder(own);  // `game` removes it at its end
  }
  static void SetOffline(bool isOffline) {
    Services().SetOffline(isOffline);
    Game().SetOffline(isOffline);
  }

 private:
  void Start(TestGame& game, const std::string& device, std::int64_t at, bool isOffline) {
    Entropy::UseSeed(static_cast<std::uint32_t>(at));  // gives each start other ids
    Launch launch;
    if (_user.empty()) launch.player = "EverythingOpen";
    launch.playerFolder = _home.Path() + "/" + device;
    launch.backendFile = _home.Path() + "/Village.sqlite";
    launch.at = at;
    launch.Begin();
    Services().SetOffline(isOffline);
    LocalAdvertisements::Instance().SetEmpty(true);
    LocalAuth& auth = Services().Auth();
    if (_user.empty()) _user = auth.CurrentUser()->UserId;
    if (!auth.CurrentUser()) auth.SignInAs(_user);
    ASSERT_TRUE(game.StepUntilHeard<ShowPlayButtonEvent>());
    ASSERT_TRUE(game.PressPlay());
    game.StepSeconds(2);  // before a full chest opens
  }
  void Play(TestGame& game, Luck luck) {
    if (_first.empty()) _first = Look();
    if (luck == Luck::CutOff) SetOffline(true);
    if (luck == Luck::SlowAnswers) Services().SetDelay(2);
    for (const Kept& thing : Things) {
      if (thing.play && !(thing.needsConnection && luck == Luck::CutOff)) thing.play(game);
    }
    if (luck == Luck::CutOff) SetOffline(false);
    game.StepSeconds(0.5);
    for (const auto& [name, sight] : Look()) {
      if (_first.at(name) != sight) _unchanged.erase(name);
    }
  }
  void Leave(TestGame& game, Luck luck) {
    if (luck != Luck::Killed) game.Hide();
    _left = Look();
    Files::Flush();
    Copy(_home.Path(), _killed.Path());
  }
  static void Copy(const std::string& from, const std::string& to) {
    std::filesystem::remove_all(to);
    std::filesystem::copy(from, to, std::filesystem::copy_options::recursive);
  }
  static std::set<std::string> Names() {
    std::set<std::string> names;
    for (const Kept& thing : Things) names.insert(thing.name);
    return names;
  }

 protected:
  static constexpr std::int64_t Minute = 60'000, Hour = 60 * Minute, Day = 24 * Hour;

  std::set<std::string> _unchanged = Names();  // not yet seen to change

 private:
  ScratchFolder _home, _killed;
  std::string _user;
  std::int64_t _latest = 0;
  Sight _first, _left;
};

TEST_F(TwoDevicesTest, LoseNothingPayNothingTwiceAndAskNothingTwice) {
  std::int64_t at = *Dates::Parse("2027-03-02T12:00");
  std::string device = "phone", other = "tablet";
  for (Luck luck : {Luck::Good, Luck::CutOff, Luck::Killed, Luck::SlowAnswers}) {
    SCOPED_TRACE(static_cast<int>(luck));
    Sit(device, at, luck);
    // Only this device has what was not sent before the kill.
    if (luck == Luck::Killed) Sit(device, at += 5 * Minute, Luck::Good);
    Sit(other, at += 5 * Minute, Luck::Good);
    Sit(device, at += 5 * Minute, Luck::Good);
    at += 8 * Day;
    std::swap(device, other);
  }
  EXPECT_THAT(_unchanged, testing::IsEmpty());
}

TEST_F(TwoDevicesTest, KeepWhatWasBoughtOnTheOneWhenTheOtherHasComeFurtherOffline) {
  std::int64_t at = *Dates::Parse("2027-03-02T12:00");
  int coins = 0;
  const auto look = [&](TestGame& game) {
    game.StepSeconds(3);
    EXPECT_EQ(ThePlayer().HardCurrencyBalance(), coins);
    EXPECT_TRUE(SeasonPass()->HasPremiumPass());
    EXPECT_EQ(ThePlayer().GetItemBalance("SEASON_PASS"), 0);
    game.Hide();
  };
  for (const char* device : {"phone", "tablet"}) Open(device, at += Minute, &TestGame::Hide);
  Open("phone", at += Minute, [](TestGame& game) {
    BuyCoins(game);
    Buy(game, "season_pass_499");
    EXPECT_TRUE(SeasonPass()->HasPremiumPass());
    game.Hide();
  });
  const auto winAndReturn = [&](TestGame& game) {
    Win(game);
    coins = ThePlayer().HardCurrencyBalance() + 1000;
    SetOffline(false);
    look(game);
  };
  Open("tablet", at += Minute, winAndReturn, true);
  Open("phone", at += Minute, look);
}

}  // namespace
