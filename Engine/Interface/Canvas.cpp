#include "Engine/Interface/Canvas.h"

#include <algorithm>
#include <cmath>

#include "Engine/Core/Log.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/DrawDevice.h"
#include "Engine/Drawing/Painter.h"
#include "Engine/Interface/Layout.h"
#include "Engine/Interface/Parts.h"
#include "Engine/Scene/World.h"

REGISTER(Canvas)
REGISTER(CanvasGroup)
REGISTER(Mask)

void Canvas::OnCreated() {
  Object()->GetOrAdd<Rectangle>();
  FollowCamera();
}

void Canvas::SetReference(Vector2 size, float match) {
  _reference = size, _match = match;
  FollowCamera();
}

void Canvas::SetCamera(const Ref<Camera>& camera) {
  _camera = camera;
  FollowCamera();
}

const Canvas& Canvas::Outermost() const {
  const Canvas* outermost = this;
  for (Ref<SceneObject> at = Object()->Parent(); at; at = at->Parent()) {
    if (const Canvas* canvas = FindPart<Canvas>(*at, InterfacePart::Canvas)) outermost = canvas;
  }
  return *outermost;
}

bool Canvas::IsOutermost() const { return &Outermost() == this; }
const Ref<Camera>& Canvas::GetCamera() const { return Outermost()._camera; }
bool Canvas::FillsScreen() const { return _camera && IsOutermost(); }

Ref<Canvas> Canvas::Of(const SceneObject& object) {
  for (const SceneObject* at = &object; at; at = at->Parent().IfAny()) {
    Canvas* canvas = FindPart<Canvas>(*at, InterfacePart::Canvas);
    if (canvas && (canvas->_ownSorting || canvas->IsOutermost())) return canvas;
  }
  return nullptr;
}

float Canvas::ScaleFactor() const {
  const Canvas& outermost = Outermost();
  if (!outermost._camera || !DrawDevice::Current()) return 1;
  Vector2 screen = DrawDevice::Current()->Size(), reference = outermost._reference;
  // Mixes the logarithms of both scales, so that twice and half as large weigh the same.
  float width = std::log2(screen.x / reference.x), height = std::log2(screen.y / reference.y);
  return std::exp2(Lerp(width, height, outermost._match));
}

Vector2 Canvas::ScreenSize() const { return DrawDevice::Current()->Size() / ScaleFactor(); }

void Canvas::FollowCamera() {
  if (!FillsScreen() || !DrawDevice::Current()) return;
  const SceneObject& camera = *_camera->Object();
  SceneObject& object = *Object();
  Vector3 place = camera.Position() + camera.Rotation() * Vector3(0, 0, _distance);
  float scale = ScaleFactor() * 2 * _camera->Size() / DrawDevice::Current()->Size().y;
  if (Distance(place, object.Position()) > 1e-5f) object.SetPosition(place);
  if (camera.Rotation() != object.Rotation()) object.SetRotation(camera.Rotation());
  if (Vector3 all{scale, scale, scale}; all != object.LocalScale()) object.SetLocalScale(all);
  Rectangle* rectangle = FindPart<Rectangle>(object, InterfacePart::Rectangle);
  if (rectangle && rectangle->LaidOutSize() != ScreenSize()) Layout::Mark(object);
}

void Canvas::FollowCameras() {
  for (const Ref<Canvas>& canvas : World::FindAll<Canvas>()) canvas->FollowCamera();
}

namespace {

class ElementDrawing {
 public:
  explicit ElementDrawing(Painter& painter) : _painter(painter), _start(painter.Tint()) {}

  /// `start` is the canvas itself. The scene has already applied the renderer groups and masks of
  /// its object.
  void Visit(const SceneObject& object, const Canvas* start = nullptr) {
    if (!object.IsActive() || object.IsMarked()) return;
    const Color tint = _painter.Tint();
    const Rect clip = _painter.Clip();
    const float grey = _painter.List().Grey();
    const Mask* mask = nullptr;
    for (Component* component : object.Components()) {
      if (!component->IsActive() || !component->GetLife()->Tests()) continue;
      switch (PartOf(*component)) {
        case InterfacePart::Canvas:
          if (component != start && static_cast<Canvas*>(component)->HasOwnSorting())
            return Restore(tint, grey);
          break;
        case InterfacePart::CanvasGroup: {
          const auto& group = static_cast<CanvasGroup&>(*component);
          if (group.IsOnlyNearView() && !IsNearView(object)) return Restore(tint, grey);
          Fade(group);
          break;
        }
        case InterfacePart::RendererGroup:
          if (!start) Fade(static_cast<RendererGroup&>(*component));
          break;
        case InterfacePart::SpriteMask:
          if (!start) Narrow(static_cast<SpriteMask&>(*component));
          break;
        case InterfacePart::Mask:
          mask = static_cast<Mask*>(component);
          break;
        default:
          break;
      }
    }
    if (_painter.Tint().a > 0) {
      for (Component* component : object.Components()) {
        if (!component->IsActive() || !component->GetLife()->Tests()) continue;
        InterfacePart part = PartOf(*component);
        if (part == InterfacePart::Graphic) Draw(static_cast<Graphic&>(*component));
        if (part == InterfacePart::Renderer) Draw(static_cast<Renderer&>(*component));
      }
    }
    if (mask) _painter.NarrowClip(object.World(), mask->Area());
    for (SceneObject* child : object.AllChildren()) Visit(*child);
    _painter.SetClip(clip);
    Restore(tint, grey);
  }

 private:
  void Restore(const Color& tint, float grey) {
    _painter.SetTint(tint);
    _painter.List().SetGrey(grey);
  }

  /// An error in one element does not keep the others from being drawn.
  template <class T>
  void Draw(T& component) {
    try {
      component.Draw(_painter);
    } catch (...) {
      Log::CurrentException(std::string(component.GetClass().Name()) + ".Draw");
    }
  }

  bool IsNearView(const SceneObject& object) const {
    const Rectangle* rectangle = FindPart<Rectangle>(object, InterfacePart::Rectangle);
    return !rectangle ||
           _painter.Shows(object.World(), rectangle->Area().Grown(CanvasGroup::SeenAhead));
  }

  void Fade(const CanvasGroup& group) {
    Color tint = group.IgnoresParents() ? _start : _painter.Tint();
    tint.a *= group.Alpha();
    _painter.SetTint(tint);
    DrawList& list = _painter.List();
    list.SetGrey(std::max(list.Grey(), group.Grey()));
  }

  void Fade(const RendererGroup& group) {
    Color tint = _painter.Tint() * group.Tint();
    tint.a *= group.Alpha();
    _painter.SetTint(tint);
  }

  void Narrow(const SpriteMask& mask) {
    Vector2 size = mask.Size();
    _painter.NarrowClip(mask.Object()->World(), {-size.x / 2, -size.y / 2, size.x, size.y});
  }

  Painter& _painter;
  const Color _start;
};

}  // namespace

void Canvas::Draw(Painter& painter) {
  if (_ownSorting || IsOutermost()) ElementDrawing(painter).Visit(*Object(), this);
}

Rect Mask::Area() const {
  Rectangle* rectangle = FindPart<Rectangle>(*Object(), InterfacePart::Rectangle);
  if (!rectangle) return {};
  Rect area = rectangle->Area();
  return {area.x + _margins.left, area.y + _margins.bottom,
          area.width - _margins.left - _margins.right,
          area.height - _margins.bottom - _margins.top};
}
