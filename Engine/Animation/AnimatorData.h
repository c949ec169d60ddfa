#pragma once

#include <map>
#include <string>
#include <vector>

#include "Engine/Animation/Clip.h"
#include "Engine/Content/Asset.h"

struct AnimatorData {
  enum class Kind { Trigger, Bool, Int, Float };
  struct Parameter {
    Kind kind = Kind::Trigger;
    float value = 0;
  };
  /// A way to another state, taken when all its conditions hold. It uses up their triggers.
  struct Way {
    struct Condition {
      std::string parameter;
      enum class Test { Set, Is, Above, Below } test = Test::Set;
      float value = 0;
    };
    std::string to;
    std::vector<Condition> conditions;
    float after = 0;    ///< progress that must have been reached
    bool again = true;  ///< may lead to the state that it comes from
  };
  struct State {
    std::string name, tag;
    std::vector<Asset<Clip>> clips;  ///< the parameter `pick` chooses one, by default the first
    std::string pick;
    float length = -1;  ///< of a state without a clip, or another length than the clip's
    float speed = 1;
    bool loop = false;
    std::string next;  ///< the state that follows when this one is over
    std::vector<Way> ways;
    ValueMap behaviours;
  };
  struct Layer {
    std::string name, start;
    float weight = 1;
    std::vector<State> states;
    std::vector<Way> fromAnywhere;

    const State* Find(std::string_view state) const;
  };

  std::string name;
  std::map<std::string, Parameter, std::less<>> parameters;
  std::vector<Layer> layers;
};

/// Mistakes are logged with `name`.
std::shared_ptr<const AnimatorData> ReadAnimator(const Value& data, const std::string& name);
