#include "Scripts/Teams/Search/GuildTeamsPanel.h"

#include "Engine/Data/Register.h"
#include "Scripts/Teams/Popup/GuildManagerPopupController.h"
#include "Scripts/Teams/Search/GuildCreateTeamPanel.h"
#include "Scripts/Teams/Search/GuildSearchTeamsPanel.h"
#include "Scripts/UI/Kit/TabAddon.h"

REGISTER(GuildTeamsPanel)

using enum GuildTabType;

void GuildTeamsPanel::Init(const Ref<GuildManagerPopupController>& popup, GuildTabType tab) {
  GuildPanel::Init(popup, tab);
  bool isSearch = tab == Search;
  _searchTab->ToggleTab(isSearch);
  _createTab->ToggleTab(!isSearch);
  _tabsRoot->SetActive(tab != Edit);
  _editHeader->SetActive(tab == Edit);
  if (!isSearch) _createPanel->Init(tab == Edit);
  _createPanel->Object()->SetActive(!isSearch);
  _searchPanel->Object()->SetActive(isSearch);
}

void GuildTeamsPanel::SwitchToSearchTab() { Popup()->SwitchTabs(Search); }
void GuildTeamsPanel::SwitchToCreateTab() { Popup()->SwitchTabs(Create); }

Ref<SceneObject> GuildTeamsPanel::FindForTutorial(const std::string& part) {
  if (part == "TabsRoot") return _tabsRoot;
  return part == "SearchBar" ? _searchPanel->SearchBar() : nullptr;
}
