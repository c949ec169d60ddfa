#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Engine/Data/Value.h"
#include "Engine/Math/Curve.h"
#include "Engine/Scene/SceneObject.h"

/// A short animation as data: curves for fields of an object and what is below it, and methods
/// called at given times.
///   { "length": 0.4, "loop": false,
///     "tracks": [ { "path": "Icon", "field": "scale.x", "keys": [[0, 0.8], [0.2, 1.1], [0.4, 1]]
///     },
///                 { "path": ".", "field": "CanvasGroup.alpha", "keys": [[0, 0], [0.4, 1]] } ],
///     "calls": [ { "time": 0.2, "call": "RewardPopup.OnLanded" } ] }
/// "position", "rotation", "scale" and "active" belong to the object itself; others name a
/// component's field.
struct Clip {
  struct Track {
    std::string path, field;
    Curve keys;
    std::vector<std::pair<float, Value>> steps;  ///< for fields that are no numbers: sprites, texts
  };
  struct Call {
    float time = 0;
    std::string path, method;
    Value argument;
  };
  std::string name;
  float length = 0;
  bool loop = false;
  std::vector<Track> tracks;
  std::vector<Call> calls;
};

/// A clip's tracks tied to one object's fields; the one binding that clips, tweens of fields and
/// animators share.
class ClipPlayer {
 public:
  ClipPlayer(std::shared_ptr<const Clip> clip, const Ref<SceneObject>& root);
  /// Writes all tracks as they are at `time`, mixed in by `weight`.
  void Pose(float time, float weight = 1);
  /// Makes all calls after `from` up to and with `to`, in order, over the ends of a loop too.
  void MakeCalls(float from, float to);

 private:
  struct Binding;
  std::shared_ptr<const Clip> _clip;
  Ref<SceneObject> _root;
  std::vector<std::shared_ptr<Binding>> _bindings;
};
