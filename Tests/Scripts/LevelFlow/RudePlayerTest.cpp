// A player who taps anywhere, presses the back key, turns the device and hides the game at any
// moment goes through attempts at the real levels. Only the moves are made for them.
//   ATTEMPTS=100 SEED=7 LEVEL=60 ./test RudePlayer

#include <cstdlib>
#include <iostream>
#include <random>

#include <gmock/gmock.h>
#include <malloc.h>

#include "Backend/LocalBackend.h"
#include "Engine/Input/Fingertip.h"
#include "Engine/Interface/Controls.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Pools/PooledItem.h"
#include "Scripts/Board/Session/States/TapStates.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/PlayerEvents.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelEditor/BoardFinger.h"
#include "Scripts/LevelFlow/OutOfMoves/PreFailPopupController.h"
#include "Scripts/LevelFlow/Win/WinRules.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Store/Ads/AdsManager.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Popups/PendingActionController.h"
#include "Scripts/UI/Scrim/ScrimController.h"
#include "Tests/Scripts/App/StartAs.h"
#include "Tests/Scripts/Store/TestAds.h"
#include "Tools/look/LogWatch.h"
#include "Tools/look/Sight.h"

namespace {

using AdStatus = AdsManagerUpdateEvent::Status;

int NumberFromEnvironment(const char* name, int otherwise) {
  const char* given = std::getenv(name);
  return given ? std::atoi(given) : otherwise;
}

Ref<BoardSessionManager> Attempt() {
  return BoardManager::Exists() ? BoardManager::Instance()->CurrentSession() : nullptr;
}

std::string TopPopup() {
  const auto& popups = UIManager::Instance()->ActivePopups();
  return popups.empty() ? "" : std::string(popups.back().Controller->GetClass().Name());
}

bool IsUncovered() {
  return UIManager::Instance()->PopupCount() == 0 &&
         !GameCanvas::Instance()->TransitionScreen()->IsOn();
}

bool IsOnMap() {
  return IsUncovered() && GameSceneManager::Instance()->CurrentSceneType() == SceneType::MapScene &&
         MapController::Instance()->MapIsReady();
}

/// The kitchen lies over the map, with a display of its own.
bool IsInKitchen() { return CakeDecoratorEventManager::Instance().SceneIsLoaded(); }

bool BoardAwaitsMove() {
  if (!IsUncovered() || !Attempt()) return false;
  BoardManager& level = BoardFinger::Level();
  return level.IsBoardInState<BoardStates::Matchable>() &&
         !level.CurrentBoard()->CheckAnyPieceMoving() &&
         !level.CurrentBoard()->CheckAnySlotLocked();
}

/// Counts what the player has earned and bought, apart from the game.
class Accountant {
 public:
  Accountant() {
    Events::AddListener(this, &Accountant::OnLevel);
    Events::AddListener(this, &Accountant::OnAdvertisement);
    Events::AddListener(this, &Accountant::OnCoins);
    Events::AddListener(this, &Accountant::OnLives);
    Events::AddListener(this, &Accountant::OnPurchase);
  }
  ~Accountant() {
    Events::RemoveListener(this, &Accountant::OnLevel);
    Events::RemoveListener(this, &Accountant::OnAdvertisement);
    Events::RemoveListener(this, &Accountant::OnCoins);
    Events::RemoveListener(this, &Accountant::OnLives);
    Events::RemoveListener(this, &Accountant::OnPurchase);
  }

  /// With the present for linking an account, which a notice on the map offers, and with purchases
  /// from the phone's store.
  int Balance() const {
    EconomyManager& economy = EconomyManager::Instance();
    int balance = coins;
    const char* present = Constants::IncentivizedFBConnectBundleId;
    if (economy.IsOneTimeBundleOwned(present)) balance += CoinsIn(economy.GetBundleInfo(present));
    for (const auto& event : LocalBackend::Instance().Analytics().Events()) {
      const Value said(event.Parameters);
      if (said["transaction_type"].ToText() == "iap_purchase")
        balance += CoinsIn(economy.FindIapBundleInfo(said["product_id"].ToText()));
    }
    return balance;
  }

