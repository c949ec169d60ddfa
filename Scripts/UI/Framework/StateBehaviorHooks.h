#pragma once

#include <string>

class Animator;

/// Hooks of popups, components and addons. Called when their animator passes a state with a
/// state-behaviour trigger. `stringValue` is the trigger's text, which tells states apart.
class StateBehaviorHooks {
 public:
  virtual ~StateBehaviorHooks() = default;
  virtual void StateBehaviorOnEnter(const std::string& stringValue, Animator& animator) {}
  virtual void StateBehaviorOnUpdate(const std::string& stringValue, Animator& animator) {}
  virtual void StateBehaviorOnEnd(const std::string& stringValue, Animator& animator) {}
  virtual void StateBehaviorOnExit(const std::string& stringValue, Animator& animator) {}
};
