#pragma once

#include <array>
#include <memory>
#include <string>
#include <vector>

#include "Engine/Animation/FieldTarget.h"
#include "Engine/Content/NamedCall.h"
#include "Engine/Math/Curve.h"

/// A short animation as data: curves for fields of an object and what is below it, and methods
/// called at given times. Engine/Animation/README.md describes the notation.
struct Clip {
  /// One field over time: a curve for each of its numbers, or whole values that change in steps.
  struct Track {
    std::string path, field;
    std::vector<Curve> curves;
    std::vector<std::pair<float, Value>> steps;

    FieldSample At(float time) const;
  };
  struct Call {
    float time = 0;
    std::string path;
    NamedCall call;
  };

  std::string name;
  float length = 0;
  bool loop = false;
  std::vector<Track> tracks;
  std::vector<Call> calls;  ///< in order of time

  /// Makes all calls after `from` up to and including `to`, in order. In a looping clip they come
  /// again in each round.
  void MakeCalls(const SceneObject& root, double from, double to, bool loops) const;
};

/// Mistakes are logged with `name`.
std::shared_ptr<const Clip> ReadClip(const Value& data, const std::string& name);

/// A clip tied to the fields of one object.
class ClipPlayer {
 public:
  ClipPlayer(std::shared_ptr<const Clip> clip, const Ref<SceneObject>& root);

  const Clip& GetClip() const { return *_clip; }
  /// Writes all tracks as they are at `time`, mixed in by `weight`.
  void Pose(float time, float weight = 1);

 private:
  std::shared_ptr<const Clip> _clip;
  std::vector<FieldTarget> _targets;
};