  int attempts = 0, wins = 0, doubledWins = 0, continues = 0;
  int coins = ThePlayer().HardCurrencyBalance();
  bool owesMoves = false;

 private:
  static int CoinsIn(const StoreItem* bundle) { return bundle->GetBundleHardCurrencyReward(); }
  void OnLevel(const LevelEvent& event) {
    using enum LevelEvent::EventType;
    if (event.Type == Start) {
      ++attempts;
      _coinsOfWin = _livesSpent = 0;
    } else if (event.Type == MovePurchased) {
      ++continues;
      owesMoves = false;
    } else if (event.Type == Success) {
      BookWin(event);
    }
  }
  void BookWin(const LevelEvent& event) {
    EXPECT_EQ(_coinsOfWin, 0) << "won twice";
    std::string bundle = WinRules::RewardBundleId(event.MetaGameMode, event.LevelID);
    WinRules::Coins won = WinRules::CoinsOf(EconomyManager::Instance().GetBundleInfo(bundle),
                                            Attempt()->MovesRemaining());
    coins += _coinsOfWin = won.reward + won.bonus;
    ++wins;
  }
  void OnAdvertisement(const AdsManagerUpdateEvent& event) {
    if (event.AdPlacement != AdPlacement::POST_LEVEL_SEQUENCE) return;
    if (event.AdStatus != AdStatus::REWARDED) return;
    ++doubledWins;
    coins += _coinsOfWin;
  }
  void OnCoins(const PlayerCurrencyUpdatedEvent& event) {
    if (event.CurrencyDelta >= 0) return OnGain(event.CurrencyDelta);
    coins += event.CurrencyDelta;
    if (!UIManager::Instance()->IsPopupActive<PreFailPopupController>()) return;
    EXPECT_FALSE(std::exchange(owesMoves, true)) << "paid twice for moves";
  }
  /// Coins that come while the game waits for the store are bought.
  void OnGain(int gained) {
    if (!UIManager::Instance()->IsPopupActive<PendingActionController>()) return;
    EXPECT_EQ(std::exchange(_coinsBought, gained), 0) << "one purchase granted twice";
  }
  void OnPurchase(const InAppPurchaseCompleteEvent&) { coins += std::exchange(_coinsBought, 0); }
  void OnLives(const PlayerLivesUpdatedEvent&) {
    _livesSpent += std::max(0, _lives - ThePlayer().CurrentLives());
    _lives = ThePlayer().CurrentLives();
    EXPECT_LE(_livesSpent, 1) << "for one attempt";
  }

  int _coinsOfWin = 0, _coinsBought = 0, _livesSpent = 0, _lives = ThePlayer().CurrentLives();
};

class RudePlayerTest : public testing::Test {
 protected:
  void SetUp() override {
    _game.KeepCalm();
    ASSERT_TRUE(StartAs(_game, "EverythingOpen", {{"--at", "2027-03-01"}}));
    LocalBackend::Instance().Tables().Run("DELETE FROM mail");  // its presents are not counted
    ThePlayer().SetHighestCompletedLevelId(NumberFromEnvironment("LEVEL", 16) - 1);
    TestAds::Allow({{AdPlacement::POST_LEVEL_SEQUENCE, "HARD_CURRENCY", 0},
                    {AdPlacement::MOVES, "MOVES", 3},
                    {AdPlacement::PREGAME, "RANDOM_BOOSTER", 1}});
    _books.emplace();
    _listener = Log::Listen([this](const Log::Entry& entry) { _log.Hear(entry); });
  }
  void TearDown() override { Log::StopListening(_listener); }

