#pragma once

#include <string>
#include <vector>

#include "Engine/Content/Template.h"

/// A strip of tabs, made from a list of names and the two looks of a tab. A button on the inactive
/// look selects its tab.
class TabComponent : public Component {
  FIELDS(Component, _inactiveTab, _activeTab, _tabNames)
  METHODS(Initialize, SelectTab, DisableTabs)

 public:
  /// Makes the tabs, and selects the first.
  void Initialize();
  void SelectTab(std::string name);
  /// Hides all tabs until one is selected again.
  void DisableTabs();
  const std::string& SelectedTab() const { return _selectedTab; }

 private:
  struct Tab {
    std::string name;
    Ref<SceneObject> inactiveTab, activeTab;
    void Show(bool inactive, bool active) const;
  };

  bool HasTab(const std::string& name) const;
  void AddTab(const std::string& name);
  Ref<SceneObject> MakeLook(const Asset<Template>& look, const std::string& name) const;

  Asset<Template> _inactiveTab, _activeTab;
  std::vector<std::string> _tabNames;  // keys of their texts
  std::vector<Tab> _tabs;
  std::string _selectedTab;
};
