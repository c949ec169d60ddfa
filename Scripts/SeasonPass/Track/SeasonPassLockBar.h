#pragma once

#include "Engine/Animation/Motion.h"
#include "Engine/Interface/Layout.h"

/// The bar across the track behind the levels that are reached. Two places in the track keep room
/// for it: where it rests, and where it comes from.
class SeasonPassLockBar : public Component {
  FIELDS(Component, _bar, _restingPlace, _formerPlace, _road)

 public:
  void RestBehind(const Ref<SceneObject>& entry);
  /// Rests behind `entry` until `Travel` moves it behind `next`, or removes it if `next` is none.
  void WaitBehind(const Ref<SceneObject>& entry, const Ref<SceneObject>& next);
  void Hide();
  /// Jumps to its end if the track is hidden.
  Task<> Travel();

  Ref<Rectangle> Place() const;

 protected:
  void OnDeactivated() override;

 private:
  static void PutBehind(const Ref<LayoutElement>& place, const Ref<SceneObject>& entry);
  static void SetRoom(const Ref<LayoutElement>& place, float room);
  void ChangeRoom(const Ref<LayoutElement>& place, float from, float to) const;
  /// `from` and `to` are shares of the way, whose length may change meanwhile.
  Motion Carry(float from, float to, float seconds);
  Task<> Leave();
  Task<> MoveOn();
  void Arrive();

  Ref<SceneObject> _bar;
  Ref<LayoutElement> _restingPlace, _formerPlace;
  Ref<SceneObject> _road;  // above the entries
  bool _hasNext = false, _isTravelling = false;
};
