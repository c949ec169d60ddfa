#pragma once

#include <string>
#include <string_view>

#include "Engine/App/Window.h"
#include "Engine/Scene/SceneObject.h"

class Engine;

/// Touches the screen as a player would, for tests and tools. Runs the frames that this takes.
///   Fingertip finger(engine);
///   finger.Tap("RatePopupController/Rate");
///   finger.Drag("List", {0, 300});
///   finger.Type("Willow");
/// Throws std::runtime_error with the reason if a player could not do the same: nothing of that
/// name is shown, it lies off the screen, or something else covers it.
class Fingertip {
 public:
  /// A point of the screen in pixels, or the middle of an object. A text is an object's name, or a
  /// path that begins with a name or else with the class of a component. Of several objects, the
  /// first that a player can reach counts.
  class Spot {
   public:
    Spot(Vector2 pixels) : _pixels(pixels) {}
    Spot(const char* path) : _path(path) {}
    Spot(std::string_view path) : _path(path) {}
    Spot(const std::string& path) : _path(path) {}
    Spot(const Ref<SceneObject>& object) : _object(object) {}
    template <class T>
    Spot(const Ref<T>& component) : _object(component->Object()) {}

    Vector2 Pixels() const;
    bool IsNamed() const { return _object || !_path.empty(); }

   private:
    Vector2 _pixels;
    std::string _path;
    Ref<SceneObject> _object;
  };

  /// Two fingers at the same time need different numbers.
  explicit Fingertip(Engine& engine, int number = 0) : _engine(engine), _number(number) {}

  void Tap(const Spot& spot);
  void Hold(const Spot& spot, double seconds);
  /// Moves by some pixels, evenly, and lets go.
  void Drag(const Spot& from, Vector2 pixels, double seconds = 0.2);

  // Single steps. Each runs one frame, `MoveBy` as many as its seconds take.
  void Land(const Spot& spot);
  void MoveBy(Vector2 pixels, double seconds = 0);
  void Leave();

  void Turn(const Spot& spot, float notches);  ///< turns the wheel away from the player
  void Press(std::string_view key);            ///< presses a key and lets it go
  void Type(std::string_view text);
  void Wait(double seconds);

  /// Opens a drop-down list, scrolls to the option with this text, and taps it.
  void Choose(const Spot& dropdown, std::string_view option);
  /// The first text on or below an object, as the player reads it: without tags, and with players'
  /// words as they were typed.
  static std::string Read(std::string_view path);

 private:
  void Report(WindowEvent event);

  Engine& _engine;
  int _number;
  Vector2 _point;
};
