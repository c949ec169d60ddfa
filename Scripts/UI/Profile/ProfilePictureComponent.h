#pragma once

#include <functional>
#include <string>

#include "Scripts/App/Core/Events.h"
#include "Scripts/UI/Framework/ComponentController.h"

class Particles;

/// The player has picked a picture.
struct ProfilePictureUpdatedEvent : GameEvent {};

/// One picture that the player can pick for the profile.
class ProfilePictureComponent : public ComponentController {
  FIELDS(ComponentController, _profilePicImg, _pictureWindow, _profilePicFrame,
         _profilePicFrameSelected, _check, _dropshadow, _loadingSpinner, _shine, _fx)
  METHODS(OnPictureTapped)

 public:
  using OnTap = std::function<void(ProfilePictureComponent&)>;

  /// Also loads the picture.
  void Init(const std::string& profilePic, OnTap onTap);
  void Init(const std::string& profilePic, Asset<Sprite> sprite, OnTap onTap);
  void InitLoadingSpinner();
  void OnPictureTapped();
  /// Shows off a new picture.
  void PlayFx();

  bool Is(const std::string& pic) const { return _profilePic == pic; }
  bool IsCurrent() const;
  /// The picture, with the window that crops it.
  const Ref<SceneObject>& GetImage() const { return _pictureWindow; }
  /// The frame that shows now.
  const Ref<SceneObject>& GetFrame() const {
    return IsCurrent() ? _profilePicFrameSelected : _profilePicFrame;
  }

 private:
  void Offer(const std::string& profilePic, OnTap onTap);
  void ShowPicture(Asset<Sprite> sprite);
  void OnProfilePicUpdated(const ProfilePictureUpdatedEvent& event);

  Ref<Image> _profilePicImg;
  Ref<SceneObject> _pictureWindow, _profilePicFrame, _profilePicFrameSelected, _check, _dropshadow,
      _loadingSpinner;
  Ref<Animator> _shine;
  Ref<Particles> _fx;
  std::string _profilePic;
  OnTap _onTap;
};
