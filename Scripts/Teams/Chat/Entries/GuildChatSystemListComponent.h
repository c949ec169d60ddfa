#pragma once

#include <string>
#include <vector>

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Teams/Chat/GuildChatComponent.h"

/// A system message: who has joined, left, was promoted ...
class GuildChatSystemListComponent : public GuildChatComponent {
  FIELDS(GuildChatComponent, _backingImage, _messageText, _backingSprites)

 public:
  void Init(const ChatUIItem& uiItem, bool expandIn) override;

 protected:
  void SetMessage(const std::string& text) { _messageText->SetText(text); }
  /// The present name of the member in the message; golden with the season pass.
  static std::string SenderName(const TeamChatMessageData& message, bool canBeGolden = true);

 private:
  Ref<Image> _backingImage;
  Ref<Text> _messageText;
  std::vector<Asset<Sprite>> _backingSprites;  // for good and for bad news
};

/// A filled order, with its picture while its event runs.
class GuildChatSystemDetailedListComponent : public GuildChatSystemListComponent {
  FIELDS(GuildChatSystemListComponent, _detailImage, _eventOverCheck)

 public:
  void Init(const ChatUIItem& uiItem, bool expandIn) override;

 private:
  void ShowOrder(const TeamChatMessageData& message);

  Ref<Image> _detailImage;
  Asset<Sprite> _eventOverCheck;
};
