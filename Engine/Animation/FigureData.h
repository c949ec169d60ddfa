#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "Engine/Animation/Clip.h"
#include "Engine/Data/Fields.h"
#include "Engine/Math/Vector.h"

/// What an animation does to one part of a figure, beside the part's place in the rig.
struct PartPose {
  Vector2 position;
  float angle = 0;  ///< about the part's joint, counter-clockwise
  Vector2 scale{1, 1};
  float alpha = 1;
  std::string look;  ///< which of the part's pictures; that of the rig when empty

  RECORD(position, angle, scale, alpha, look)
};

/// The parts of a figure seen from one side, and how animations move them.
struct FigureView {
  struct Look {
    std::string sprite;  ///< empty: nothing is shown
    int order = 0;
    float reach = 0;  ///< where a limb's end lies from its joint, in degrees

    bool operator==(const Look&) const = default;
  };
  struct Part {
    std::string name;
    int parent = -1;  ///< index in `parts`, where parents come first
    Vector2 position;
    Look look;
    std::map<std::string, Look, std::less<>> looks;

    const Look& Find(std::string_view name) const;
  };
  struct Animation {
    /// Which field of which part a track writes; -1 where this view has no such part.
    struct Target {
      int part = -1;
      const Field* field = nullptr;
      FieldPart number;
    };
    std::shared_ptr<const Clip> clip;
    std::vector<Target> targets;
  };

  std::vector<Part> parts;  ///< the first one is the whole figure, standing on its feet
  std::map<std::string, Animation, std::less<>> animations;

  int Find(std::string_view part) const;
  std::vector<PartPose> PoseAt(const Animation& animation, float time) const;
};

/// A figure's file, read: up to three views that share their animations.
struct FigureData {
  std::string name;
  FigureView front, side, back;
  float mix = 0;  ///< seconds from one animation to the next
};

/// Mistakes are logged with `name`.
std::shared_ptr<const FigureData> ReadFigure(const Value& data, const std::string& name);
