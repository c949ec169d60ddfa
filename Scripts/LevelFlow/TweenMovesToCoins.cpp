#include "Scripts/LevelFlow/TweenMovesToCoins.h"

#include <algorithm>

#include "Engine/Animation/Motion.h"
#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/LevelFlow/Win/PostLevelWinManager.h"

REGISTER(TweenMovesToCoins)

namespace {

constexpr int MostCoins = 8;
constexpr float Interval = 0.12f, FlightSeconds = 0.45f;

}  // namespace

Task<> TweenMovesToCoins::Tween() {
  int left = PostLevelWinManager::Instance().CurrencyBonusAmount;
  AudioManager::Instance()->PlaySound(AudioIdentifier::POST_LEVEL_WIN_BONUS_COINS);
  for (int coins = std::min(left, MostCoins); coins > 0; --coins) {
    int worth = left / coins;
    _display->SetMoveCount(left -= worth);
    FlyCoin(worth);
    co_await Seconds(Interval);
  }
  co_await Seconds(FlightSeconds);
}

Task<> TweenMovesToCoins::FlyCoin(int worth) {
  if (Ref<SceneObject> coin = Templates::Make("TweenMovesToCoins", Object())) {
    Vector3 from = _display->GetMovesHUDPosition(), to = _display->GetCoinHudPosition();
    Vector3 swing(from.y - to.y, from.x - to.x, 0);  // downwards, or towards the board
    coin->SetPosition(from);
    coin->Destroy(FlightSeconds);
    Motions::MoveAlong(coin, BezierPath({from, from + swing, to + swing, to}), FlightSeconds);
  }
  co_await Seconds(FlightSeconds);
  if (!_display) co_return;
  AudioManager::Instance()->PlaySound(AudioIdentifier::COIN_SOUND);
  _display->AddMovesToPostLevelCoinsComponent(worth);
}
