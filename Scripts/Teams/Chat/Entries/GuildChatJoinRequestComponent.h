#pragma once

#include <string>

#include "Engine/Interface/Text.h"
#include "Scripts/Teams/Chat/GuildChatComponent.h"

class TeamMemberFace;

/// A player's request to join, which the leader and co-leaders see and answer.
class GuildChatJoinRequestComponent : public GuildChatComponent {
  FIELDS(GuildChatComponent, _face, _messageText)
  METHODS(OnAcceptPressed, OnDeclinePressed, OnPortraitPressed)

 public:
  void Init(const ChatUIItem& uiItem, bool expandIn) override;
  void OnAcceptPressed();
  void OnDeclinePressed() { Answer(false); }
  void OnPortraitPressed();

 private:
  void Answer(bool accepts);

  Ref<TeamMemberFace> _face;
  Ref<Text> _messageText;
  std::string _memberId;
  TeamMemberProfile _memberProfile;
};
