#include <algorithm>

#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/DebugLog.h"

namespace {

/// A strip of tabs that makes itself from a list of names and the two looks of a tab.
class TabComponent : public Component {
  FIELDS(Component, _inactiveTab, _activeTab, _tabNames)
  METHODS(Initialize, SelectTab, DisableTabs)

 public:
  void Initialize() {
    if (_tabNames.size() < 2) return DebugLog::LogError("Need to define 2 or more tabs");
    for (const std::string& name : _tabNames) {
      if (Find(name)) return DebugLog::LogError("Duplicate tab: " + name);
      _tabs.push_back({name, MakeLook(_inactiveTab, name), MakeLook(_activeTab, name)});
    }
    SelectTab(_tabNames.front());
  }

  void SelectTab(std::string name) {
    if (!Find(name)) return;
    _selectedTab = name;
    for (const Tab& tab : _tabs) Show(tab, tab.name != name, tab.name == name);
  }

  void DisableTabs() {
    for (const Tab& tab : _tabs) Show(tab, false, false);
  }

  const std::string& SelectedTab() const { return _selectedTab; }

 private:
  struct Tab {
    std::string name;
    Ref<SceneObject> inactiveTab, activeTab;
  };

  const Tab* Find(const std::string& name) const {
    auto found = std::ranges::find(_tabs, name, &Tab::name);
    return found == _tabs.end() ? nullptr : &*found;
  }

  Ref<SceneObject> MakeLook(const Asset<Template>& look, const std::string& name) const {
    Ref<SceneObject> made = Templates::Make(look, Object());
    made->SetName(name);
    if (auto text = made->GetBelow<Text>(true)) text->SetTerm(name);
    return made;
  }

  static void Show(const Tab& tab, bool inactive, bool active) {
    tab.inactiveTab->SetActive(inactive);
    tab.activeTab->SetActive(active);
  }

  Asset<Template> _inactiveTab, _activeTab;
  std::vector<std::string> _tabNames;  // keys of their texts
  std::vector<Tab> _tabs;
  std::string _selectedTab;
};

}  // namespace

REGISTER(TabComponent)
