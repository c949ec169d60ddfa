#include "Scripts/UI/Profile/PlayerUtils.h"

#include <glib.h>

#include "Engine/Text/Markup.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/App/Root/PlayerClockManager.h"

namespace PlayerUtils {
namespace {

constexpr gunichar LineSeparator = 0x2028, ParagraphSeparator = 0x2029;

// Another player's record may have any number.
std::string AvatarOf(int playerIcon) {
  bool isAvatar = playerIcon >= 0 && playerIcon < Constants::PLAYER_ICON_COUNT;
  return isAvatar ? ToText(static_cast<avatarIds>(playerIcon)) : Constants::JoyMailIcon;
}

}  // namespace

void GetPlayerProfileSprite(const std::string& facebookId, int playerIcon,
                            const std::string& playerIconNew, ProfileManager::OnSprite callback) {
  const ProfileManager& profiles = ProfileManager::Instance();
  ProfileManager::OnSprite orFallback = ProfileManager::WithFallback(callback);
  if (!playerIconNew.empty()) {
    bool isAvatar = playerIconNew != Constants::PLAYER_ICON_FB &&
                    playerIconNew.starts_with(Constants::PlayerIcon);
    return profiles.GetCurrentProfileSprite(isAvatar ? AvatarOf(playerIcon) : playerIconNew,
                                            facebookId, orFallback);
  }
  if (facebookId.empty())
    return profiles.GetCurrentProfileSprite(AvatarOf(playerIcon), facebookId, orFallback);
  profiles.GetFacebookPicture(facebookId, [orFallback](Asset<Sprite> picture) {
    if (!picture) DebugLog::LogWarning("Empty facebook profile pic returned");
    orFallback(picture);
  });
}

// Not every name was typed into the game's own field.
std::string NameInText(const std::string& name) {
  std::string line;
  const std::string valid = ValidText(name);
  for (const char *at = valid.c_str(), *next; *at; at = next) {
    next = g_utf8_next_char(at);
    gunichar letter = g_utf8_get_char(at);
    bool breaksLine =
        g_unichar_iscntrl(letter) || letter == LineSeparator || letter == ParagraphSeparator;
    line += breaksLine ? " " : std::string(at, next);
  }
  return Literally(line);
}

std::string NameInLists(const std::string& name, std::int64_t seasonPassEnd) {
  bool isGolden = PlayerClockManager::CurrentEpoch() < seasonPassEnd;
  return isGolden ? "<material=\"BAKING_PASS_GOLD_TEXT\">" + NameInText(name) + "</material>"
                  : NameInText(name);
}

}  // namespace PlayerUtils
