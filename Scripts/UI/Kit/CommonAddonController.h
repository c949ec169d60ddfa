#pragma once

#include "Scripts/App/Core/Events.h"
#include "Scripts/UI/Framework/AddonController.h"
#include "Scripts/UI/Tooltips/IStubbedTooltip.h"

struct UIOrientationChangedEvent;

/// A tooltip was pressed, and others close.
struct ToolTipPressedEvent : GameEvent {};

/// A bubble that several buttons share. Its animator shows it on "Activate", hides it on "Skip" and
/// at once on "Reset". The state "Activate" has a state-behaviour trigger with that text.
class CommonAddonController : public AddonController, public IStubbedTooltip {
  FIELDS(AddonController, _autoClose, _stub, _enabled)

 public:
  /// The button that opened the bubble closes it. Another one opens it again for itself.
  void OnSharedToolTip(std::string activator);
  void Close();
  /// The tail, which points at the activator.
  Ref<Image> Stub() const override { return _stub; }

  void StateBehaviorOnEnter(const std::string& stringValue, Animator& animator) override;
  void StateBehaviorOnExit(const std::string& stringValue, Animator& animator) override;

 protected:
  void OnCreated() override;
  void OnDeactivated() override { _isActive = false; }

  bool IsShown() const { return _isActive; }
  bool IsToolTipEnabled() const { return _enabled; }
  void SetToolTipEnabled(bool enabled) { _enabled = enabled; }
  void SetTrigger(const char* name);

 private:
  void OnToolTipPressed(const ToolTipPressedEvent& event) { Close(); }
  void OnOrientationChanged(const UIOrientationChangedEvent& event) { Close(); }

  bool _autoClose = true;  // by its own animation; otherwise when any tooltip is pressed
  Ref<Image> _stub;
  bool _enabled = false;
  bool _isActive = false;
  std::string _activator;
};
