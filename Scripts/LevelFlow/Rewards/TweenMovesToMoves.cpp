#include "Scripts/LevelFlow/Rewards/TweenMovesToMoves.h"

#include "Engine/Data/Register.h"
#include "Scripts/Board/Session/PooledItem.h"
#include "Scripts/LevelFlow/PostLevelWinManager.h"
#include "Scripts/UI/Tweens/TweenController.h"
#include "Scripts/UI/Tweens/TweenHelpers.h"

REGISTER(TweenMovesToMoves)

constexpr float MovesRestSeconds = 0.5f, MovesFadeSeconds = 0.25f;

void TweenMovesToMoves::Tween(std::function<void()> onComplete) {
  CancelTween();
  StartRoutine(&TweenMovesToMoves::FlyMoves, std::move(onComplete));
}

Task<> TweenMovesToMoves::FlyMoves(std::function<void()> onComplete) {
  if (Ref<PooledItem> item = TakeItem("TweenMovesToMoves")) {
    item->Get<::Tween::TweenController>()->SetTextComponent(
        ToText(PostLevelWinManager::Instance().CurrencyBonusAmount));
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
