#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Scene/Component.h"
#include "Engine/Tasks/Task.h"

class Rectangle;
class Text;

/// An advertisement over the whole game: a picture of our own with a countdown. It can be closed at
/// any time, by the back key only once it is over. The game then gets a pause and a resume.
class PhoneAdvertisement : public Component {
  FIELDS(Component, _pictures, _safeArea, _countdown, _seconds)
  METHODS(OnClose, OnClick)

 public:
  struct Content {
    bool paysReward = false;
    std::function<void()> clicked;
    std::function<void()> watched;  ///< called at the end of the countdown
    std::function<void()> closed;
  };

  /// Shows the next picture at each call. False if there is nothing to show.
  static bool Play(Content content);
  static bool IsPlaying();

  void OnClose();
  void OnClick() { _content.clicked(); }

 protected:
  void OnCreated() override;
  void LateTick() override;
  void OnDestroyed() override;

 private:
  Task<> CountDown();

  std::vector<Ref<SceneObject>> _pictures;
  Ref<Rectangle> _safeArea;
  Ref<Text> _countdown;
  int _seconds = 5;

  Content _content;
  Task<> _countingDown;
  int _backKey = 0;
  bool _isOver = false;
};
