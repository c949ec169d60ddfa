#pragma once

#include <string>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Scene/SceneObject.h"

class Image;
class Material;
class Text;
struct Sprite;

/// One cake of the collection.
class CakeDecoratorNavigationButton : public Component {
  FIELDS(Component, _background, _backgroundSelected, _normalIcon, _label, _labelLocked, _textLabel,
         _images, _grayscaleMaterial)

 public:
  void SetCakeName(const std::string& name);
  void SetSprite(const Asset<Sprite>& icon);
  void SetNormalState();
  void SetSelectedState();
  void SetLockedState();

 private:
  void Show(bool isSelected, bool isLocked);

  Ref<SceneObject> _background, _backgroundSelected, _label, _labelLocked;
  Ref<Image> _normalIcon;
  Ref<Text> _textLabel;
  std::vector<Ref<Image>> _images;
  Asset<Material> _grayscaleMaterial;
};
