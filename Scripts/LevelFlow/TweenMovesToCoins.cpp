#include "Scripts/LevelFlow/TweenMovesToCoins.h"

#include <algorithm>

#include "Engine/Animation/Motion.h"
#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/AudioManager.h"
#include "Scripts/Board/Session/BoardHUD.h"
#include "Scripts/LevelFlow/PostLevelWinManager.h"

REGISTER(TweenMovesToCoins)

namespace {

constexpr int kMostCoins = 8;
constexpr float kInterval = 0.12f, kFlightSeconds = 0.45f;

}  // namespace

Task<> TweenMovesToCoins::Tween() {
  int left = PostLevelWinManager::Instance().CurrencyBonusAmount;
  AudioManager::Instance()->PlaySound(AudioIdentifier::POST_LEVEL_WIN_BONUS_COINS);
  for (int coins = std::min(left, kMostCoins); coins > 0; --coins) {
    int worth = left / coins;
    _display->SetMoveCount(left -= worth);
    FlyCoin(worth);
    co_await Seconds(kInterval);
  }
  co_await Seconds(kFlightSeconds);
}

Task<> TweenMovesToCoins::FlyCoin(int worth) {
  if (Ref<SceneObject> coin = Templates::Make("TweenMovesToCoins", Object())) {
    Vector3 from = _display->GetMovesHUDPosition(), to = _display->GetCoinHudPosition();
    Vector3 swing(from.y - to.y, from.x - to.x, 0);  // downwards, or towards the board
    coin->SetPosition(from);
    coin->Destroy(kFlightSeconds);
    Motions::MoveAlong(coin, BezierPath({from, from + swing, to + swing, to}), kFlightSeconds);
  }
  co_await Seconds(kFlightSeconds);
  if (!_display) co_return;
  AudioManager::Instance()->PlaySound(AudioIdentifier::COIN_SOUND);
  _display->AddMovesToPostLevelCoinsComponent(worth);
}
