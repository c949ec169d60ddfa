#pragma once

#include "Scripts/UI/Framework/ComponentController.h"

class Image;
struct PopupEvent;

/// A sign over the character on the map who speaks.
class DialogIndicator : public ComponentController {
  FIELDS(ComponentController, _image)

 public:
  void Init(const Ref<SceneObject>& anchor);
  /// Shrinks, then destroys the object.
  void Close();

 protected:
  void OnCreated() override;
  void LateTick() override;

 private:
  void OnPopupEvent(const PopupEvent& event);

  Ref<Image> _image;
  Ref<SceneObject> _target;
};
