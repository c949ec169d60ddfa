#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Animation/Motion.h"
#include "Engine/Interface/Canvas.h"

class Particles;
class UIGroupParticleEffectComponent;

/// One layer of the root canvas, which can be cleared and faded as a whole. Objects tagged
/// "Persistent" stay when it is cleared.
class UIGroup : public Component {
  FIELDS(Component)

 public:
  const Ref<SceneObject>& CachedTransform() const { return Object(); }
  /// Without those tagged "Persistent".
  std::vector<Ref<SceneObject>> GetChildren() const;
  std::vector<Ref<SceneObject>> GetAllChildren() const { return Object()->Children(); }
  void RemoveChild(const std::string& childName);
  void ClearAll();

  /// Shows the layer at once. A running fade does not call its `endFunc`.
  void Reset();
  /// `duration` is for the whole way from 0 to 1, and shorter if less is left.
  void FadeGroupIn(float duration, std::function<void()> endFunc = {});
  void FadeGroupOut(float duration, std::function<void()> endFunc = {});
  bool IsFaded() const { return _faded; }

  void UpdateGroupParticleEffectComponentList();
  void EnableParticles(bool enable);

 protected:
  void OnCreated() override;

 private:
  void Fade(float endAlpha, float duration, std::function<void()> endFunc);

  Ref<CanvasGroup> _thisGroup;
  bool _originalInteractableFlag = true;
  bool _faded = false;
  Motion _fade;
  std::vector<Ref<UIGroupParticleEffectComponent>> _groupParticleEffectComponentList;
};

/// Stops a particle effect while its layer is faded out.
class UIGroupParticleEffectComponent : public Component {
  FIELDS(Component)

 public:
  const Ref<UIGroup>& ParentUIGroup() const { return _parentUIGroup; }
  void SetParentUIGroup(const Ref<UIGroup>& group) { _parentUIGroup = group; }
  /// Restarts only effects that play by themselves.
  void EnableParticleSystem(bool enable);

 protected:
  void OnActivated() override;

 private:
  Ref<UIGroup> _parentUIGroup;
};

/// Gives several interface elements one colour.
class ColorGroup : public Component {
  FIELDS(Component, _canvasRenderers)

 public:
  void SetColor(const Color& color);
  void TweenColor(const Color& startColor, const Color& targetColor, float duration);
  void TweenColor(const Color& targetColor, float duration);

 private:
  std::vector<Ref<Graphic>> _canvasRenderers;
};
