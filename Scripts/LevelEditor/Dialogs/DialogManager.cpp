#include "Scripts/LevelEditor/Dialogs/DialogManager.h"

#include "Engine/App/Engine.h"
#include "Engine/Data/Register.h"
#include "Scripts/LevelEditor/Dialogs/PrelevelBoosterSetting.h"
#include "Scripts/LevelEditor/Dialogs/WarningMessage.h"
#include "Scripts/LevelEditor/LossPrevention/LossPreventionPanel.h"

REGISTER(DialogManager)

void DialogManager::Init(DialogOption option, const std::optional<Messages>& messages) {
  OnClosePopup();
  _frame->SetActive(true);
  auto index = static_cast<std::size_t>(option);
  if (index >= _panels.size()) return;
  const Ref<SceneObject>& panel = _shown.emplace_back(_panels[index]);
  panel->SetActive(true);
  if (auto message = panel->Get<WarningMessage>()) message->Init(messages.value_or(Messages()));
  if (auto boosters = panel->Get<PrelevelBoosterSetting>()) boosters->Init(messages.has_value());
  if (auto prevention = panel->Get<LossPreventionPanel>()) prevention->Refresh();
}

void DialogManager::OnClosePopup() {
  _frame->SetActive(false);
  for (const Ref<SceneObject>& panel : std::exchange(_shown, {})) panel->SetActive(false);
}

void DialogManager::OnQuitEditor() { Engine::Quit(); }
