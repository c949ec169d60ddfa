#pragma once

#include <string>

#include "Scripts/App/Core/Events.h"
#include "Scripts/UI/Framework/ComponentController.h"

/// The player has picked a picture.
struct ProfilePictureUpdatedEvent : GameEvent {};

/// One picture that the player can pick for the profile.
class ProfilePictureComponent : public ComponentController {
  FIELDS(ComponentController, _profilePicImg, _profilePicFrameSelected, _check)
  METHODS(OnPictureTapped)

 public:
  void Init(const std::string& profilePic);
  void OnPictureTapped();
  bool IsCurrent() const;

 private:
  void OnProfilePicUpdated(const ProfilePictureUpdatedEvent& event);

  Ref<Image> _profilePicImg;
  Ref<SceneObject> _profilePicFrameSelected, _check;
  std::string _profilePic;
};
