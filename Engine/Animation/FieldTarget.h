#pragma once

#include <string_view>

#include "Engine/Data/Type.h"
#include "Engine/Scene/SceneObject.h"

/// One field of an object that clips and motions write: "position.x", "rotation", "scale", "active"
/// of the object itself, or a component's, as in "CanvasGroup.alpha" and "Image.color.a".
class FieldTarget {
 public:
  /// Does not exist when there is no such field; a log line names it once.
  static FieldTarget Find(const Ref<SceneObject>& object, std::string_view name);

  explicit operator bool() const { return _type && _object; }
  /// 0 for what is no number: it only takes whole values.
  std::size_t Channels() const;
  float Get(std::size_t channel = 0) const;
  void Set(float value, std::size_t channel = 0);
  void Set(const Value& value);

 private:
  enum class Own { None, Position, Rotation, Scale, Active };
  template <class Change>
  void ChangeOwn(Change change);

  Ref<SceneObject> _object;
  Own _own = Own::None;
  Ref<Component> _component;
  const Field* _field = nullptr;
  const Type* _type = nullptr;
  int _channel = -1;  // -1: the whole field
};
