/*
 * Counts the display's moves down while coins fly to its coin counter. SendCoins starts a FlyCoin
 * for each share of the bonus, and each coin adds its share on landing, except the last, which
 * sets the exact total and calls `onComplete`.
 */
#include "Scripts/LevelFlow/Rewards/TweenMovesToCoins.h"

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/Board/Session/Pools/PooledItem.h"
#include "Scripts/LevelFlow/Rewards/CoinShares.h"
#include "Scripts/LevelFlow/Rewards/Flying.h"
#include "Scripts/LevelFlow/Win/PostLevelWinManager.h"

REGISTER(TweenMovesToCoins)

constexpr float SecondsBetweenMoveCoins = 0.12f, MoveCoinLifeTime = 0.8f;

void TweenMovesToCoins::Tween() {
  CancelTween();
  int bonus = PostLevelWinManager::Instance().CurrencyBonusAmount;
  // Without a bonus there is no last coin to call Complete.
  if (bonus < 1 || !IsActive()) return Complete();
  _routine = StartRoutine(&TweenMovesToCoins::SendCoins, bonus);
}

Task<> TweenMovesToCoins::SendCoins(int bonus) {
  AudioManager::TryPlaySound(AudioIdentifier::POST_LEVEL_WIN_BONUS_COINS);
  int left = bonus;
  for (int worth : CoinShares(bonus)) {
    // A bonus of 10 in shares of 4, 3 and 3 shows 6, 3 and 0. The 0 marks the last coin, so the
    // shares must add up to the bonus.
    _display->SetMoveCount(left -= worth);
    StartRoutine(&TweenMovesToCoins::FlyCoin, worth, left == 0);
    co_await Seconds(SecondsBetweenMoveCoins);
  }
}

Task<> TweenMovesToCoins::FlyCoin(int worth, bool isLast) {
  Ref<PooledItem> coin = TakeItem("TweenMovesToCoins");
  if (coin) coin->ReturnToPool(MoveCoinLifeTime);
  Flying::EndPathAt(*Path(), _display->GetCoinHudPosition());
  co_await FlyItem(coin);
  AudioManager::TryPlaySound(AudioIdentifier::COIN_SOUND);
  if (isLast)
    Complete();
  else
    _display->AddMovesToPostLevelCoinsComponent(worth);
}

void TweenMovesToCoins::Complete() {
  _display->SetPostLevelCoinsCount(PostLevelWinManager::Instance().CurrencyTotalAmount());
  // Emptied before the call, so the callback can set a new one.
  if (auto completion = std::exchange(onComplete, nullptr)) completion();
}
