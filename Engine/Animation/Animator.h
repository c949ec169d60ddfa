#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "Engine/Content/Asset.h"
#include "Engine/Scene/SceneObject.h"

class Animator;
struct AnimatorData;

/// Something that happens while an animator is in a state. Its class is registered and has fields.
/// Each animator makes its own.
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

/// Plays an animator file on its object: states with clips, changed by triggers and parameters.
/// Engine/Animation/README.md describes the notation. Behaviours run in the frame's animation step,
/// never inside the call that sets a trigger. An animator is reset when it is hidden.
class Animator : public Component {
  FIELDS(Component, _file, _speed, _realTime)
  METHODS(SetTrigger)

 public:
  void SetTrigger(std::string name);
  void ResetTrigger(std::string_view name);
  void SetBool(std::string_view name, bool value);
  void SetInt(std::string_view name, int value);
  void SetFloat(std::string_view name, float value);
  bool GetBool(std::string_view name) const;
  int GetInt(std::string_view name) const;
  float GetFloat(std::string_view name) const;
  /// Restores the file's values, and resets all triggers.
  void ResetParameters();

  /// Enters the state at once. Its behaviours are told in the next animation step.
  void Play(std::string_view state, int layer = 0, float progress = 0);
  /// The task ends when the state is over or left, or the animator is hidden.
  Task<> PlayToEnd(std::string state, int layer = 0);
  bool IsIn(std::string_view state, int layer = 0) const { return StateName(layer) == state; }
  bool HasTag(std::string_view tag, int layer = 0) const;
  std::string_view StateName(int layer = 0) const;
  float Progress(int layer = 0) const;  ///< grows beyond 1 while a state loops
  /// The length of what a state plays, whether the animator is in it or not; 0 for a missing clip.
  float LengthOf(std::string_view state) const;

  float Speed() const { return _speed; }
  void SetSpeed(float speed) { _speed = speed; }
  void SetLayerWeight(int layer, float weight);
  void Restart();
  const Asset<AnimatorData>& File() const { return _file; }
  /// Takes effect when the running call returns.
  void SetFile(const Asset<AnimatorData>& file);

  // Called by the frame loop.
  static void UpdateAll();
  static void PoseNew();  ///< sets the first pose of those that became active since

 protected:
  void OnActivated() override;
  void OnDeactivated() override;

 private:
  class Running;
  Running& Run() const;

  Asset<AnimatorData> _file;
  float _speed = 1;
  bool _realTime = false;
  mutable std::shared_ptr<Running> _running;
};
