#pragma once

#include <string>
#include <vector>

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Teams/Chat/GuildChatComponent.h"

/// A line that nobody has written: who has joined, left, was promoted ...
class GuildChatSystemListComponent : public GuildChatComponent {
  FIELDS(GuildChatComponent, _backingImage, _messageText, _backingSprites)

 public:
  void Init(const ChatUIItem& uiItem, bool expandIn) override;

 protected:
  void SetMessage(const std::string& text) { _messageText->SetText(text); }
  /// The member of whom the message tells, as he is called now; golden with the season pass.
  static std::string SenderName(const TeamChatMessageData& message, bool canBeGolden = true);

 private:
  Ref<Image> _backingImage;
  Ref<Text> _messageText;
  std::vector<Asset<Sprite>> _backingSprites;  // for good news and for sad ones
};

/// A filled order, with its picture for as long as its event runs.
class GuildChatSystemDetailedListComponent : public GuildChatSystemListComponent {
  FIELDS(GuildChatSystemListComponent, _detailImage, _eventOverCheck)

 public:
  void Init(const ChatUIItem& uiItem, bool expandIn) override;

 private:
  void ShowOrder(const TeamChatMessageData& message);

  Ref<Image> _detailImage;
  Asset<Sprite> _eventOverCheck;
};
