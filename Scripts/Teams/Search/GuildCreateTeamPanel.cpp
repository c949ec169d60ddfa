#include "Scripts/Teams/Search/GuildCreateTeamPanel.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Board/Model/Levels/LevelDataManager.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/Data/Client/DataConverter.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Teams/Kit/TeamSymbol.h"
#include "Scripts/Teams/Popup/GuildSystemMessageEvent.h"
#include "Scripts/Teams/Search/GuildBlockedUserListComponent.h"
#include "Scripts/Teams/Search/GuildTeamBadgeComponent.h"
#include "Scripts/Teams/Search/GuildTeamsLanguageHelper.h"
#include "Scripts/Teams/Service/TeamManager.h"

REGISTER(GuildCreateTeamPanel)

namespace {

constexpr int LevelStep = 50;
constexpr const char* UpdateFailed = "Msg_Team_Update_Failed_Error";

std::vector<std::string> Localized(const std::vector<std::string>& keys) {
  std::vector<std::string> texts;
  for (const std::string& key : keys) texts.push_back(Localize(key));
  return texts;
}

/// Up to the last level that exists and that the player has won.
std::vector<std::string> LevelChoices() {
  int highest = std::min(LevelDataManager::Instance().HighestAvailableLevelId(),
                         ThePlayer().HighestCompletedLevelId());
  std::vector<std::string> levels;
  for (int level = LevelStep; level <= highest; level += LevelStep) levels.push_back(ToText(level));
  return levels;
}

}  // namespace

void GuildCreateTeamPanel::Init(bool isEditMode) {
  _isEditMode = isEditMode;
  ++_filled;
  FillDropdowns();
  FillValues();
  ShowValues();
  ShowSymbols();
  ShowBlockedUsers();
  ComponentController::Init();
}

/// Scrolls to the top only now, because a hidden panel cannot scroll.
void GuildCreateTeamPanel::OnActivated() { _scrollView->SetPlace({0, 1}); }

void GuildCreateTeamPanel::FillDropdowns() {
  _whoCanJoin->SetOptions(Localized({"Lbl_Anyone", "Lbl_Request_To_Join"}));
  _requiredLevel->SetOptions(LevelChoices());
  _languages->SetOptions(Localized(GuildTeamsLanguageHelper::LocalizedKeys()));
}

void GuildCreateTeamPanel::FillValues() {
  const auto& team = TeamManager::Instance().TeamData();
  _confirmText->SetText(Localize(_isEditMode ? "Btn_Save" : "Btn_Create"));
  if (_isEditMode && team) {
    _name->SetText(team->Name);
    _description->SetText(team->Description);
    _symbolId = team->SymbolId;
    _requiresJoinApproval = team->RequiresJoinApproval;
    _minLevel = team->MinLevel;
    _language = team->Language;
    return;
  }
  _name->SetText("");
  _description->SetText("");
  _symbolId = TeamSymbol::IdOf(0);
  _requiresJoinApproval = false;
  _minLevel = LevelStep;
  _language = GuildTeamsLanguageHelper::GetLanguageCodeByIndex(
      GuildTeamsLanguageHelper::GetLanguageIndexInDropdown(
          LanguageManager::CurrentLanguageShortcode()));
}

void GuildCreateTeamPanel::ShowValues() {
  _whoCanJoin->SetValue(_requiresJoinApproval ? 1 : 0, false);
  _languages->SetValue(GuildTeamsLanguageHelper::GetLanguageIndexInDropdown(_language), false);
  // A level that the list does not offer stays until the player chooses another one.
  bool isStep = _minLevel > 0 && _minLevel % LevelStep == 0;
  _requiredLevel->SetValue(isStep ? _minLevel / LevelStep - 1 : Dropdown::NoChoice, false);
  _levelInForce->SetText(ToText(_minLevel));
}

void GuildCreateTeamPanel::OnRequiredLevelChanged(int position) {
  _minLevel = LevelStep * (position + 1);
}

void GuildCreateTeamPanel::OnLanguageChanged(int position) {
  _language = GuildTeamsLanguageHelper::GetLanguageCodeByIndex(position);
}

// Symbols.

