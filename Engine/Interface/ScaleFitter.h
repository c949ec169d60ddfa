#pragma once

#include "Engine/Data/Enum.h"
#include "Engine/Interface/Rectangle.h"

/// Scales an element, with all that is on it, to its parent: down until it lies inside (or up, with
/// `_largest` above 1), or until it covers the parent. Animations may scale it too.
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
  Insets _margins;                    // how far its contents reach beyond its rectangle
  float _smallest = 0, _largest = 1;  // for `Mode::Inside`
  bool _centersWhenWide = false;      // centres the element in a parent that is wider than high
  Vector2 _plainPlace, _shownPlace;   // the element's place before and after centring
  Vector3 _plain{1, 1, 1}, _shown{1, 1, 1};  // its scale before and after fitting
};
