#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Animation/Motion.h"
#include "Engine/Interface/Canvas.h"

class Particles;
class UIGroupParticleEffectComponent;

/// One layer of the root canvas: lists and clears what it holds, and fades as a whole. What is
/// tagged "Persistent" stays when it is cleared.
class UIGroup : public Component {
  FIELDS(Component)

 public:
  const Ref<SceneObject>& CachedTransform() const { return Object(); }
  /// Without those tagged "Persistent".
  std::vector<Ref<SceneObject>> GetChildren() const;
  std::vector<Ref<SceneObject>> GetAllChildren() const { return Object()->Children(); }
  void RemoveChild(const std::string& childName);
  void ClearAll();

  /// Visible, at once. A fade that is cut short does not call its end.
  void Reset();
  /// For the part of `duration` that its alpha still has to go.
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

/// Keeps a particle effect quiet while its layer is faded out.
class UIGroupParticleEffectComponent : public Component {
  FIELDS(Component)

 public:
  const Ref<UIGroup>& ParentUIGroup() const { return _parentUIGroup; }
  void SetParentUIGroup(const Ref<UIGroup>& group) { _parentUIGroup = group; }
  /// Playing again is only for effects that play by themselves.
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
