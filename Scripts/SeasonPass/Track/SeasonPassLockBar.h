#pragma once

#include "Engine/Animation/Motion.h"
#include "Engine/Interface/Layout.h"

/// The bar across the track between the levels that are reached and those that are not. Two places
/// in the track's line keep room for it: where it rests, and where it comes from.
class SeasonPassLockBar : public Component {
  FIELDS(Component, _bar, _restingPlace, _formerPlace, _road)

 public:
  /// Behind that entry of the track.
  void RestBehind(const Ref<SceneObject>& entry);
  /// Rests behind an entry, to leave it with `Travel`: to the place behind the other, or for good
  /// if there is none.
  void WaitBehind(const Ref<SceneObject>& entry, const Ref<SceneObject>& next);
  void Hide();
  /// Ends early, at its end, when the track is hidden.
  Task<> Travel();

  Ref<Rectangle> Place() const;

 protected:
  void OnDeactivated() override;

 private:
  static void PutBehind(const Ref<LayoutElement>& place, const Ref<SceneObject>& entry);
  static void SetRoom(const Ref<LayoutElement>& place, float room);
  void ChangeRoom(const Ref<LayoutElement>& place, float from, float to) const;
  /// Shares of the way, which may change its length meanwhile.
  Motion Carry(float from, float to, float seconds);
  Task<> Leave();
  Task<> MoveOn();
  void Arrive();

  Ref<SceneObject> _bar;
  Ref<LayoutElement> _restingPlace, _formerPlace;
  Ref<SceneObject> _road;  // above the entries
  bool _hasNext = false, _isTravelling = false;
};
