#pragma once

#include <string>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Scripts/UI/Framework/ComponentController.h"

class ClipAnimation;
class LayoutElement;
class PooledItem;
class Text;

/// One objective on the interface: its picture, and the number left or a check mark.
class ObjectiveItemComponent : public ComponentController {
  FIELDS(ComponentController, _image, _count, _checkMark, _gemAnimation, _animator, _layout,
         _effectRoot)
  METHODS(OnAnimatedOutComplete)

 public:
  /// Makes an item below `parent` with the content id's picture. None if its template is missing.
  static Ref<ObjectiveItemComponent> Make(const std::string& id, int count,
                                          const Ref<SceneObject>& parent);

  /// With animation the items pop in one after another, by their `index`.
  void Init(Asset<Sprite> sprite, int count, int index = 0, bool withAnimation = false,
            float delay = 0);
  void Init() override { ShowCheckMark(false); }

  void SetCount(int count, bool withAnimation);
  int GetCount() const { return _shownCount; }
  void SetComplete(bool withAnimation);
  void ShowCheckMark(bool show);
  void Bump();
  Ref<SceneObject> Picture() const { return _image->Object(); }
  Vector3 PicturePosition() const { return Picture()->Position(); }

  /// Shows a pooled effect for `seconds`, or until it ends by itself.
  void PlayFX(const std::string& fxName, float seconds = 0);
  bool CanPlayFx() const;

  void AnimateIn(int index, float delay);
  void AnimateOut();
  void OnAnimatedOutComplete() { Release(); }
  /// Returns the effects to their pools and destroys the item.
  void Release();

 private:
  Task<> PopIn(float delay);

  Ref<Image> _image;
  Ref<Text> _count;
  Ref<Image> _checkMark;
  Ref<ClipAnimation> _gemAnimation;
  Ref<Animator> _animator;
  Ref<LayoutElement> _layout;
  Ref<SceneObject> _effectRoot;
  int _shownCount = 0;
  std::vector<Ref<PooledItem>> _effects;
};
