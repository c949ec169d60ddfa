#include "Scripts/Social/FriendsPage/FriendLooks.h"

#include "Scripts/App/Core/Utilities/StringExtensions.h"

std::string FriendLooks::ShortName(const std::string& name) {
  std::string_view trimmed = StringExtensions::Trim(name);
  std::size_t first = trimmed.find(' '), last = trimmed.rfind(' ');
  if (first == trimmed.npos) return name;
  return std::string(trimmed.substr(0, first + 1)) +
         StringExtensions::Truncate(trimmed.substr(last + 1), 1);
}

std::function<void(Asset<Sprite>)> FriendLooks::ShowIn(const Ref<Image>& picture) {
  return [picture](const Asset<Sprite>& portrait) {
    if (!picture) return;
    picture->SetSprite(portrait);
    picture->SetEnabled(static_cast<bool>(portrait));
  };
}
