#include "Engine/Interface/Parts.h"

#include <typeinfo>
#include <unordered_map>

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Layout.h"

namespace {

template <class T>
bool Is(const Component& component) {
  return dynamic_cast<const T*>(&component) != nullptr;
}

InterfacePart Examine(const Component& component) {
  if (Is<Rectangle>(component)) return InterfacePart::Rectangle;
  if (Is<Graphic>(component)) return InterfacePart::Graphic;
  if (Is<Control>(component)) return InterfacePart::Control;
  if (Is<Canvas>(component)) return InterfacePart::Canvas;
  if (Is<Renderer>(component)) return InterfacePart::Renderer;
  if (Is<LayoutGroup>(component)) return InterfacePart::LayoutGroup;
  if (Is<LayoutElement>(component)) return InterfacePart::LayoutElement;
  if (Is<SizeFitter>(component)) return InterfacePart::SizeFitter;
  if (Is<AspectFitter>(component)) return InterfacePart::AspectFitter;
  if (Is<CanvasGroup>(component)) return InterfacePart::CanvasGroup;
  if (Is<Mask>(component)) return InterfacePart::Mask;
  if (Is<RendererGroup>(component)) return InterfacePart::RendererGroup;
  if (Is<SpriteMask>(component)) return InterfacePart::SpriteMask;
  return InterfacePart::Other;
}

struct Known {
  InterfacePart part = InterfacePart::Other;
  bool hearsSize = false;
};

const Known& Find(const Component& component) {
  static std::unordered_map<const std::type_info*, Known> known;
  auto [found, isNew] = known.try_emplace(&typeid(component));
  if (isNew) found->second = {Examine(component), (component.GetClass().Hooks() & 8) != 0};
  return found->second;
}

}  // namespace

InterfacePart PartOf(const Component& component) { return Find(component).part; }
bool HearsSize(const Component& component) { return Find(component).hearsSize; }
