#include "Scripts/LevelFlow/Rewards/TweenMovesToMoves.h"

#include "Engine/Data/Register.h"
#include "Scripts/Board/Session/Pools/PooledItem.h"
#include "Scripts/LevelFlow/MovesCounter.h"
#include "Scripts/LevelFlow/Win/PostLevelWinManager.h"
#include "Scripts/UI/Tweens/TweenHelpers.h"
#include "Scripts/UI/Tweens/TweenPath.h"

REGISTER(TweenMovesToMoves)

constexpr float MovesRestSeconds = 0.5f, MovesFadeSeconds = 0.25f;

void TweenMovesToMoves::Tween(std::function<void()> onComplete) {
  CancelTween();
  StartRoutine(&TweenMovesToMoves::FlyMoves, std::move(onComplete));
}

Task<> TweenMovesToMoves::FlyMoves(std::function<void()> onComplete) {
  if (Ref<PooledItem> item = TakeItem("TweenMovesToMoves")) {
    item->Get<MovesCounter>()->Init(PostLevelWinManager::Instance().CurrencyBonusAmount);
    co_await FlyItem(item);
    if (item) co_await TweenHelpers::FadeOut(item->Object(), MovesFadeSeconds, MovesRestSeconds);
  }
  ReturnItems();
  if (onComplete) onComplete();
}

void TweenMovesToMoves::CancelTween() {
  StopRoutines();
  ReturnItems();
}