  int Below(std::size_t limit) { return static_cast<int>(_chance() % limit); }
  bool OneIn(int cases) { return Below(cases) == 0; }

  // What the player does.

  void TapAnywhere() {
    Vector2 screen = Device::ScreenSize();
    _finger.Tap(Vector2{screen.x * Below(1000) / 1000, screen.y * Below(1000) / 1000});
  }
  void TapSomeControl() {
    std::vector<Sight> controls = Sight::All();
    std::erase_if(controls, [](const Sight& each) { return !each.control || !each.IsInView(); });
    if (controls.empty()) return;
    Rect area = controls[Below(controls.size())].area;
    do {
      _finger.Tap(area.Low() + area.Size() / 2);
    } while (OneIn(3) && !IsInSettings());
  }
  void Turn() {
    Vector2 screen = Device::ScreenSize();
    _game.GetWindow().Resize(static_cast<int>(screen.y), static_cast<int>(screen.x));
  }
  void Hide() {
    int away = Below(60);
    _game.Hide();
    _game.ShowAfter(away);
    _deadline += away;
  }
  /// There, the player could delete the account.
  static bool IsInSettings() { return !Sight::Find("SettingsPopupController").empty(); }
  void Misbehave() {
    int whim = Below(20);
    if (whim < 2 || IsInSettings())
      _finger.Press("Escape");
    else if (whim < 4)
      Turn();
    else if (whim < 5)
      Hide();
    else if (whim < 9)
      TapAnywhere();
    else
      TapSomeControl();
  }

  // What is done for the player.

  void MakeMove() {
    BoardSessionManager& attempt = *Attempt();
    if (!_isToWin && attempt.Moves() > 1) attempt.SetMoves(1);
    if (_isToWin && attempt.Moves() < 5) attempt.SetMoves(5);
    int made = attempt.MovesMade();
    auto cell = BoardPlayer::Create(PlayerKind::Careful, _chance())
                    ->ChooseTap(*BoardFinger::Level().CurrentBoard(), attempt.TotalTargets());
    if (cell) _board.Tap(cell->row, cell->column);
    _game.Step(3);
    if (Attempt() && Attempt()->MovesMade() > made) RenewPatience();
  }
  void EndAdvertisement() {
    if (OneIn(2)) Hide();
    if (!OneIn(3)) _finger.Wait(5.1);
    _finger.Tap("Controls/Close");
  }
  void Provide() {
    LocalAdvertisements::Instance().SetBroken(OneIn(4));
    if (ThePlayer().HardCurrencyBalance() > 1000 && ThePlayer().HasLives()) return;
    constexpr int PocketMoney = 3000;
    ThePlayer().ModifyItemBalance(Constants::HardCurrencyId, PocketMoney);
    _books->coins += PocketMoney;
    Events::Raise(PlayerInventoryUpdatedEvent());
  }

  // The course of the test.

