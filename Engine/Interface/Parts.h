#pragma once

#include "Engine/Scene/SceneObject.h"

/// What a component is to the interface. Layouts, drawing and touches ask this for every component
/// of every element, so it is much faster than asking for classes.
enum class InterfacePart : std::uint8_t {
  Other,
  Rectangle,
  LayoutGroup,
  LayoutElement,
  SizeFitter,
  AspectFitter,
  Canvas,
  CanvasGroup,
  Mask,
  Graphic,
  Control,
  Renderer,
  RendererGroup,
  SpriteMask,
};

InterfacePart PartOf(const Component& component);
/// Whether its class has `OnRectChanged`.
bool HearsSize(const Component& component);

/// The object's component of this part; null if it has none. All components of the part must be Ts.
template <class T>
T* FindPart(const SceneObject& object, InterfacePart part) {
  for (Component* component : object.Components()) {
    if (PartOf(*component) == part && component->GetLife()->Tests())
      return static_cast<T*>(component);
  }
  return nullptr;
}
