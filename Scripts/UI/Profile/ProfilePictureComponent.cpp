#include "Scripts/UI/Profile/ProfilePictureComponent.h"

#include "Engine/Data/Register.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/UI/Kit/ShowWhenLoaded.h"

REGISTER(ProfilePictureComponent)

void ProfilePictureComponent::Init(const std::string& profilePic) {
  _profilePic = profilePic;
  ContentManager::Instance()->GetSprite(
      [image = _profilePicImg](Asset<Sprite> picture) { ShowWhenLoaded(image, picture); },
      profilePic);
  OnProfilePicUpdated({});
  Events::AddListener(this, &ProfilePictureComponent::OnProfilePicUpdated);
  ComponentController::Init();
}

void ProfilePictureComponent::OnPictureTapped() {
  PlayerPersistenceManager::Instance()->PlayerData().playerIconId = _profilePic;
  Events::Raise(ProfilePictureUpdatedEvent());
}

bool ProfilePictureComponent::IsCurrent() const {
  return PlayerPersistenceManager::Instance()->PlayerData().playerIconId == _profilePic;
}

void ProfilePictureComponent::OnProfilePicUpdated(const ProfilePictureUpdatedEvent&) {
  _profilePicFrameSelected->SetActive(IsCurrent());
  _check->SetActive(IsCurrent());
}
