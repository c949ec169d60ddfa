#pragma once

#include <array>
#include <string_view>

#include "Engine/Data/Type.h"
#include "Engine/Scene/SceneObject.h"

/// The value of a field at one moment: up to four numbers, or one whole value.
struct FieldSample {
  std::array<float, 4> numbers{};
  std::size_t count = 0;
  const Value* whole = nullptr;
};

/// The part of a value that samples write: all of it, or one of its numbers.
class FieldPart {
 public:
  FieldPart() = default;
  /// Tests false if the type has no such number. `number` may be empty.
  FieldPart(const Type& type, std::string_view number);

  explicit operator bool() const { return _type; }
  void Read(const void* value, FieldSample& into) const;
  void Write(const FieldSample& sample, void* value) const;

 private:
  const Type* _type = nullptr;
  std::size_t _first = 0, _count = 0;
};

/// One field of an object that clips write: "position.x", "rotation", "scale", "active" of the
/// object itself, or a component's, as in "CanvasGroup.alpha", "Image.color.a" and, of its own
/// material, "Image.material.amount".
class FieldTarget {
 public:
  /// Tests false if there is no such field, which is logged once.
  static FieldTarget Find(const Ref<SceneObject>& object, std::string_view name);

  explicit operator bool() const { return _part && _object; }
  /// A `weight` below 1 mixes numbers with what others have written.
  void Set(FieldSample sample, float weight = 1);

 private:
  enum class Own { None, Position, Rotation, Scale, Active };
  /// Lets `change` read and write the value in place.
  template <class Change>
  void Access(Change change);
  template <class Change>
  void AccessPlace(Change change);
  Vector3 Angles() const;
  void MixIn(FieldSample& sample, float weight, const void* value);

  Ref<SceneObject> _object;
  Own _own = Own::None;
  bool _isTurn = false;  // of the whole rotation, where one number means the angle about z
  Ref<Component> _component;
  bool _ofMaterial = false;  // a value of the component's own material, not a field
  const Field* _field = nullptr;
  FieldPart _part;
  const Value* _shown = nullptr;
  Vector3 _angles;
  FieldSample _below, _mixed;  // what others wrote, and the last mix with it
};
