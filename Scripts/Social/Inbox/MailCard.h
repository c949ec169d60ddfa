#pragma once

#include <vector>

#include "Engine/Interface/Text.h"

struct InboxItem;

/// Shows an item of the inbox: the senders of lives, or the text of other mail.
class MailCard : public Component {
  FIELDS(Component, _mailIcon, _giftIcon, _buttonIcon, _buttonText, _singleFrame, _singlePortrait,
         _multiPortraits, _multiFrames, _titleText, _messageText)

 public:
  void Show(const InboxItem& item);

 private:
  void ShowLives(const InboxItem& item, const std::string& title);
  void ShowMail(const InboxItem& item);

  Ref<SceneObject> _mailIcon, _giftIcon;  // for mail without and with a gift
  Ref<SceneObject> _buttonIcon;           // a heart on the button that takes lives
  Ref<SceneObject> _singleFrame;
  Ref<Image> _singlePortrait;
  std::vector<Ref<Image>> _multiPortraits;  // of up to four senders
  std::vector<Ref<SceneObject>> _multiFrames;
  Ref<Text> _titleText, _messageText, _buttonText;
};
