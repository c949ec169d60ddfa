#pragma once

// Effects of two bonuses that meet.

#include <string>
#include <vector>

#include "Engine/Animation/Animator.h"
#include "Engine/Drawing/Renderer.h"

/// Shows the pictures of two bonuses, which its animator moves.
class ComboPair : public Component {
  FIELDS(Component, _leftRenderer, _rightRenderer, _animator)

 public:
  void Show(const std::vector<std::string>& contentIds, const std::string& state);
  /// Enters the state at once. A trigger would show the two in the wrong cells for a frame.
  void Play(const std::string& state);

 private:
  void ShowPartner(SpriteRenderer& renderer, const std::string& contentId) const;

  Ref<SpriteRenderer> _leftRenderer, _rightRenderer;
  Ref<Animator> _animator;
};

/// Two colour bonuses on their way to the middle of the board.
class DoubleSprinkle : public ComboPair {
  FIELDS(ComboPair)

 public:
  void Init(const Vector3& destination, float delay, float duration, bool isHorizontal,
            std::vector<std::string> spriteIds);
};

class GumballAndGumball : public ComboPair {
  FIELDS(ComboPair)

 public:
  void Init(const std::vector<std::string>& sprites) { Show(sprites, "Stage1"); }
};

/// A colour bonus and a gumball move to `destination`; later the colour bonus leaves for
/// `secondDest`. Shows the children that have the colours in their names.
class SprinkleAndGumball : public Component {
  FIELDS(Component, _colorSprinkles, _colorGumballs)

 public:
  void Init(const Vector3& destination, float duration, const Vector3& secondDest,
            float secondTweenDuration, float secondTweenDelay, bool isHorizontal,
            const std::string& sprinkleColor, const std::string& gumballColor);

 protected:
  void OnActivated() override;
  void OnDeactivated() override;

 private:
  std::vector<Ref<SceneObject>> _colorSprinkles, _colorGumballs;
  Ref<SceneObject> _sprinkleToTween;
};
