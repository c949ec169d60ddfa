#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Core/Signal.h"
#include "Engine/Input/TextTarget.h"
#include "Engine/Input/TouchTarget.h"
#include "Engine/Interface/Canvas.h"

class Text;

/// Base of everything that a player presses, drags or types into.
class Control : public Component, public TouchTarget {
  FIELDS(Component, _interactable, _target, _normal, _pressed, _disabled, _animator, _face, _sinks,
         _sound, _takesNearTouches)

 public:
  /// False if the control, or a group above it, is switched off.
  bool IsInteractable() const;
  void SetInteractable(bool on);
  /// Switches the control off without changing its look, for example while its popup closes.
  void SetHeld(bool held);
  /// Whether the control also takes touches beside it, as if it were as large as a fingertip. Other
  /// targets keep theirs.
  bool TakesNearTouches() const { return _takesNearTouches; }
  bool IsPressed() const { return _isPressed; }
  Signal<>& Pressed() { return _onPressed; }
  Signal<>& Released() { return _onReleased; }  ///< whether it was clicked or not

  void OnFingerDown(const Finger& finger) override;
  void OnFingerUp(const Finger& finger) override;
  void OnFingerCancel(const Finger& finger) override;
  void FieldsChanged() override { ShowState(); }

  /// Asks for the sound of a control that was clicked; the game plays it.
  static Signal<const std::string&>& SoundWanted();

 protected:
  void OnCreated() override { ShowState(); }
  void OnActivated() override { ShowState(); }
  void OnDeactivated() override;
  /// Tints `_target`, sets the animator's trigger "Normal", "Pressed" or "Disabled", and lets
  /// `_face` sink while it is pressed.
  virtual void ShowState();
  void PlaySound() const;

 private:
  void SetPressed(bool pressed);

  bool _interactable = true, _isHeld = false, _takesNearTouches = false;
  bool _isPressed = false;
  Ref<Graphic> _target;  // by default that of the face or of the control's own object
  Color _normal, _pressed{0.85f, 0.85f, 0.9f, 1}, _disabled{0.7f, 0.7f, 0.75f, 1};
  Color _plain, _shown;  // the target's colour, without and with the tint
  Ref<Animator> _animator;
  const char* _trigger = "Normal";
  Ref<Rectangle> _face;
  float _sinks = 9;  // by how many units a pressed face sinks
  bool _hasSunk = false;
  std::string _sound;
  Signal<> _onPressed, _onReleased;
};

class Button : public Control {
  FIELDS(Control)

 public:
  int OnClick(std::function<void()> listener) { return _clicked.Add(std::move(listener)); }
  Signal<>& Clicked() { return _clicked; }
  /// Acts like a click of the player. Does nothing if the button is not interactable.
  void Click();
  void OnFingerClick(const Finger& finger) override { Click(); }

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
  const Ref<ToggleGroup>& Group() const { return _group; }
  void SetGroup(const Ref<ToggleGroup>& group);
  void OnFingerClick(const Finger& finger) override;
  void FieldsChanged() override;

 protected:
  void OnCreated() override;

 private:
  void ShowMarks();

  bool _on = false;
  Ref<SceneObject> _mark, _offMark;
  Ref<ToggleGroup> _group;
  Signal<bool> _changed;
};

/// Joins toggles of which only one can be on: those below it, and those that name it.
class ToggleGroup : public Component {
  FIELDS(Component, _allowsNone)

 public:
  std::vector<Ref<Toggle>> Toggles() const;
  Ref<Toggle> Active() const;
  /// Whether a click can switch off the toggle that is on.
  bool AllowsNone() const { return _allowsNone; }
  void SetAllowsNone(bool allows) { _allowsNone = allows; }

 private:
  bool _allowsNone = false;
};

/// A value between two ends. It is shown by a fill that stretches and a handle that moves, each
/// over its parent.
class Slider : public Control {
  FIELDS(Control, _min, _max, _value, _whole, _fill, _handle, _vertical)

 public:
  float Value() const { return _value; }
  void SetValue(float value, bool tell = true);
  Signal<float>& Changed() { return _changed; }
  bool WantsDrag(const Finger&) const override { return IsInteractable(); }
  void OnFingerDown(const Finger& finger) override;
  void OnDrag(const Finger& finger) override;
  void FieldsChanged() override;

 protected:
  void OnCreated() override;

 private:
  void Follow(const Finger& finger);
  void ShowValue();

  float _min = 0, _max = 1, _value = 0;
  bool _whole = false, _vertical = false;
  Ref<Rectangle> _fill, _handle;
  Signal<float> _changed;
};

/// One or more lines that the player types, also with the system's input methods. Typing begins
/// with a click or, with `_awaitsTyping`, with the first letter, which then replaces the old text.
/// It ends with Return ("done"; `_multiline` begins a new line instead), Escape ("cancelled", which
/// restores the old text) or a touch elsewhere.
class TextField : public Control, public TextTarget {
  FIELDS(Control, _text, _placeholder, _limit, _multiline, _password, _awaitsTyping)

