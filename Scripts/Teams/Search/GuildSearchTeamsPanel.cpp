#include "Scripts/Teams/Search/GuildSearchTeamsPanel.h"

#include "Engine/Data/Register.h"
#include "Scripts/Teams/Popup/GuildSystemMessageEvent.h"
#include "Scripts/Teams/Service/TeamManager.h"

REGISTER(GuildSearchTeamsPanel)

void GuildSearchTeamsPanel::OnStarted() {
  ComponentController::Init();
  Search();
}

void GuildSearchTeamsPanel::OnSearchPressed() {
  if (_searchField->IsRefused()) return;
  bool isTooShort =
      _searchField->Length() < TeamManager::Instance().TeamRemoteConfig().MinSearchTermLength;
  if (isTooShort && !_searchField->Text().empty())
    return GuildSystemMessageEvent::Show("Msg_Team_Search_Too_Short");
  Search();
}

void GuildSearchTeamsPanel::Search() {
  Events::Raise(TeamSearchResultClearEvent());
  _spinner->SetActive(true);
  SetInteractablesEnabled(false);
  TeamManager::Instance().TeamSearch(
      TeamSearchRequest(_searchField->Text()),
      Bind([this](bool isAnswered) { OnTeamSearchResponse(isAnswered); }));
}

void GuildSearchTeamsPanel::OnTeamSearchResponse(bool isAnswered) {
  _spinner->SetActive(false);
  SetInteractablesEnabled(true);
  if (!isAnswered) GuildSystemMessageEvent::Show("Msg_Team_Search_Failed_Error");
}
