/*
 * Turns world positions into pixels and back for a camera, decides which layers it sees and adds
 * up its shakes. The conversions go through ToPixels, which is built anew at each call from the
 * object's place, the size and the device's pixels. Layer names become bit masks in FieldsChanged,
 * and Sees reads just those masks, so a change of names counts from the next FieldsChanged on.
 */
#include "Engine/Drawing/Camera.h"

#include <cmath>

#include "Engine/Data/Register.h"
#include "Engine/Drawing/DrawDevice.h"
#include "Engine/Scene/World.h"
#include "Engine/Time/Clock.h"

REGISTER(Camera)

namespace {

Vector2 ScreenSize() {
  return DrawDevice::Current() ? DrawDevice::Current()->Size() : Vector2{1080, 1920};
}

// No names means every layer. An unknown name gives layer 0, so a list of misspelt names sees
// layer 0, not nothing.
std::uint32_t Mask(const std::vector<std::string>& names, int (*layer)(std::string_view)) {
  if (names.empty()) return Layers::Everything;
  std::uint32_t mask = 0;
  for (const std::string& name : names) mask |= Layers::Bit(layer(name));
  return mask;
}

}  // namespace

void Camera::FieldsChanged() {
  _renderMask = Mask(_renderLayers, Layers::Render);
  _sortingMask = Mask(_sortingLayers, Layers::Sorting);
}

bool Camera::Sees(int renderLayer, int sortingLayer) const {
  return _renderMask & Layers::Bit(renderLayer) && _sortingMask & Layers::Bit(sortingLayer);
}

Affine Camera::ToPixels() const {
  Vector2 screen = ScreenSize();
  // Half the height shows `_size` units: 1920 pixels and size 5 give 192 pixels a unit.
  float scale = screen.y / 2 / _size;
  const SceneObject& object = *Object();
  // The scale is fixed at 1, so scaling the camera's object doesn't zoom.
  Affine view = Affine::Make(object.Position(), object.Rotation(), {1, 1, 1}).Inverse();
  Affine onScreen{{scale, 0, 0}, {0, scale, 0}, {0, 0, 1}, {screen.x / 2, screen.y / 2, 0}};
  return onScreen * view;
}

Vector2 Camera::WorldToScreen(const Vector3& world) const { return ToPixels().Point(world).Flat(); }

Vector3 Camera::ScreenToWorld(Vector2 screen) const { return ToPixels().Inverse().Point(screen); }

Vector2 Camera::WorldToViewport(const Vector3& world) const {
  Vector2 point = WorldToScreen(world), screen = ScreenSize();
  return {point.x / screen.x, point.y / screen.y};
}

Vector3 Camera::ViewportToWorld(Vector2 viewport) const {
  return ScreenToWorld(viewport * ScreenSize());
}

float Camera::Aspect() const {
  Vector2 screen = ScreenSize();
  return screen.x / screen.y;
}

Rect Camera::View() const {
  Vector2 half{_size * Aspect(), _size};
  Vector2 middle = Object()->Position().Flat();
  return Rect::Between(middle - half, middle + half);
}

namespace {

bool IsOver(const Camera::Tremor& tremor, double time) {
  return time >= tremor.fadeOutAt + tremor.fadeOut;
}

Vector2 OffsetOf(const Camera::Tremor& tremor, float time) {
  // Returning here also keeps the division by `fadeOut` below from meeting 0.
  if (IsOver(tremor, time)) return {};
  float risen = time < tremor.fadeIn ? time / tremor.fadeIn : 1;
  float left = time > tremor.fadeOutAt ? 1 - (time - tremor.fadeOutAt) / tremor.fadeOut : 1;
  // The fade is squared: halfway through it, a strength of 2 sways by at most 0.5.
  return Camera::Sway(time * tremor.speed) * (tremor.strength * risen * left * left);
}

}  // namespace

Vector2 Camera::Sway(double time) {
  // Two waves with unrelated lengths look random, and are the same at any frame rate.
  return {static_cast<float>(std::sin(time * 71) + std::sin(time * 113)) / 2,
          static_cast<float>(std::cos(time * 83) + std::sin(time * 97)) / 2};
}

void Camera::Shake(const Tremor& tremor) {
  // Ended shakes go when a new one comes; until then they add nothing.
  std::erase_if(_tremors,
                [](const auto& old) { return IsOver(old.first, Clock::Now() - old.second); });
  _tremors.emplace_back(tremor, Clock::Now());
}

Vector2 Camera::ShakeOffset() const {
  Vector2 offset = _noise;
  for (const auto& [tremor, start] : _tremors)
    offset += OffsetOf(tremor, static_cast<float>(Clock::Now() - start));
  return offset;
}

Ref<Camera> Camera::Main() {
  std::vector<Ref<Camera>> cameras = World::FindAll<Camera>();
  for (const Ref<Camera>& camera : cameras) {
    if (camera->Object()->Tag() == "MainCamera") return camera;
  }
  // Without the tag the first one found serves; with no cameras the result is null.
  return cameras.empty() ? nullptr : cameras.front();
}
