#pragma once

#include "Engine/Content/Asset.h"
#include "Engine/Scene/SceneObject.h"
#include "Scripts/Content/Lookup/ContentCollection.h"

class BoxCollider;
struct SerializedRegionNodes;

/// The root component of a sector that registers its content: pictures, characters, ways and the
/// bounds of the camera.
class RegionAssetLoader : public Component {
  FIELDS(Component, _regionNodes, _regionStaticContent, _regionStaticContentReference,
         _regionCharacterContent, _reloadCharacterContent, _cameraCollider)

 public:
  /// Called before the sector's decorations need their content.
  void Init();
  void SetCameraBounds();

 protected:
  void OnDestroyed() override;

 private:
  void LoadCharacters();

  Asset<SerializedRegionNodes> _regionNodes;
  Asset<UIContentCollection> _regionStaticContent;           // needed at once
  Asset<UIContentCollection> _regionStaticContentReference;  // may come later
  Asset<CharacterContentCollection> _regionCharacterContent;
  bool _reloadCharacterContent = false;  // the characters go with the sector
  Ref<BoxCollider> _cameraCollider;
};
