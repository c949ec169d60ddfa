#pragma once

#include <string_view>
#include <vector>

#include "Engine/Content/Template.h"
#include "Engine/Math/Rect.h"
#include "Engine/Tasks/Task.h"

class CustomProp;
class CustomPropGroup;
class Dust;

/// Stands beside a slot of the map and lets its new look arrive like a present: everybody works,
/// dust hides the change, the new thing leaps out and lands, and all around answers. Its picture
/// says how strong that is. The animators of the models (`MapArrives` and its kin) tell when they
/// appear and land.
class Arrival : public Component {
  FIELDS(Component, _dust, _stars, _star, _clearsAway)
  METHODS(Appear, Land)

 public:
  /// Of the slot with that name; none, after an error line, for one that is not there.
  static Ref<Arrival> Of(std::string_view slot);

  /// Who is there works on it, and the stars that it has cost fly in. Ends when dust hides what
  /// stands there, so that it can change.
  Task<> Prepare(int look, int stars);
  /// For its slot, before it takes the old models away. One that nobody has prepared leaps from
  /// where it stands; those of other places wait for their turn in a puff.
  void Begin(int look);
  bool HasLanded() const { return _landed >= _places; }
  /// The player has had a moment to look.
  bool IsOver() const;

  // For the animators of the models, one after another.
  void Appear();
  void Land();

 private:
  Ref<CustomPropGroup> Slot() const;
  Rect ShapeOf(int place, int look) const;
  float WeightOf(const Rect& shape) const;
  Ref<Dust> MakeDust(int place) const;
  void Hide(int place, int look, float seconds);
  void FlyStar(Vector2 to, float seconds) const;
  void Whirl() const;
  void Celebrate(const SceneObject& model, float weight) const;
  void Rejoice();

  Asset<Template> _dust, _stars, _star;
  bool _clearsAway = false;  // the old look is a heap that nobody misses

  int _look = 0;  // the new one
  int _places = 0, _appeared = 0, _landed = 0;
  std::vector<Ref<Dust>> _covers;  // one for each place that is hidden
  double _restsAt = 0;
};
