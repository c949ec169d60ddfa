#pragma once

#include <vector>

#include "Engine/Animation/Motion.h"
#include "Engine/Scene/SceneObject.h"

class SpriteRenderer;

/// Clouds that hide a sector until it is loaded. Their object has the sector's name.
class CloudLayer : public Component {
  FIELDS(Component)

 public:
  void Show();
  void Hide();
  /// Called when the sector is loaded.
  void DriftApart();
  bool IsParting() const { return _drift.IsRunning(); }

 protected:
  void OnCreated() override;

 private:
  struct Cloud {
    Ref<SpriteRenderer> picture;
    Vector3 home;
    float way = 0;
  };
  void Place(float drifted);

  std::vector<Cloud> _clouds;
  Motion _drift;
};
