// Names and portraits of friends. Each portrait is fetched once.

#include "Engine/Data/Value.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Content/Downloads/DownloadManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/SocialManager.h"
#include "Scripts/UI/Profile/PlayerUtils.h"

namespace {

/// Ids and addresses come from others: ids are escaped, and only the web and the hosting site are
/// asked.
std::string AddressPart(const std::string& id) {
  std::string part;
  for (unsigned char letter : id) {
    bool isPlain = letter < 0x80 && (std::isalnum(letter) || letter == '-' || letter == '_');
    part += isPlain ? std::string(1, static_cast<char>(letter))
                    : std::string{'%', "0123456789ABCDEF"[letter >> 4],
                                  "0123456789ABCDEF"[letter & 15]};
  }
  return part;
}

bool MayBeAsked(const std::string& url) {
  return url.starts_with("https://") || url.starts_with("http://") ||
         url.starts_with(DownloadManager::DATA_HOSTING_URL() + "/");
}

/// The address of a member's picture at the social network.
std::string PictureAddressOf(const std::string& facebookId) {
  auto settings = Assets::Get<Value>("ServiceSettings");
  std::string root = settings ? (*settings)["socialNetwork"].ToText() : "";
  if (root.find("://") == root.npos) root = DownloadManager::DATA_HOSTING_URL() + "/" + root;
  return root + "/" + AddressPart(facebookId) + "/picture?type=square";
}

}  // namespace

// Members of the social network.

void SocialManager::GetFriendTexture(const std::string& friendId, OnPicture callback) {
  if (!_fbGameFriends.contains(friendId))
    return DebugLog::LogError("Friend not found: " + friendId);
  FetchPortrait(friendId, GetPictureUrl(friendId), std::move(callback));
}

void SocialManager::GetFacebookTextureById(const std::string& facebookId, OnPicture callback) {
  if (facebookId.empty()) {
    DebugLog::LogWarning("Empty facebook id: " + facebookId);
    return callback({});
  }
  FetchPortrait(facebookId, PictureAddressOf(facebookId), std::move(callback));
}

std::string SocialManager::GetPictureUrl(const std::string& friendId) const {
  return _fbGameFriends.contains(friendId) ? _fbGameFriends.at(friendId).Picture.Data.Url : "";
}

void SocialManager::FetchPortrait(const std::string& id, const std::string& url,
                                  OnPicture callback) {
  if (auto known = FriendIcons.find(id); known != FriendIcons.end()) return callback(known->second);
  if (!MayBeAsked(url)) return callback({});
  std::vector<OnPicture>& waiting = _textureRequests[id];
  waiting.push_back(std::move(callback));
  if (waiting.size() > 1) return;
  DownloadManager::DownloadTexture(
      url, [self = Ref(this), id](const std::shared_ptr<const Sprite>& picture) {
        if (!self) return;
        if (picture) self->FriendIcons[id] = picture;
        auto waiting = self->_textureRequests.extract(id);
        if (!waiting) return;  // reset meanwhile
        for (const OnPicture& callback : waiting.mapped()) callback(picture);
      });
}

// Senders of mail.

std::string SocialManager::GetInivitedFriendName(const std::string& friendId) const {
  if (friendId == AuthManager::Instance().UserId()) return Localize("CHR_Joy_Name");
  return _invitedGameFriends.contains(friendId) ? _invitedGameFriends.at(friendId).PlayerName
                                                : Localize("Inbox_Generic_Friend_Name");
}

void SocialManager::GetInivitedFriendIcon(const std::string& friendId,
                                          OnPicture onPlayerIcon) const {
  if (friendId == AuthManager::Instance().UserId())
    return ContentManager::Instance()->GetSprite(onPlayerIcon, Constants::JoyMailIcon);
  if (!_invitedGameFriends.contains(friendId)) return onPlayerIcon({});
  const InGameFriend& invited = _invitedGameFriends.at(friendId);
  PlayerUtils::GetPlayerProfileSprite("", invited.PlayerIcon, invited.PlayerIconId, onPlayerIcon);
}
