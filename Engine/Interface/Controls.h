#pragma once

#include "Engine/Core/Signal.h"
#include "Engine/Input/TouchTarget.h"
#include "Engine/Interface/Canvas.h"

class Animator;
class Text;

/// Base of everything that a player presses, drags or types into.
class Control : public Component, public TouchTarget {
  FIELDS(Component, _interactable, _target, _normal, _pressed, _disabled, _animator, _sound)

 public:
  /// Its own switch; groups above it can switch it off too.
  bool IsInteractable() const;
  void SetInteractable(bool on);
  bool IsPressed() const { return _isPressed; }
  Signal<>& Pressed() { return _onPressed; }
  Signal<>& Released() { return _onReleased; }

  void OnFingerDown(const Finger& finger) override;
  void OnFingerUp(const Finger& finger) override;
  void OnFingerCancel(const Finger& finger) override;

 protected:
  /// Shows the state it is in: by colours of `_target`, or by the animator's triggers "Normal",
  /// "Pressed", "Disabled".
  virtual void ShowState();

 private:
  bool _interactable = true;
  bool _isPressed = false;
  Ref<Graphic> _target;
  Color _normal, _pressed{0.85f, 0.85f, 0.9f, 1}, _disabled{0.7f, 0.7f, 0.75f, 0.8f};
  Ref<Animator> _animator;
  std::string _sound;
  Signal<> _onPressed, _onReleased;
};

/// Calls its listeners when it is clicked.
class Button : public Control {
  FIELDS(Control)

 public:
  int OnClick(std::function<void()> listener) { return _clicked.Add(std::move(listener)); }
  Signal<>& Clicked() { return _clicked; }
  /// As if the player had pressed it; nothing when it is not interactable.
  void Click();
  void OnFingerClick(const Finger& finger) override;

 private:
  Signal<> _clicked;
};

class ToggleGroup;

/// On or off. In a group, at most one is on.
class Toggle : public Control {
  FIELDS(Control, _on, _mark, _offMark, _group)

 public:
  bool IsOn() const { return _on; }
  void SetOn(bool on, bool tell = true);
  Signal<bool>& Changed() { return _changed; }
  void SetGroup(const Ref<ToggleGroup>& group);
  void OnFingerClick(const Finger& finger) override;

 protected:
  void OnCreated() override;

 private:
  bool _on = false;
  Ref<SceneObject> _mark, _offMark;
  Ref<ToggleGroup> _group;
  Signal<bool> _changed;
};

class ToggleGroup : public Component {
  FIELDS(Component, _allowsNone)

 public:
  std::vector<Ref<Toggle>> Toggles() const;
  Ref<Toggle> Active() const;

 private:
  friend class Toggle;
  bool _allowsNone = false;
};

/// A value between two ends, drawn by a fill and a handle.
class Slider : public Control {
  FIELDS(Control, _min, _max, _value, _whole, _fill, _handle, _vertical)

 public:
  float Value() const { return _value; }
  void SetValue(float value, bool tell = true);
  void SetRange(float min, float max);
  Signal<float>& Changed() { return _changed; }
  bool WantsDrag(const Finger&) const override { return true; }
  void OnFingerDown(const Finger& finger) override;
  void OnDrag(const Finger& finger) override;

 private:
  float _min = 0, _max = 1, _value = 0;
  bool _whole = false, _vertical = false;
  Ref<Rectangle> _fill, _handle;
  Signal<float> _changed;
};

/// A line or more that the player types, through the system's input methods.
class TextField : public Control {
  FIELDS(Control, _text, _placeholder, _limit, _multiline, _password)

 public:
  const std::string& GetText() const { return _value; }
  void SetText(std::string_view text, bool tell = true);
  void SetLimit(int characters) { _limit = characters; }
  /// Asked for each character; an answer of "" refuses it.
  using Check =
      std::function<std::string(const std::string& text, int at, const std::string& character)>;
  void SetCheck(Check check) { _check = std::move(check); }
  Signal<const std::string&>& Changed() { return _changed; }
  Signal<const std::string&>& Submitted() { return _submitted; }
  Signal<const std::string&>& EditEnded() { return _editEnded; }
  void Focus();
  void Unfocus();
  bool IsFocused() const;
  void OnFingerClick(const Finger& finger) override;

 private:
  Ref<Text> _text, _placeholder;
  int _limit = 0;  // 0: none
  bool _multiline = false, _password = false;
  std::string _value;
  Check _check;
  Signal<const std::string&> _changed, _submitted, _editEnded;
};

/// A window onto a larger content, dragged with momentum. It does not clamp while its content is
/// empty.
class ScrollView : public Component, public TouchTarget {
  FIELDS(Component, _content, _horizontal, _vertical, _elastic, _momentum, _snapsTo)

 public:
  const Ref<Rectangle>& Content() const { return _content; }
  /// 0 to 1, from the left and from the bottom.
  Vector2 Place() const;
  void SetPlace(Vector2 place);
  /// Moves so far that the element can be seen, at its middle if that goes.
  void Show(const Rectangle& element, float seconds = 0);
  void Stop();
  Signal<Vector2>& Moved() { return _moved; }

  bool WantsDrag(const Finger& finger) const override;
  void OnFingerDown(const Finger& finger) override;
  void OnDragStart(const Finger& finger) override;
  void OnDrag(const Finger& finger) override;
  void OnDragEnd(const Finger& finger) override;

 protected:
  void LateTick() override;

 private:
  Ref<Rectangle> _content;
  bool _horizontal = false, _vertical = true, _elastic = true, _momentum = true;
  float _snapsTo = 0;  // units; 0: anywhere
  Vector2 _speed;
  bool _dragged = false;
  Signal<Vector2> _moved;
};
