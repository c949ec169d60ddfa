#pragma once

#include <string>

#include "Engine/Scene/SceneObject.h"

class Animator;
class Text;

/// A short text that floats up, in the style of a level from 1 to 3.
class FloatingScore : public Component {
  FIELDS(Component, _scoreText, _worldText, _worldTextOverlay, _animator, _clipLength)

 public:
  /// Answers the seconds until it is over.
  float Init(std::string text, int level, float delay);

 protected:
  void OnActivated() override;

 private:
  Task<> Display(std::string text, int level, float delay);

  Ref<Text> _scoreText;                     // in the interface
  Ref<Text> _worldText, _worldTextOverlay;  // where there is none
  Ref<Animator> _animator;
  float _clipLength = 0;
};
