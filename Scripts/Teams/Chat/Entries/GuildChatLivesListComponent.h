#pragma once

#include <string>

#include "Engine/Interface/Controls.h"
#include "Scripts/Teams/Chat/GuildChatComponent.h"

class ProgressBarAddon;
class TeamMemberFace;

/// A member's request for lives, which leaves when its bar is full. The player's own stands on the
/// other side of the list, without a button.
class GuildChatLivesListComponent : public GuildChatComponent {
  /// The parts that show a teammate's request, or the player's own.
  struct Side {
    Ref<SceneObject> Root;
    Ref<TeamMemberFace> Face;
    Ref<ProgressBarAddon> Bar;
    RECORD(Root, Face, Bar)
  };
  FIELDS(GuildChatComponent, _team, _player, _sendButton)
  METHODS(OnSendPressed, OnPortraitPressed)

 public:
  void Init(const ChatUIItem& uiItem, bool expandIn) override;
  bool UpdateCount(int count) override;
  void OnSendPressed();
  void OnPortraitPressed();

 protected:
  void OnDestroyed() override;

 private:
  void RefreshSendButton();
  void CountTo(int lives);
  void OnLifeSent(bool sent);

  const Side& Shown() const { return _isOwn ? _player : _team; }

  Side _team, _player;
  Ref<Button> _sendButton;

  std::string _requesterUserId;
  int _currentLivesProgress = 0;
  bool _isOwn = false, _isSending = false;
};
