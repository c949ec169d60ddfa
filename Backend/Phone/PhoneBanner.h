#pragma once

#include <functional>
#include <string>

#include "Engine/Math/Vector.h"
#include "Engine/Scene/Component.h"
#include "Engine/Tasks/Task.h"

class Animator;
class Image;
class Text;

/// A notification as the phone shows it, at the top of the screen for a few seconds.
class PhoneBanner : public Component {
  FIELDS(Component, _heading, _message, _icon, _animator, _size, _seconds)
  METHODS(OnTap)

 public:
  struct Content {
    std::string heading, message, icon;
    std::function<void()> opened;
  };

  /// Replaces a banner that is still shown.
  static void Show(Content content);
  void OnTap();

 protected:
  void LateTick() override;

 private:
  Task<> LeaveLater();

  Ref<Text> _heading, _message;
  Ref<Image> _icon;
  Ref<Animator> _animator;
  Vector2 _size;  ///< greatest width, and height without a notch
  float _seconds = 6;

  std::function<void()> _opened;
  Task<> _leaving;
};
