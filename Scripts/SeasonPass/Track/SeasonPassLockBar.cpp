#include "Scripts/SeasonPass/Track/SeasonPassLockBar.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Tasks/Waits.h"

REGISTER(SeasonPassLockBar)

namespace {

constexpr float Room = 72;  // along the track
constexpr float StepSeconds = 0.5f;
constexpr float LiftedScale = 1.12f;

}  // namespace

void SeasonPassLockBar::PutBehind(const Ref<LayoutElement>& place, const Ref<SceneObject>& entry) {
  place->Object()->MoveToFront();  // so that it does not shift the entry's index
  place->Object()->SetIndex(entry->Index() + 1);
}

void SeasonPassLockBar::SetRoom(const Ref<LayoutElement>& place, float room) {
  place->Object()->SetActive(room > 0);
  place->SetPreferred({room, room});
}

Ref<Rectangle> SeasonPassLockBar::Place() const { return _bar->Parent()->Get<Rectangle>(); }

void SeasonPassLockBar::Hide() {
  _isTravelling = false;
  SetRoom(_formerPlace, 0);
  SetRoom(_restingPlace, 0);
}

void SeasonPassLockBar::RestBehind(const Ref<SceneObject>& entry) {
  Hide();
  PutBehind(_restingPlace, entry);
  SetRoom(_restingPlace, Room);
  _bar->SetParent(_restingPlace->Object(), false);
  _bar->Get<CanvasGroup>()->SetAlpha(1);
}

void SeasonPassLockBar::WaitBehind(const Ref<SceneObject>& entry, const Ref<SceneObject>& next) {
  Hide();
  _hasNext = static_cast<bool>(next);
  if (next) PutBehind(_restingPlace, next);
  PutBehind(_formerPlace, entry);
  SetRoom(_formerPlace, Room);
  _bar->SetParent(_formerPlace->Object(), false);
  _bar->Get<CanvasGroup>()->SetAlpha(1);
}

// Moving.

Task<> SeasonPassLockBar::Travel() {
  _isTravelling = true;
  if (_hasNext)
    co_await MoveOn();
  else
    co_await Leave();
  Arrive();
}

void SeasonPassLockBar::ChangeRoom(const Ref<LayoutElement>& place, float from, float to) const {
  Motions::Number(place->Object()->Parent(), from, to, StepSeconds / 2, [place](float room) {
    if (place) SetRoom(place, std::max(room, 1.f));
  });
}

Task<> SeasonPassLockBar::Leave() {
  co_await Motions::FadeTo(_bar, 0, StepSeconds).Ease(Easing::InOutQuad);
  ChangeRoom(_formerPlace, Room, 0);
  co_await Seconds(StepSeconds / 2);
}

Motion SeasonPassLockBar::Carry(float from, float to, float seconds) {
  return Motions::Number(_bar, from, to, seconds, [this](float share) {
    Vector3 start = _formerPlace->Object()->Position(), end = _restingPlace->Object()->Position();
    _bar->SetPosition(start + (end - start) * share);
  });
}

Task<> SeasonPassLockBar::MoveOn() {
  SetRoom(_restingPlace, 1);
  _bar->SetParent(_road, true);
  Motions::ScaleTo(_bar, {LiftedScale, LiftedScale, 1}, StepSeconds).Ease(Easing::OutQuad);
  ChangeRoom(_formerPlace, Room, 0);
  co_await Carry(0, 0, StepSeconds);
  co_await Carry(0, 1, StepSeconds).Ease(Easing::InOutQuad);
  Motions::ScaleTo(_bar, {1, 1, 1}, StepSeconds).Ease(Easing::InQuad);
  ChangeRoom(_restingPlace, 0, Room);
  co_await Carry(1, 1, StepSeconds);
}

void SeasonPassLockBar::Arrive() {
  _isTravelling = false;
  Motions::StopAllOf(_bar);
  Motions::StopAllOf(_restingPlace->Object()->Parent());
  SetRoom(_formerPlace, 0);
  SetRoom(_restingPlace, _hasNext ? Room : 0);
  _bar->SetParent(_restingPlace->Object(), false);
  _bar->SetLocalScale({1, 1, 1});
  _bar->Get<Rectangle>()->SetAnchoredPosition({});
}

void SeasonPassLockBar::OnDeactivated() {
  if (_isTravelling) Arrive();
}
