#include "Scripts/Teams/Chat/GuildChatPanel.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/TextBar.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/Teams/Chat/GuildChatListAddon.h"
#include "Scripts/Teams/Chat/GuildChatRefresher.h"
#include "Scripts/Teams/Chat/TeamRequestLivesButton.h"
#include "Scripts/Teams/Popup/GuildSystemMessageEvent.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Profile/InputValidationUtils.h"

REGISTER(GuildChatPanel)

void GuildChatPanel::OnMade() {
  _chatRefresher->Init();
  _chatRefresher->RequestNewestChats();
  CheckLanguage();
}

/// The countdown runs only where it can be seen.
void GuildChatPanel::OnActivated() {
  _requestLivesButton->Refresh();
  Events::AddListenerWhileActive(this, &GuildChatPanel::SendChatFromDebug);
}

/// Teammates may write in letters that this device has not loaded yet.
void GuildChatPanel::CheckLanguage() {
  const auto& team = TeamManager::Instance().TeamData();
  if (team && team->Language != LanguageManager::GetCodeForSystemLanguage())
    LanguageManager::Instance()->LoadTMPLanguageAssetBundle(team->Language, {});
}

// Writing.

void GuildChatPanel::OnMessagePressed() {
  if (!TextBar::IsOpen()) StartRoutine(&GuildChatPanel::AskForMessage);
}

Task<> GuildChatPanel::AskForMessage() {
  int limit = TeamManager::Instance().TeamRemoteConfig().ChatMessageCharacterLimit;
  TextBar::Line line = co_await TextBar::Ask(std::exchange(_unsent, ""), limit, _sendIcon);
  if (line.isDone)
    SendChatMessage(line.text);
  else if (!line.text.empty())
    _unsent = line.text;
}

void GuildChatPanel::SendChatMessage(const std::string& text) {
  using InputValidationUtils::ValidateInpupt;
  if (ValidateInpupt(text, true) == InputValidationResult::Empty) return;
  if (ValidateInpupt(text, false) == InputValidationResult::BadWord)
    return GuildSystemMessageEvent::Show("Msg_Message_Bad_Words_Error");
  int copy = _chatList->ShowSentMessage(text);
  _chatRefresher->ScrollToBottom();
  TeamManager::Instance().SendTeamMessage(text, Bind([=, this](bool isSent) {
                                            if (isSent) return;
                                            _chatList->RemoveSentMessage(copy);
                                            _unsent = text;
                                            TeamManager::DisplaySystemError(TeamErrorCode::Invalid);
                                          }));
}

// Lives.

void GuildChatPanel::OnRequestLivesPressed() {
  if (!TeamManager::Instance().CanPlayerRequestLives()) {
    _requestLivesButton->Refresh();
    return GuildSystemMessageEvent::Show("Msg_Lives_Requests_Error");
  }
  _chatList->RefreshCurrentPlayerLivesRequest();
  _chatRefresher->ScrollToBottom();
  TeamManager::Instance().SendTeamLivesRequest(
      Bind([this](bool isAccepted) { OnLivesRequested(isAccepted); }));
  _requestLivesButton->Refresh();
}

void GuildChatPanel::OnLivesRequested(bool isAccepted) {
  if (isAccepted) {
    PlayerPersistenceManager& player = *PlayerPersistenceManager::Instance();
    player.PlayerData().LastTeamLivesRequestsSent = PlayerClockManager::CurrentEpoch();
  } else {
    _chatList->DestroyCurrentLivesRequest();
  }
  _requestLivesButton->Refresh();
}
