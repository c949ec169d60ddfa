#pragma once

#include <string>

class Animator;

/// What popups, components and addons hear of the animation states that carry a state-behaviour
/// trigger; the text is the trigger's own, and tells the states apart.
class StateBehaviorHooks {
 public:
  virtual ~StateBehaviorHooks() = default;
  virtual void StateBehaviorOnEnter(const std::string& stringValue, Animator& animator) {}
  virtual void StateBehaviorOnUpdate(const std::string& stringValue, Animator& animator) {}
  virtual void StateBehaviorOnEnd(const std::string& stringValue, Animator& animator) {}
  virtual void StateBehaviorOnExit(const std::string& stringValue, Animator& animator) {}
};
