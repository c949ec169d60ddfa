#include "Scripts/Teams/Chat/GuildChatPanel.h"

#include <utility>
#include <vector>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Text.h"
#include "Engine/Interface/TextBar.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Teams/Chat/GuildChatListAddon.h"
#include "Scripts/Teams/Chat/GuildChatRefresher.h"
#include "Scripts/Teams/Chat/TeamRequestLivesButton.h"
#include "Scripts/Teams/Popup/GuildSystemMessageEvent.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Profile/InputValidationUtils.h"

REGISTER(GuildChatPanel)

namespace {

/// Unsent texts: first the line as the player left it, then messages that the back end has refused.
/// They are kept while the player stays in the team.
class UnsentMessages : public SingletonObject<UnsentMessages> {
 public:
  std::vector<std::string>& Texts() {
    std::string owner = AuthManager::Instance().UserId() + "/" + TeamManager::Instance().TeamId();
    if (std::exchange(_owner, owner) != owner) _texts = {""};
    return _texts;
  }

 private:
  std::string _owner;
  std::vector<std::string> _texts;
};

std::vector<std::string>& Unsent() { return UnsentMessages::Instance().Texts(); }

}  // namespace

void GuildChatPanel::OnMade() {
  _chatRefresher->Init();
  _chatRefresher->RequestNewestChats();
  CheckLanguage();
}

/// The lives button's countdown only runs while it is shown.
void GuildChatPanel::OnActivated() {
  _requestLivesButton->Refresh();
  ShowUnsent();
  Events::AddListenerWhileActive(this, &GuildChatPanel::SendChatFromDebug);
  Events::AddListenerWhileActive(this, &GuildChatPanel::OnMessagesUpdated);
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
  auto keep = [](const std::string& text) { Unsent().front() = text; };
  if (co_await TextBar::Ask(Unsent().front(), limit, keep, _sendButton->Object())) SendUnsent();
  ShowUnsent();
}

void GuildChatPanel::ShowUnsent() {
  std::vector<std::string>& texts = Unsent();
  if (texts.front().empty() && texts.size() > 1) texts.erase(texts.begin());
  _unsentText->SetText(texts.front());
  _hint->SetActive(texts.front().empty());
}

void GuildChatPanel::OnSendPressed() {
  if (Unsent().front().empty()) return OnMessagePressed();
  SendUnsent();
  ShowUnsent();
}

void GuildChatPanel::SendUnsent() {
  std::string text = Unsent().front();
  if (SendChatMessage(text)) Unsent().front().clear();
}

bool GuildChatPanel::SendChatMessage(const std::string& text) {
  using InputValidationUtils::ValidateInpupt;
  if (ValidateInpupt(text, true) == InputValidationResult::Empty) return true;
  if (ValidateInpupt(text, false) == InputValidationResult::BadWord) {
    GuildSystemMessageEvent::Show("Msg_Message_Bad_Words_Error");
    return false;
  }
  int copy = _chatList->ShowSentMessage(text);
  _chatRefresher->ScrollToBottom();
  TeamManager::Instance().SendTeamMessage(text, [=, self = Ref<GuildChatPanel>(this)](bool isSent) {
    if (isSent) return;
    Unsent().push_back(text);
    if (self) self->OnMessageRefused(copy);
  });
  return true;
}

void GuildChatPanel::OnMessageRefused(int copy) {
  _chatList->RemoveSentMessage(copy);
  if (!TextBar::IsOpen()) ShowUnsent();
  TeamManager::DisplaySystemError(TeamErrorCode::Invalid);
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
  if (!isAccepted) _chatList->DestroyCurrentLivesRequest();
  _requestLivesButton->Refresh();
}

/// The chat can have a request whose reply was lost, or one from another device.
void GuildChatPanel::OnMessagesUpdated(const TeamMessageUpdateEvent&) {
  _requestLivesButton->Refresh();
}
