#include "Scripts/UI/Framework/OnItsSide.h"

#include "Engine/Animation/FieldTarget.h"
#include "Engine/Content/RectForm.h"
#include "Engine/Data/Register.h"
#include "Scripts/UI/Framework/GameCanvas.h"

REGISTER(OnItsSide)

namespace {

/// Returns a value that `FieldTarget::Set` takes.
Value ReadField(const SceneObject& object, std::string_view name) {
  if (name == "active") return object.IsOn();
  if (name == "scale") return Value::MakeList({object.LocalScale().x, object.LocalScale().y});
  std::size_t dot = name.find('.');
  const Class* type = Class::Find(name.substr(0, dot));
  Component* component = type ? object.FindComponent(*type) : nullptr;
  const Field* field = component && dot < name.size()
                           ? component->GetClass().FindField(name.substr(dot + 1))
                           : nullptr;
  return field ? field->type->Write(field->In(static_cast<Counted*>(component)), {}) : Value();
}

}  // namespace

void OnItsSide::OnCreated() {
  if (_fields.IsMap()) _others = _fields.Entries();
  if (_rect.IsMap())
    for (const auto& [field, value] : RectForm::ToFields(_rect))
      _others["Rectangle." + field] = value;
  Events::AddListener(this, &OnItsSide::OnOrientationChanged);
  Turn();
}

bool OnItsSide::IsItsTime() const {
  return GameCanvas::Exists() && GameCanvas::Instance()->IsLandscape();
}

void OnItsSide::Turn() {
  bool isItsTime = IsItsTime();
  if (std::exchange(_holds, isItsTime) == isItsTime) return;
  for (auto& [field, value] : _others) {
    FieldTarget target = FieldTarget::Find(Object(), field);
    Value now = ReadField(*Object(), field);
    target.Set({.whole = &value});
    value = std::move(now);
  }
}
