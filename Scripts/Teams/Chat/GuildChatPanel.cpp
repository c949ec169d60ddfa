#include "Scripts/Teams/Chat/GuildChatPanel.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Text.h"
#include "Engine/Interface/TextBar.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Teams/Chat/GuildChatListAddon.h"
#include "Scripts/Teams/Chat/GuildChatRefresher.h"
#include "Scripts/Teams/Chat/TeamRequestLivesButton.h"
#include "Scripts/Teams/Popup/GuildSystemMessageEvent.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Profile/InputValidationUtils.h"

REGISTER(GuildChatPanel)

namespace {

/// The player has not finished it, or it was refused. It waits until he comes back, or leaves the
/// team.
class UnsentMessage : public SingletonObject<UnsentMessage> {
 public:
  std::string& Text() {
    std::string owner = AuthManager::Instance().UserId() + "/" + TeamManager::Instance().TeamId();
    if (std::exchange(_owner, owner) != owner) _text.clear();
    return _text;
  }

 private:
  std::string _owner, _text;
};

std::string& Unsent() { return UnsentMessage::Instance().Text(); }

}  // namespace

void GuildChatPanel::OnMade() {
  _chatRefresher->Init();
  _chatRefresher->RequestNewestChats();
  CheckLanguage();
}

/// The countdown runs only where it can be seen.
void GuildChatPanel::OnActivated() {
  _requestLivesButton->Refresh();
  KeepUnsent(Unsent());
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
  TextBar::Line line = co_await TextBar::Ask(Unsent(), limit, _sendButton->Object());
  KeepUnsent(line.isDone ? "" : line.text);
  if (line.isDone) SendChatMessage(line.text);
}

void GuildChatPanel::KeepUnsent(const std::string& text) {
  Unsent() = text;
  _unsentText->SetText(text);
  _hint->SetActive(text.empty());
}

void GuildChatPanel::OnSendPressed() {
  if (Unsent().empty()) return OnMessagePressed();
  std::string text = Unsent();
  KeepUnsent("");
  SendChatMessage(text);
}

void GuildChatPanel::SendChatMessage(const std::string& text) {
  using InputValidationUtils::ValidateInpupt;
  if (ValidateInpupt(text, true) == InputValidationResult::Empty) return;
  if (ValidateInpupt(text, false) == InputValidationResult::BadWord) {
    KeepUnsent(text);  // to be mended
    return GuildSystemMessageEvent::Show("Msg_Message_Bad_Words_Error");
  }
  int copy = _chatList->ShowSentMessage(text);
  _chatRefresher->ScrollToBottom();
  TeamManager::Instance().SendTeamMessage(text, Bind([=, this](bool isSent) {
                                            if (isSent) return;
                                            _chatList->RemoveSentMessage(copy);
                                            if (Unsent().empty()) KeepUnsent(text);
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
