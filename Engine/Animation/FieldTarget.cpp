#include "Engine/Animation/FieldTarget.h"

#include <set>

#include "Engine/Core/Log.h"
#include "Engine/Data/Types.h"
#include "Engine/Interface/Rectangle.h"
#include "Engine/Math/Rotation.h"

namespace {

std::string_view TakeStep(std::string_view& name) {
  std::string_view step = name.substr(0, name.find('.'));
  name.remove_prefix(std::min(name.size(), step.size() + 1));
  return step;
}

const Field* FindField(const Class& type, std::string_view name) {
  if (const Field* field = type.Fields().Find(name)) return field;
  return type.Fields().Find("_" + std::string(name));
}

void ReportOnce(const SceneObject& object, std::string_view name) {
  static std::set<std::string, std::less<>> reported;
  if (reported.emplace(name).second)
    Log::Warning(object.Name() + " has no field " + std::string(name) + " to move");
}

}  // namespace

FieldTarget FieldTarget::Find(const Ref<SceneObject>& object, std::string_view name) {
  FieldTarget target;
  if (!object) return target;
  target._object = object;
  std::string_view rest = name;
  std::string_view first = TakeStep(rest);
  if (first == "position") target._own = Own::Position;
  if (first == "rotation") target._own = Own::Rotation;
  if (first == "scale") target._own = Own::Scale;
  if (first == "active") target._own = Own::Active;
  if (target._own == Own::Active) {
    target._type = &TypeOf<bool>();
  } else if (target._own != Own::None) {
    target._type = &TypeOf<Vector3>();
  } else if (const Class* type = Class::Find(first)) {
    target._component = object->FindComponent(*type);
    if (target._component) target._field = FindField(target._component->GetClass(), TakeStep(rest));
    if (target._field) target._type = target._field->type;
  }
  if (target._type && !rest.empty()) {
    target._channel = target._type->FindChannel(rest);
    if (target._channel < 0) target._type = nullptr;
  }
  if (!target._type) ReportOnce(*object, name);
  return target;
}

std::size_t FieldTarget::Channels() const { return _channel >= 0 ? 1 : _type->Channels(); }

template <class Change>
void FieldTarget::ChangeOwn(Change change) {
  if (_own == Own::Active) {
    bool active = _object->IsOn();
    change(&active);
    return _object->SetActive(active);
  }
  Ref<Rectangle> rectangle = _own == Own::Position ? _object->Get<Rectangle>() : nullptr;
  Vector3 value = rectangle ? Vector3(rectangle->AnchoredPosition(), _object->LocalPosition().z)
                  : _own == Own::Position ? _object->LocalPosition()
                  : _own == Own::Scale    ? _object->LocalScale()
                                          : _object->LocalRotation().Angles();
  change(&value);
  if (rectangle)
    rectangle->SetAnchoredPosition(value.Flat());
  else if (_own == Own::Position)
    _object->SetLocalPosition(value);
  else if (_own == Own::Scale)
    _object->SetLocalScale(value);
  else
    _object->SetLocalRotation(Quaternion::Euler(value));
}

float FieldTarget::Get(std::size_t channel) const {
  if (!*this) return 0;
  std::size_t at = _channel >= 0 ? static_cast<std::size_t>(_channel) : channel;
  float value = 0;
  if (_own != Own::None) {
    const_cast<FieldTarget*>(this)->ChangeOwn(
        [&](const void* own) { value = _type->GetChannel(own, at); });
  } else if (_component) {
    value = _type->GetChannel(_field->In(static_cast<const Counted*>(_component.Get())), at);
  }
  return value;
}

void FieldTarget::Set(float value, std::size_t channel) {
  if (!*this) return;
  std::size_t at = _channel >= 0 ? static_cast<std::size_t>(_channel) : channel;
  if (_own != Own::None) return ChangeOwn([&](void* own) { _type->SetChannel(own, at, value); });
  if (!_component) return;
  _type->SetChannel(_field->In(static_cast<Counted*>(_component.Get())), at, value);
  _component->FieldsChanged();
}

void FieldTarget::Set(const Value& value) {
  if (!*this) return;
  Reading reading;
  if (_own != Own::None) return ChangeOwn([&](void* own) { _type->Read(value, own, reading); });
  if (!_component) return;
  _type->Read(value, _field->In(static_cast<Counted*>(_component.Get())), reading);
  _component->FieldsChanged();
}
