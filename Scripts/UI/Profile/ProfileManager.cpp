#include "Scripts/UI/Profile/ProfileManager.h"

#include <algorithm>

#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/SocialManager.h"

void ProfileManager::Init() {
  Events::AddListener(this, &ProfileManager::OnRegionDataLoaded);
  Events::AddListener(this, &ProfileManager::OnAuthEvent);
}

std::vector<std::string> ProfileManager::UnlockedProfilePictures() const {
  std::vector<std::string> pictures;
  for (const auto& [itemId, count] : PlayerRecord().inventory) {
    if (itemId.find(Constants::PROFILE_SPRITE_PREFIX) != itemId.npos) pictures.push_back(itemId);
  }
  std::ranges::stable_sort(pictures, {}, [](const std::string& picture) {
    return EconomyManager::Instance().GetProfileUnlockRegion(picture);
  });
  if (!pictures.empty()) return pictures;
  for (int index = 0; index < Constants::PLAYER_ICON_COUNT; ++index)
    pictures.push_back(Format("{0}{1}", Constants::PLAYER_ICON_PREFIX, index));
  return pictures;
}

void ProfileManager::UpdateExistingUserProfilePictures() {
  const bool hadPicture = !PlayerRecord().playerIconId.value_or("").empty();
  const auto& current = RegionDataManager::Instance().CurrentRegion();
  bool hasGranted = false;
  for (int region = 1; current && region <= current->DataId; ++region) {
    const StoreItem* bundle = EconomyManager::Instance().GetProfileBundle(region);
    if (!bundle) continue;
    for (const auto& [picture, count] : bundle->Reward) {
      if (!PlayerRecord().inventory.try_emplace(picture, 1).second) continue;
      PlayerRecord().playerIconId = picture;
      hasGranted = true;
    }
  }
  if (!hadPicture)
    PlayerRecord().playerIconId =
        RandomNumberManager::Instance().Pick(UnlockedProfilePictures(), false);
  if (hasGranted) ThePlayer().DataSync();
}

void ProfileManager::GetAllProfilePictures(Completion<std::vector<std::string>> profilePictures,
                                           bool includeFb) const {
  std::vector<std::string> pictures = UnlockedProfilePictures();
  if (!includeFb || !SocialManager::Instance()->FacebookData) return profilePictures(pictures);
  GetFacebookPicture(PlayerRecord().FacebookId.value_or(""), [=](Asset<Sprite> picture) mutable {
    if (picture) pictures.push_back(Constants::PLAYER_ICON_FB);
    profilePictures(pictures);
  });
}

void ProfileManager::GetFacebookPicture(const std::string& facebookId, OnSprite onComplete) const {
  try {
    SocialManager::Instance()->GetFacebookTextureById(facebookId,
                                                      [onComplete](Asset<Sprite> picture) {
                                                        if (onComplete) onComplete(picture);
                                                      });
  } catch (const std::exception& error) {
    DebugLog::LogError(Format("Exception when fetching facebook pic: {0}", error.what()));
    if (onComplete) onComplete({});
  }
}

void ProfileManager::GetCurrentProfileSprite(const std::string& id, const std::string& facebookId,
                                             OnSprite callback) const {
  if (id == Constants::PLAYER_ICON_FB) return GetFacebookPicture(facebookId, callback);
  Ref<ContentManager> content = ContentManager::Instance();
  // The start goes on if the hosted pictures cannot be had. They come for the next look.
  if (!content->FindSprite(id)) content->LoadProfilePictures({});
  content->TryGetSprite(callback, id);
}

void ProfileManager::GetOwnPicture(const std::string& id, OnSprite callback) const {
  GetCurrentProfileSprite(id, PlayerRecord().FacebookId.value_or(""), WithFallback(callback));
}

ProfileManager::OnSprite ProfileManager::WithFallback(OnSprite callback) {
  return [callback](Asset<Sprite> picture) {
    if (picture) return callback(picture);
    if (auto content = ContentManager::Instance())
      content->GetSprite(callback, Constants::JoyMailIcon);
  };
}

void ProfileManager::OnRegionDataLoaded(const RegionDataLoadedEvent&) {
  UpdateExistingUserProfilePictures();
}

void ProfileManager::OnAuthEvent(const AuthEvent& event) {
  if (event.EventType == AuthEvent::Type::FacebookLinkSuccess)
    PlayerRecord().playerIconId = Constants::PLAYER_ICON_FB;
  else if (event.EventType == AuthEvent::Type::FacebookUnlinkSuccess)
    PlayerRecord().playerIconId = UnlockedProfilePictures().back();
  else
    return;
  ThePlayer().DataSync();
}