void GuildCreateTeamPanel::ShowSymbols() {
  for (const auto& badge : _badges) badge->SetSelected(badge->BadgeId() == _symbolId);
  if (!_badges.empty()) return;
  _symbolRows.Clear();
  for (int index = 0; index < TeamSymbol::Count; ++index) {
    _symbolRows.Add<GuildTeamBadgeComponent>(
        _symbols->Object(), [=, this](const Ref<GuildTeamBadgeComponent>& badge) {
          badge->Init(index, _symbols, [=, this] { _symbolId = badge->BadgeId(); });
          badge->SetSelected(badge->BadgeId() == _symbolId);
          _badges.push_back(badge);
        });
  }
}

// Blocked players.

void GuildCreateTeamPanel::ShowBlockedUsers() {
  _blockedRows.Clear();
  _unblocked.clear();
  const auto& team = TeamManager::Instance().TeamData();
  auto blocked = _isEditMode && team ? team->BlockedUsers : std::vector<std::string>();
  _exclusions->SetActive(!blocked.empty());
  _blockedTitle->SetText(Localize("Lbl_Blocked_Players", blocked.size()));
  for (const std::string& userId : blocked) {
    PlayerTransactionManager::FindPlayerData(
        "id", userId, Bind([=, this, filled = _filled](const TransactionResult& result) {
          if (filled != _filled) return;
          if (!result.Success) return DebugLog::LogError("Team edit FindPlayerData request failed");
          _blockedRows.Add<GuildBlockedUserListComponent>(
              _blockedContainer,
              [=, this, user = DataConverter::ToObject<PlayerCloudData>(result.DataObject)](
                  const auto& row) {
                row->Init(user, [=, this] { OnBlockedUserComponentClicked(userId); });
              });
        }));
  }
}

void GuildCreateTeamPanel::OnBlockedUserComponentClicked(const std::string& userId) {
  if (std::erase(_unblocked, userId) == 0) _unblocked.push_back(userId);
}

// Founding and saving.

bool GuildCreateTeamPanel::CanConfirm() {
  int shortest = TeamManager::Instance().TeamRemoteConfig().MinSearchTermLength;
  if (_name->IsEmpty()) {
    GuildSystemMessageEvent::Show("Msg_Team_Create_Empty_Name_Error");
    return false;
  }
  if (_name->IsRefused()) return false;
  if (_name->Length() < shortest) {
    GuildSystemMessageEvent::Show("Msg_Team_Name_Min_Length_Error");
    return false;
  }
  return !_description->IsRefused();
}

void GuildCreateTeamPanel::OnConfirm() {
  if (!CanConfirm()) return;
  Events::Raise(TeamRequestSentEvent());
  _isEditMode ? Update() : Create();
}

void GuildCreateTeamPanel::Create() {
  CreateTeamRequest request;
  request.TeamName = _name->Text();
  request.SymbolId = _symbolId;
  request.Description = _description->Text();
  request.RequiresJoinApproval = _requiresJoinApproval;
  request.MinLevel = _minLevel;
  request.Language = _language;
  TeamManager::Instance().CreateTeam(
      request, Bind([this](bool isDone) { OnAnswered(isDone, "Msg_Team_Create_Failed_Error"); }));
}

/// Fetches the team first if the player unblocks somebody. Members whom other leaders have removed
/// since the form opened stay blocked.
void GuildCreateTeamPanel::Update() {
  if (_unblocked.empty()) return Save({});
  TeamManager::Instance().GetTeamData(Bind([this](bool isAnswered) {
    const auto& team = TeamManager::Instance().TeamData();
    if (!isAnswered || !team) return OnAnswered(false, UpdateFailed);
    std::vector<std::string> blocked = team->BlockedUsers;
    for (const std::string& userId : _unblocked) std::erase(blocked, userId);
    Save(std::move(blocked));
  }));
}

void GuildCreateTeamPanel::Save(std::optional<std::vector<std::string>> blockedUsers) {
  UpdateTeamRequest request;
  request.Name = _name->Text();
  request.SymbolId = _symbolId;
  request.Description = _description->Text();
  request.RequiresJoinApproval = _requiresJoinApproval;
  request.MinLevel = _minLevel;
  request.Language = _language;
  request.BlockedUsers = std::move(blockedUsers);
  TeamManager::Instance().UpdateTeam(
      request, Bind([this](bool isDone) { OnAnswered(isDone, UpdateFailed); }));
}

void GuildCreateTeamPanel::OnAnswered(bool isDone, const char* error) {
  TeamRequestResponseEvent response;
  response.Success = isDone;
  Events::Raise(response);
  if (!isDone) GuildSystemMessageEvent::Show(error);
}
