#pragma once

#include <map>
#include <string>
#include <string_view>

#include "Engine/Animation/Clip.h"
#include "Engine/Content/Asset.h"

class Animator;

/// What happens while an animator is in a state: a registered class with fields, made anew for each
/// animator.
class StateBehaviour : public Counted {
 public:
  using Super = Counted;
  template <class Visitor>
  void VisitFields(Visitor&) {}
  template <class Visitor>
  void VisitMethods(Visitor&) {}

  virtual void OnStateEnter(Animator& animator) {}
  virtual void OnStateUpdate(Animator& animator, float progress) {}
  virtual void OnStateExit(Animator& animator) {}
};

/// The states of an animation as data: see Engine/README.md for the notation.
struct AnimatorData;

/// Plays an animator file on its object: states with clips, moved on by triggers and parameters.
/// Behaviours run in the frame's animation step, never inside the call that set a trigger.
class Animator : public Component {
  FIELDS(Component, _file, _speed, _realTime)

 public:
  void SetTrigger(std::string_view name);
  void ResetTrigger(std::string_view name);
  void SetBool(std::string_view name, bool value);
  void SetInt(std::string_view name, int value);
  void SetFloat(std::string_view name, float value);
  bool GetBool(std::string_view name) const;
  int GetInt(std::string_view name) const;
  float GetFloat(std::string_view name) const;
  bool HasParameter(std::string_view name) const;

  /// Goes to a state at once; its enter comes in the next animation step.
  void Play(std::string_view state, int layer = 0, float progress = 0);
  bool IsIn(std::string_view state, int layer = 0) const;
  bool HasTag(std::string_view tag, int layer = 0) const;
  std::string StateName(int layer = 0) const;
  float Progress(int layer = 0) const;     ///< grows beyond 1 while a state loops
  float StateLength(int layer = 0) const;  ///< in seconds, at speed 1
  float Speed() const { return _speed; }
  void SetSpeed(float speed) { _speed = speed; }
  void SetLayerWeight(int layer, float weight);
  void Restart();
  /// Takes effect when the running call returns.
  void SetFile(const Asset<AnimatorData>& file);
  /// Length of the clip that a state plays, whether the animator is in it or not; 0 for a missing
  /// one.
  float LengthOf(std::string_view state) const;

  /// For the frame loop.
  static void UpdateAll();
  static void PoseNew();

 protected:
  void OnActivated() override;
  void OnDeactivated() override;
  void OnDestroyed() override;

 private:
  struct Running;
  Asset<AnimatorData> _file;
  float _speed = 1;
  bool _realTime = false;
  std::shared_ptr<Running> _running;
};
