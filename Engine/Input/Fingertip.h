#pragma once

#include <string>
#include <string_view>

#include "Engine/App/Window.h"
#include "Engine/Scene/SceneObject.h"

class Engine;

/// Touches the screen as a player would, for tests and tools; the frames that this takes are run.
///   Fingertip finger(engine);
///   finger.Tap("RatePopupController/Rate");
///   finger.Drag("List", {0, 300});
///   finger.Type("Willow");
/// Throws std::runtime_error, saying what is wrong, when a player could not do it: nothing of that
/// name is shown, it lies off the screen, or something else covers it.
class Fingertip {
 public:
  /// A point of the screen in pixels, or the middle of an object: by its name, or by a path that
  /// begins with a name, or else with the class of a component. Of several it is the first that can
  /// be reached.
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

  /// Two at once need different numbers.
  explicit Fingertip(Engine& engine, int number = 0) : _engine(engine), _number(number) {}

  void Tap(const Spot& spot);
  void Hold(const Spot& spot, double seconds);
  /// Moves by some pixels, evenly, and lets go.
  void Drag(const Spot& from, Vector2 pixels, double seconds = 0.2);

  // Step by step; each runs one frame, moving as many as it takes.
  void Land(const Spot& spot);
  void MoveBy(Vector2 pixels, double seconds = 0);
  void Leave();

  void Turn(const Spot& spot, float notches);  ///< the wheel, away from the player
  void Press(std::string_view key);            ///< and lets go of it
  void Type(std::string_view text);
  void Wait(double seconds);

  /// Opens a drop-down list, scrolls to the option that reads so, and taps it.
  void Choose(const Spot& dropdown, std::string_view option);
  /// What the player reads in the first text on or below an object: no tags, names as they are.
  static std::string Read(std::string_view path);

 private:
  void Report(WindowEvent event);

  Engine& _engine;
  int _number;
  Vector2 _point;
};
