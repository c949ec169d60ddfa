#include "Scripts/Effects/Flights/PlusMovesTween.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Scripts/Effects/Flights/BezierPaths.h"

REGISTER(PlusMovesTween)

void PlusMovesTween::Init(int movesCount, const FlightTarget& destination,
                          std::function<void()> onComplete, float delayOverride,
                          float durationOverride) {
  SetMovesText(movesCount);
  BezierPath path =
      BezierPaths::Arc(Object()->Position(), _point1Offest, destination.Position(), _point2Offest);
  destination
      .Approach(Object(), std::move(path), durationOverride > 0 ? durationOverride : _tweenDuration)
      .Delay(delayOverride >= 0 ? delayOverride : _tweenDelay)
      .Ease(_easeType)
      .OnEnd([this, onComplete = std::move(onComplete)] {
        if (onComplete) onComplete();
        if (auto display = BoardManager::Instance()->BoardHUD()) display->PlayPlusMoveVfx();
        BoardPoolingManager::ReturnObjectToPool(Object());
      });
}

void PlusMovesTween::SetMovesText(int movesCount) { _text->SetText(Format("+{0}", movesCount)); }
