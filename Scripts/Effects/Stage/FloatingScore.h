#pragma once

#include <string>

#include "Engine/Scene/SceneObject.h"

class Animator;
class Text;

/// A short text that floats up.
class FloatingScore : public Component {
  FIELDS(Component, _scoreText, _worldText, _worldTextOverlay, _animator, _clipLength)

 public:
  /// `level` is the style, from 1 to 3. Returns the seconds until the text is gone.
  float Init(std::string text, int level, float delay);

 protected:
  void OnActivated() override;

 private:
  Task<> Display(std::string text, int level, float delay);

  Ref<Text> _scoreText;                     // for the interface
  Ref<Text> _worldText, _worldTextOverlay;  // used without `_scoreText`
  Ref<Animator> _animator;
  float _clipLength = 0;
};
