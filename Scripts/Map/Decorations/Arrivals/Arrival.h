#pragma once

#include <string_view>
#include <vector>

#include "Engine/Content/Template.h"
#include "Engine/Math/Rect.h"
#include "Engine/Tasks/Task.h"

class CustomProp;
class CustomPropGroup;
class Dust;

/// Lets the new look of a map slot arrive like a present: everybody works, dust hides the change,
/// the new thing leaps out and lands, and everything around reacts. The size of its picture decides
/// how strongly. The models' animators (`MapArrives` and its kin) report when they appear and land.
class Arrival : public Component {
  FIELDS(Component, _dust, _stars, _star, _clearsAway)
  METHODS(Appear, Land)

 public:
  /// The arrival at the slot of this name. None, with an error in the log, if there is none.
  static Ref<Arrival> Of(std::string_view slot);

  /// The characters of the scene work, and the spent stars fly in. Ends when dust hides the old
  /// look, so that it can change.
  Task<> Prepare(int look, int stars);
  /// Called by the slot before it removes the old models. Without `Prepare`, puffs of dust hide the
  /// models until their turn, except the first of a look that the player chose.
  void Begin(int look);
  bool HasLanded() const { return _landed >= _places; }
  /// Whether the player has had a moment to look.
  bool IsOver() const;

  // Called by the models' animators, one after another.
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
