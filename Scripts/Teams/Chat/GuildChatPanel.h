#pragma once

#include <string>

#include "Scripts/App/Core/Events.h"
#include "Scripts/Teams/Popup/GuildPanel.h"

class Button;
class GuildChatListAddon;
class GuildChatRefresher;
class TeamRequestLivesButton;
class Text;
struct TeamMessageUpdateEvent;

/// For debugging tools: sends the message as if the player had typed it.
struct DebugSendChatMessage : GameEvent {
  std::string Message;
};

/// The chat's tab: the list, a line to write in, and a button that asks the team for lives.
class GuildChatPanel : public GuildPanel {
  FIELDS(GuildPanel, _chatList, _requestLivesButton, _chatRefresher, _sendButton, _hint,
         _unsentText)
  METHODS(OnMessagePressed, OnSendPressed, OnRequestLivesPressed)

 public:
  void OnMade() override;
  void OnMessagePressed();
  /// Sends the text in the line.
  void OnSendPressed();
  /// False if a word is refused, which the player can then change.
  bool SendChatMessage(const std::string& text);
  void OnRequestLivesPressed();

 protected:
  void OnActivated() override;

 private:
  Task<> AskForMessage();
  /// Shows the next unsent text when the line is free.
  void ShowUnsent();
  void SendUnsent();
  void OnMessageRefused(int copy);
  void CheckLanguage();
  void OnLivesRequested(bool isAccepted);
  void OnMessagesUpdated(const TeamMessageUpdateEvent& event);
  void SendChatFromDebug(const DebugSendChatMessage& event) { SendChatMessage(event.Message); }

  Ref<GuildChatListAddon> _chatList;
  Ref<TeamRequestLivesButton> _requestLivesButton;
  Ref<GuildChatRefresher> _chatRefresher;
  Ref<Button> _sendButton;
  Ref<SceneObject> _hint;
  Ref<Text> _unsentText;
};
