#pragma once

#include "Scripts/UI/Framework/ComponentController.h"

class Image;
struct PopupEvent;

/// Floats over the character of the map who speaks.
class DialogIndicator : public ComponentController {
  FIELDS(ComponentController, _image)

 public:
  void Init(const Ref<SceneObject>& anchor);
  /// Goes away by itself.
  void Close();

 protected:
  void OnCreated() override;
  void LateTick() override;

 private:
  void OnPopupEvent(const PopupEvent& event);

  Ref<Image> _image;
  Ref<SceneObject> _target;
};
