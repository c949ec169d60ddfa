#include "Scripts/UI/Tooltips/ToolTipAddon.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/Content/LanguageManager.h"

REGISTER(ToolTipAddon)

void ToolTipAddon::OnCreated() {
  CommonAddonController::OnCreated();
  Events::AddListener(this, &ToolTipAddon::OnGuildTabSwitched);
}

void ToolTipAddon::Init(bool toolTipEnabled, const std::string& tipKey) {
  SetToolTipEnabled(toolTipEnabled);
  if (tipKey.empty())
    ToggleTipText(false);
  else
    SetToolTipTextByKey(tipKey);
}

void ToolTipAddon::SetToolTipTextByKey(const std::string& tipKey) {
  SetToolTipText(LanguageManager::GetLocalizedText(tipKey));
}

void ToolTipAddon::SetToolTipText(const std::string& tipText) {
  if (_toolTipText) _toolTipText->SetText(tipText);
  ToggleTipText(true);
}

void ToolTipAddon::ToggleTipText(bool active) {
  if (_toolTipText) _toolTipText->Object()->SetActive(active);
}

void ToolTipAddon::OnToolTipPressed() {
  if (!IsToolTipEnabled()) return;
  Events::Raise(ToolTipPressedEvent());
  AudioManager::Instance()->PlaySound(AudioIdentifier::BUTTON_CLICK);
  SetTrigger(IsShown() ? "Skip" : "Activate");
}

void ToolTipAddon::OnSkipPressed() {
  if (IsToolTipEnabled() && IsShown()) SetTrigger("Skip");
}
