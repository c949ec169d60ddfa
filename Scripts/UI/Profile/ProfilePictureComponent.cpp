#include "Scripts/UI/Profile/ProfilePictureComponent.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Particles.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/UI/Profile/ProfileManager.h"

REGISTER(ProfilePictureComponent)

void ProfilePictureComponent::Init(const std::string& profilePic, OnTap onTap) {
  InitLoadingSpinner();
  ProfileManager::Instance().GetOwnPicture(
      profilePic, Bind([this](Asset<Sprite> sprite) { ShowPicture(sprite); }));
  Offer(profilePic, std::move(onTap));
}

void ProfilePictureComponent::Init(const std::string& profilePic, Asset<Sprite> sprite,
                                   OnTap onTap) {
  ShowPicture(std::move(sprite));
  Offer(profilePic, std::move(onTap));
}

void ProfilePictureComponent::Offer(const std::string& profilePic, OnTap onTap) {
  _profilePic = profilePic;
  _onTap = std::move(onTap);
  OnProfilePicUpdated({});
  Events::AddListener(this, &ProfilePictureComponent::OnProfilePicUpdated);
  ComponentController::Init();
}

void ProfilePictureComponent::InitLoadingSpinner() { _loadingSpinner->SetActive(true); }

void ProfilePictureComponent::ShowPicture(Asset<Sprite> sprite) {
  if (sprite) _profilePicImg->SetSprite(std::move(sprite));
  _loadingSpinner->SetActive(false);
}

void ProfilePictureComponent::OnPictureTapped() {
  if (_profilePic.empty()) return;
  PlayerRecord().playerIconId = _profilePic;
  Events::Raise(ProfilePictureUpdatedEvent());
  if (_onTap) _onTap(*this);
}

void ProfilePictureComponent::PlayFx() {
  _fx->Object()->SetActive(true);
  _fx->Play();
  _shine->Play("Shine");
}

bool ProfilePictureComponent::IsCurrent() const {
  return PlayerRecord().playerIconId == _profilePic;
}

void ProfilePictureComponent::OnProfilePicUpdated(const ProfilePictureUpdatedEvent&) {
  bool isCurrent = IsCurrent();
  for (const auto& mark : {_check, _dropshadow, _profilePicFrameSelected})
    mark->SetActive(isCurrent);
  _profilePicFrame->SetActive(!isCurrent);
}