 public:
  std::string GetText() const { return _before + _after; }
  void SetText(std::string_view text, bool tell = true);
  /// 0: no limit.
  void SetLimit(int characters) { _limit = characters; }
  /// Called for each character that is typed. The field takes the returned text instead; "" refuses
  /// the character.
  using Check =
      std::function<std::string(const std::string& text, int at, const std::string& character)>;
  void SetCheck(Check check) { _check = std::move(check); }
  Signal<const std::string&>& Changed() { return _changed; }
  Signal<const std::string&>& Submitted() { return _submitted; }  ///< done; `EditEnded` follows
  Signal<const std::string&>& EditEnded() { return _editEnded; }
  void Focus();
  void Unfocus();
  bool IsFocused() const { return Input::TypingTarget() == this; }

  void OnFingerClick(const Finger& finger) override;
  void OnText(const std::string& text) override;
  void OnComposition(const std::string& text) override;
  void OnTypingKey(const std::string& key) override;
  void OnTypingEnd() override;

 protected:
  void OnCreated() override;
  void OnActivated() override;
  void OnDeactivated() override;
  void LateTick() override;

 private:
  bool IsCovered() const;
  bool BeginWithFirstLetter();
  void Put(const std::string& character);
  void MoveCaret(int characters);
  void Erase(std::string& side, bool last);
  void SelectAll();
  bool EraseSelection();
  void Copy() const;
  Rect SelectedArea() const;
  void ShowText();
  void ShowCaret();

  Ref<Text> _text, _placeholder;
  int _limit = 0;
  bool _multiline = false, _password = false, _awaitsTyping = false;
  std::string _before, _after;  // the caret stands between them
  std::string _composition;     // what an input method is still composing
  bool _isSelected = false;     // all of it; the next edit replaces it
  std::string _former;          // the text when the player began
  Ref<Rectangle> _caret;
  double _caretMoved = 0;  // it blinks from then on
  int _landing = 0;        // listens for touches elsewhere
  Check _check;
  Signal<const std::string&> _changed, _submitted, _editEnded;
};

/// A window onto a larger content, which is dragged with momentum. The content's parent is the
/// window. While nothing can be seen in the content, it stays where it is, because lists are
/// emptied and refilled.
class ScrollView : public Component, public TouchTarget {
 public:
  /// What holds the content at its ends.
  INNER_ENUM(Ends, Open, Elastic, Hard)
  FIELDS(Component, _content, _horizontal, _vertical, _ends, _elasticity, _momentum, _slowing,
         _wheelStep, _snapsTo)

 public:
  const Ref<Rectangle>& Content() const { return _content; }
  /// 0 to 1, from the left and from the bottom; beyond that while it is pulled over an end.
  Vector2 Place() const;
  void SetPlace(Vector2 place);
  /// Moves the element to the middle of the window, or as near to it as the ends allow.
  void Show(const Rectangle& element, float seconds = 0);
  void Stop();
  bool IsDragged() const { return _draggedBy >= 0; }
  /// Raised when `Place` has changed.
  Signal<Vector2>& Moved() { return _moved; }

  bool IsHorizontal() const { return _horizontal; }
  bool IsVertical() const { return _vertical; }
  void SetDirections(bool horizontal, bool vertical) {
    _horizontal = horizontal, _vertical = vertical;
  }
  void SetEnds(Ends ends) { _ends = ends; }

  void OnFingerWithin(const Finger& finger) override;
  bool WantsDrag(const Finger& finger) const override;
  void OnDragStart(const Finger& finger) override;
  void OnDrag(const Finger& finger) override;
  void OnDragEnd(const Finger& finger) override;
  bool OnWheel(float notches) override;

 protected:
  void OnDeactivated() override;
  void LateTick() override;

 private:
  struct Axis;
  std::array<Axis, 2> Measure() const;
  Vector2 OverEnds(Vector2 moved) const;
  void Move(Vector2 by);
  void GoTo(Vector2 way, float seconds);
  void Snap();
  void Glide(float seconds);

  Ref<Rectangle> _content;
  bool _horizontal = false, _vertical = true;
  Ends _ends = Ends::Elastic;
  float _elasticity = 0.1f;  // about how many seconds it takes to spring back from an end
  bool _momentum = true;
  float _slowing = 0.135f;  // the share of the speed that is left after a second
  float _wheelStep = 150;   // units for each notch
  float _snapsTo = 0;       // units; 0: anywhere

  Vector2 _speed;                 // units a second
  int _draggedBy = -1;            // a finger's number
  Vector2 _grabbed, _draggedWay;  // the finger's last point, and this frame's way, in the window
  bool _isGoing = false;          // to a place that `GoTo` has set
  Vector2 _wayLeft;
  float _pace = 0;
  Vector2 _toldPlace;
  Signal<Vector2> _moved;
};
