#pragma once

#include <functional>

#include "Engine/Animation/Animator.h"
#include "Scripts/UI/Framework/ComponentController.h"

/// Base of rows that open to show more and close again. The animator plays "Collapse" and "Expand"
/// and rests in "Collapsed" and "Expanded". Its states have state-behaviour triggers.
class ListItemComponent : public ComponentController {
 public:
  INNER_ENUM(ListComponentState, Init, Collapsed, Expanded)
  FIELDS(ComponentController, _animator, _collapseDelay, _expandDelay)

 public:
  ListComponentState GetListComponentState() const { return _compState; }
  /// At once, without a movement.
  void SetComponentState(ListComponentState state);
  /// Rows open one after another, by `order`. The callback is called at the end of each movement.
  virtual void DelayExpand(int order, std::function<void()> callback = {});
  virtual void Expand();
  virtual void DelayCollapse(std::function<void()> callback = {});
  virtual void Collapse();

  void StateBehaviorOnEnter(const std::string& stringValue, Animator& animator) override;
  void StateBehaviorOnExit(const std::string& stringValue, Animator& animator) override;

 protected:
  void OnActivated() override;

 private:
  void ShowState();

  Ref<Animator> _animator;
  float _collapseDelay = 0, _expandDelay = 0.1f;
  ListComponentState _compState = ListComponentState::Init;
  std::function<void()> _callback;
};
