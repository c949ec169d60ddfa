#include "Scripts/UI/Kit/TabComponent.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Core/DebugLog.h"

REGISTER(TabComponent)

void TabComponent::Initialize() {
  if (_tabNames.size() < 2) return DebugLog::LogError("Need to define 2 or more tabs");
  for (const std::string& name : _tabNames) {
    if (HasTab(name)) return DebugLog::LogError("Duplicate tab: " + name);
    AddTab(name);
  }
  SelectTab(_tabNames.front());
}

void TabComponent::SelectTab(std::string name) {
  if (!HasTab(name)) return;
  _selectedTab = name;
  for (const Tab& tab : _tabs) tab.Show(tab.name != name, tab.name == name);
}

void TabComponent::DisableTabs() {
  for (const Tab& tab : _tabs) tab.Show(false, false);
}

bool TabComponent::HasTab(const std::string& name) const {
  return std::ranges::find(_tabs, name, &Tab::name) != _tabs.end();
}

void TabComponent::AddTab(const std::string& name) {
  Tab tab{name, MakeLook(_inactiveTab, name), MakeLook(_activeTab, name)};
  if (auto button = tab.inactiveTab->GetBelow<Button>(true))
    button->OnClick([this, name] { SelectTab(name); });
  tab.Show(!_tabs.empty(), _tabs.empty());
  _tabs.push_back(std::move(tab));
}

Ref<SceneObject> TabComponent::MakeLook(const Asset<Template>& look,
                                        const std::string& name) const {
  Ref<SceneObject> made = Templates::Make(look, Object());
  made->SetName(name);
  if (auto text = made->GetBelow<Text>(true)) text->SetTerm(name);
  return made;
}

void TabComponent::Tab::Show(bool inactive, bool active) const {
  inactiveTab->SetActive(inactive);
  activeTab->SetActive(active);
}
