// Moves the player's row to its new place.

#include "Engine/Animation/Motion.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Layout.h"
#include "Engine/Interface/PicturesAhead.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/LiveEvents/Leagues/CommonLeaderboard.h"
#include "Scripts/LiveEvents/Leagues/LeaguePopup.h"
#include "Scripts/LiveEvents/Leagues/SinglePlayerRankComponentController.h"

Task<> LeaguePopup::PlayMoveInAnimationAfterDelay() {
  _isClimbing = true;
  co_await PicturesArrive(Object());
  // The rows may never come.
  constexpr double Patience = 5;
  co_await Until([this, end = Clock::Now() + Patience] {
    return (_localRow && _formerRow) || Clock::Now() > end;
  });
  if (!_localRow || !_formerRow) {
    DebugLog::LogError("Unable to play move in animation because target position is null!");
    co_return OnCancel();
  }
  co_await EndOfFrame();
  _list->Show(*_formerRow->Get<Rectangle>());
  co_await LiftFlyingRow(_formerRow);
  co_await FlyTo(_localRow);
  co_await LandFlyingRow();
  if (_localRow) _localRow->SetAlpha(1);
  League()->ForgetClimb();
  _isClimbing = false;
}

/// The row leaves the list, which closes the gap.
Task<> LeaguePopup::LiftFlyingRow(Row from) {
  constexpr float LiftedScale = 1.25f;
  Ref<SceneObject> flying = _flyingRow->Object();
  flying->SetActive(true);
  flying->SetPosition(from->Object()->Position());
  co_await Seconds(0.25);
  Motions::ScaleTo(flying, {LiftedScale, LiftedScale, 1}, 1).Ease(Easing::OutElastic);
  if (AudioManager::Exists()) {
    AudioManager::Instance()->GlobalMusicPlayer()->PlayMusicThenMapMusic(
        AudioIdentifier::SINGLE_PLAYER_LEAGUE_MOVE_UP);
  }
  if (from) {
    from->SetAlpha(0);
    float height = from->Get<Rectangle>()->Height();
    Motions::Number(from->Object(), height, 0, 0.5f,
                    [from](float left) { from->Get<LayoutElement>()->SetPreferred({-1, left}); });
  }
  co_await Seconds(1);
}

/// Meanwhile the list scrolls to the top.
Task<> LeaguePopup::FlyTo(Row destination) {
  constexpr float Flight = 1;
  Motions::Number(Object(), _list->Place().y, 1, Flight, [list = _list](float place) {
    list->SetPlace({0, place});
  }).Ease(Easing::InOutQuart);
  if (destination)
    Motions::MoveTo(_flyingRow->Object(), destination->Object(), Flight).Ease(Easing::InOutQuart);
  co_await Seconds(Flight);
}

Task<> LeaguePopup::LandFlyingRow() {
  constexpr float Landing = 0.75f;
  Ref<SceneObject> flying = _flyingRow->Object();
  if (Ref<SceneObject> effect = Templates::Make(_landing, flying->Parent())) {
    effect->SetIndex(flying->Index());  // behind the row
    effect->SetLocalPosition(flying->LocalPosition());
  }
  Motions::ScaleTo(flying, {1, 1, 1}, Landing).Ease(Easing::OutElastic);
  co_await Seconds(Landing);
  flying->SetActive(false);
}