  void RenewPatience() { _deadline = Clock::Unscaled() + 300; }
  void Act() {
    if (PhoneAdvertisement::IsPlaying()) return EndAdvertisement();
    if (BoardAwaitsMove() && !OneIn(8)) return MakeMove();
    bool isAtBoard = Attempt() && IsUncovered();
    if (isAtBoard && OneIn(10)) return ExpectBoardToGoOn();
    if (!isAtBoard || OneIn(_isToWin ? 30 : 4)) Misbehave();
    _game.Step(_isHasty || OneIn(2) ? Below(4) : Below(40));
  }
  /// Plays until the next attempt has begun.
  void PlayAttempt() {
    _isToWin = _books->attempts % 3 != 2;
    _isHasty = OneIn(2);
    bool rests = OneIn(2);
    Provide();
    RenewPatience();
    for (int attempt = _books->attempts; attempt == _books->attempts && !HasFailure(); Act()) {
      ASSERT_LT(Clock::Unscaled(), _deadline) << "stuck; on top is " << TopPopup();
      if (!IsOnMap()) continue;
      if (std::exchange(rests, false)) ExpectPeaceOnMap();
      if (!ThePlayer().HasLives()) Provide();
    }
  }
  void GoHome() {
    for (_isToWin = false, RenewPatience(); !IsOnMap() && !HasFailure(); Act())
      ASSERT_LT(Clock::Unscaled(), _deadline) << "stuck; on top is " << TopPopup();
  }
  /// The player does nothing meanwhile, because quitting would leave a board that hangs.
  void ExpectBoardToGoOn() {
    auto isAiming = [] { return BoardFinger::Level().IsBoardInState<BoardStates::Boosting>(); };
    auto isElsewhere = [=] { return !Attempt() || !IsUncovered() || isAiming(); };
    auto isReady = [] {
      return BoardAwaitsMove() && !ScrimController::Instance()->ScrimEnabled() &&
             Clock::Scale() == BoardFinger::Level().GetBoardTimeScale() &&
             Fingertip::Read("Moves/Count") == ToText(Attempt()->Moves());
    };
    EXPECT_TRUE(_game.StepUntil([=] { return isElsewhere() || isReady(); }, 1800))
        << "awaits a move: " << BoardAwaitsMove() << ", time scale " << Clock::Scale()
        << ", darkened: " << ScrimController::Instance()->ScrimEnabled() << ", shows "
        << Fingertip::Read("Moves/Count") << " of " << Attempt()->Moves() << " moves";
  }
  void ExpectPeaceOnMap() {
    _finger.Wait(3);
    if (!IsOnMap() || IsInKitchen()) return;  // the last tap has led elsewhere
    EXPECT_FALSE(ScrimController::Instance()->ScrimEnabled());
    EXPECT_FALSE(ScrimController::Instance()->InputBlocked());
    EXPECT_FALSE(UIManager::Instance()->BlockingInput());
    EXPECT_EQ(Clock::Scale(), 1);
    for (const auto& lifted : World::FindAll<ScrimSceneObjectTracker>(true))
      ADD_FAILURE() << lifted->Object()->Name() << " is still lifted";
    for (const auto& item : World::FindAll<PooledItem>())
      ADD_FAILURE() << item->Object()->Name() << " still flies";
    EXPECT_EQ(ThePlayer().HardCurrencyBalance(), _books->Balance());
    EXPECT_FALSE(_books->owesMoves);
    EXPECT_EQ(Fingertip::Read("Coins/Amount"), ToText(_books->Balance()));
  }
  void Report() const {
    std::cout << Format(
        "{0} attempts: {1} won, {2} doubled, {3} continues; {4} components, heap {5} KB\n",
        _books->attempts, _books->wins, _books->doubledWins, _books->continues,
        World::FindAll<Component>(true).size(), (mallinfo2().uordblks + mallinfo2().hblkhd) / 1024);
  }

  TestGame _game;
  Fingertip _finger{_game};
  BoardFinger _board{_finger};
  std::mt19937 _chance{static_cast<unsigned>(NumberFromEnvironment("SEED", 1))};
  std::optional<Accountant> _books;
  LogWatch _log;
  int _listener = 0;
  bool _isToWin = false, _isHasty = false;
  double _deadline = 0;
};

TEST_F(RudePlayerTest, IsNeverStuckLeavesNothingBehindAndIsPaidOnce) {
  for (int attempts = NumberFromEnvironment("ATTEMPTS", 3); _books->attempts < attempts;) {
    SCOPED_TRACE(
        Format("attempt {0}, at level {1}", _books->attempts, ThePlayer().NextIncompleteLevelId()));
    PlayAttempt();
    if (_books->attempts % 10 == 0 || _books->attempts == attempts) {
      GoHome();
      ExpectPeaceOnMap();
      Report();
    }
    EXPECT_THAT(_log.TakeFaults(), testing::IsEmpty());
    if (HasFailure()) return;
  }
}

}  // namespace
