#include "Scripts/Board/Pieces/Boxes/TwoByTwoReverseBlocker.h"

#include "Engine/Data/Register.h"
#include "Scripts/Board/Pieces/Boxes/ReverseBlockerKey.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Effects/Flights/BezierPaths.h"
#include "Scripts/Effects/Flights/BoardPieceSwoosh.h"
#include "Scripts/Effects/Manager/VFXManager.h"

REGISTER(TwoByTwoReverseBlocker)

void TwoByTwoReverseBlocker::Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) {
  MultiPartBlocker::Init(std::move(board), info, placeholder);
  KeyID = Info.Layer;
  _collectedKeyCount = 0;
  for (const Ref<SceneObject>& cupcake : _cupCakeLocators) cupcake->SetActive(false);
}

Task<> TwoByTwoReverseBlocker::Matched(bool, float, bool) { return DoneTask(); }

Task<> TwoByTwoReverseBlocker::CollectKey(Ref<ReverseBlockerKey> key, float delay) {
  if (IsFull()) co_return;
  Ref<SceneObject> cupcake = _cupCakeLocators.at(_collectedKeyCount++);
  StartFlight(*key, cupcake->Position(), delay);

  float landing = delay + _cupcakeTakeOffDelay + _cupcakeTraveTime;
  DelayCall([cupcake] { cupcake->SetActive(true); }, landing);
  TriggerAfter(IsFull() ? "WrapUp" : "Bump", landing);
  if (!IsFull()) co_return;
  PlaySound(AudioIdentifier::REVERSE_BLOCKER_MATCH, landing);
  co_await KeysCollectedMatch(landing + _wrapAnimationDuration);
}

void TwoByTwoReverseBlocker::StartFlight(const ReverseBlockerKey& key, const Vector3& target,
                                         float delay) const {
  Vector3 origin = key.Object()->Position();
  auto swoosh = VFXManager::Spawn<BoardPieceSwoosh>("Pfx_GB_Piece_Swoosh", origin);
  if (!swoosh) return;
  swoosh->Init(key.Info, {.path = BezierPaths::ObjectCreatorPath(origin, target),
                          .delay = delay,
                          .travelTime = _cupcakeTraveTime,
                          .takeoffDelay = _cupcakeTakeOffDelay,
                          .onSwooshStart = [](BoardPieceSwoosh& started) {
                            if (started.Placeholder)
                              started.Placeholder->AnimatorTrigger(MatchTrigger);
                          }});
}

Task<> TwoByTwoReverseBlocker::KeysCollectedMatch(float delay) {
  co_await RemoveLastLayer(delay);
  RaiseCollect({.Delay = delay});
}
