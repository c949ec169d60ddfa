#include "Scripts/Teams/Popup/GuildSystemMessageEvent.h"

#include "Engine/Text/Terms.h"

void GuildSystemMessageEvent::Show(const std::string& textKey, float delay) {
  GuildSystemMessageEvent message;
  message.Message = Localize(textKey);
  message.Delay = delay;
  Events::Raise(message);
}
