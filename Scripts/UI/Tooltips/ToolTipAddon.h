#pragma once

#include "Engine/Interface/Text.h"
#include "Scripts/UI/Kit/CommonAddonController.h"
#include "Scripts/UI/Tooltips/GuildTabSwitchedEvent.h"

/// A text bubble that is built into a popup or component. One or several buttons open and close it.
class ToolTipAddon : public CommonAddonController {
  FIELDS(CommonAddonController, _toolTipText)
  METHODS(OnToolTipPressed, OnSharedToolTip, OnSkipPressed)

 public:
  /// Without a key the bubble has no text.
  void Init(bool toolTipEnabled, const std::string& tipKey = "");
  void SetToolTipTextByKey(const std::string& tipKey);
  void SetToolTipText(const std::string& tipText);
  void ToggleTipText(bool active);
  void ToggleToolTip(bool active) { SetToolTipEnabled(active); }

  void OnToolTipPressed();
  void OnSkipPressed();

 protected:
  void OnCreated() override;

 private:
  void OnGuildTabSwitched(const GuildTabSwitchedEvent& event) { OnSkipPressed(); }

  Ref<Text> _toolTipText;
};
