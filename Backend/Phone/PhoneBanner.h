#pragma once

#include <functional>
#include <string>

#include "Engine/Math/Vector.h"
#include "Engine/Scene/Component.h"
#include "Engine/Tasks/Task.h"

class Animator;
class Image;
class Text;

/// A notification as the phone shows it: hangs from the screen's upper edge for a few seconds.
class PhoneBanner : public Component {
  FIELDS(Component, _heading, _message, _icon, _animator, _size, _seconds)
  METHODS(OnTap)

 public:
  struct Content {
    std::string heading, message, icon;
    std::function<void()> opened;
  };

  /// In the place of one that is still shown.
  static void Show(Content content);
  void OnTap();

 protected:
  void LateTick() override;

 private:
  Task<> LeaveLater();

  Ref<Text> _heading, _message;
  Ref<Image> _icon;
  Ref<Animator> _animator;
  Vector2 _size;  ///< its greatest width, and how far it reaches into the safe area
  float _seconds = 6;

  std::function<void()> _opened;
  Task<> _leaving;
};
