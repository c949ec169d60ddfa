#pragma once

#include "Engine/Data/Enum.h"
#include "Engine/Interface/Rectangle.h"

/// Scales an element, with all that is on it, to its parent: down until it lies inside (or up, with
/// a `largest` above 1), or so that it covers everything. Animations may scale it too.
class ScaleFitter : public Component {
 public:
  INNER_ENUM(Mode, Inside, Cover)
  FIELDS(Component, _mode, _margins, _smallest, _largest, _centersWhenWide)

 public:
  const Insets& Margins() const { return _margins; }
  void SetMargins(const Insets& margins) { _margins = margins; }

 protected:
  void OnStarted() override { Fit(); }
  void LateTick() override { Fit(); }

 private:
  void Fit();
  float Factor() const;
  void Center();
  Vector2 WayToCenter(const Rectangle& own, const Rectangle& around) const;

  Mode _mode = Mode::Inside;
  Insets _margins;                    // how far what is on it reaches beyond its rectangle
  float _smallest = 0, _largest = 1;  // when it is to lie inside
  bool _centersWhenWide =
      false;  // in a parent wider than high, all that is on it lies in the middle
  Vector2 _plainPlace, _shownPlace;          // the same as below, of its place
  Vector3 _plain{1, 1, 1}, _shown{1, 1, 1};  // its scale without this, and as it was left
};
