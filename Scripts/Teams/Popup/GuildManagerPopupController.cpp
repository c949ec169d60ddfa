#include "Scripts/Teams/Popup/GuildManagerPopupController.h"

#include "Engine/Data/Register.h"
#include "Scripts/Teams/Popup/GuildPanel.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(GuildManagerPopupController)

void GuildManagerPopupController::Open(GuildTabType startTabType, int taskCompletedScore) {
  UIManager::Instance()->OpenPopup<GuildManagerPopupController>(
      [=](Ref<GuildManagerPopupController> popup) {
        if (popup) popup->Init(startTabType, taskCompletedScore);
      });
}

void GuildManagerPopupController::Init(GuildTabType startTabType, int taskCompletedScore) {
  PopupController::Init();
  SwitchTabs(startTabType);
}

void GuildManagerPopupController::Init(GuildTabType startTabType, PanelCallback) {
  Init(startTabType);
}

bool GuildManagerPopupController::CanSwitchTabs(GuildTabType tab) const {
  return tab != GuildTabType::None;
}

void GuildManagerPopupController::SwitchTabs(GuildTabType tab) {
  if (CanSwitchTabs(tab)) _activeTabType = tab;
}

Ref<GuildPanel> GuildManagerPopupController::FindPanel(std::string_view) const { return nullptr; }
Ref<SceneObject> GuildManagerPopupController::GetTabSceneObject(GuildTabType) const {
  return nullptr;
}
Ref<SceneObject> GuildManagerPopupController::GetTeamsTabRootObject() const { return nullptr; }
Ref<SceneObject> GuildManagerPopupController::InfoButton() const { return nullptr; }
