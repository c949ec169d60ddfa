#pragma once

#include <cstdint>
#include <string>

#include "Engine/Data/Enum.h"
#include "Scripts/UI/Profile/ProfileManager.h"

/// How other players look in lists.
namespace PlayerUtils {

/// What a record's `playerIcon` stands for.
ENUM(avatarIds, USER_PROFILE_VEZ, USER_PROFILE_KIT, USER_PROFILE_BUZZ, USER_PROFILE_HAMSTER,
     USER_PROFILE_WILLIE, USER_PROFILE_SCOOPS, USER_PROFILE_BEAN, USER_PROFILE_DUNCAN)

/// Gets the picture that the player has chosen; without a choice, that of the social network or the
/// avatar. Gets Diz if it is missing.
void GetPlayerProfileSprite(const std::string& facebookId, int playerIcon,
                            const std::string& playerIconNew, ProfileManager::OnSprite callback);

/// Prepares the name of a player or team for a text, which shows it as it was typed, but on one
/// line.
std::string NameInText(const std::string& name);
/// Like `NameInText`, for a player. Golden until `seasonPassEnd`, the end of a paid season pass in
/// milliseconds since 1970.
std::string NameInLists(const std::string& name, std::int64_t seasonPassEnd);

}  // namespace PlayerUtils
