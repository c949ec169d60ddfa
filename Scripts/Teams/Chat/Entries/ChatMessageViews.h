#pragma once

#include "Engine/Interface/Text.h"
#include "Scripts/Teams/Chat/GuildChatComponent.h"

class TeamMemberFace;

/// A member's message: face, name, text and age.
class ChatMessageView : public GuildChatComponent {
  FIELDS(GuildChatComponent, _face, _messageText, _timeText)

 public:
  void Init(const ChatUIItem& uiItem, bool expandIn) override;

 protected:
  const Ref<TeamMemberFace>& Face() const { return _face; }

 private:
  virtual void ShowSender(const TeamMessageSender& sender) = 0;

  Ref<TeamMemberFace> _face;
  Ref<Text> _messageText, _timeText;
};

/// The player's own message, even before it is sent.
class GuildChatPlayerListComponent : public ChatMessageView {
  FIELDS(ChatMessageView)

 private:
  void ShowSender(const TeamMessageSender& sender) override;
};

/// A teammate's message. A press on the face opens their profile, one on the flag reports it.
class GuildChatTeamListComponent : public ChatMessageView {
  FIELDS(ChatMessageView)
  METHODS(OnPortraitPressed, OnInfoPressed)

 public:
  void Init(const ChatUIItem& uiItem, bool expandIn) override;
  void OnPortraitPressed();
  void OnInfoPressed();

 private:
  void ShowSender(const TeamMessageSender& sender) override;
  void Report();

  TeamChatMessageData _chatMessageData;
};
