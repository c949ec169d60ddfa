/*
 * Resolves a dotted name to a value of an object, a component or its material, and writes samples
 * into it. Find settles once who owns the value and which of its numbers are meant. Set then goes
 * through Access, which hands the value's address to a function: either the field itself or a copy
 * that is written back with a setter. Mixing remembers its last result, so that repeated writes do
 * not build on each other.
 */
#include "Engine/Animation/FieldTarget.h"

#include <cmath>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Data/Types.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Math/Rotation.h"

namespace {

// Cuts off the name up to the next dot and the dot with it: "Image.color.a" gives "Image" and
// leaves "color.a". The last step has no dot, so the minimum keeps the cut within the text.
std::string_view TakeStep(std::string_view& name) {
  std::string_view step = name.substr(0, name.find('.'));
  name.remove_prefix(std::min(name.size(), step.size() + 1));
  return step;
}

/// The material that only this component shows; null when it has none.
Material* OwnMaterialOf(Component& component) {
  if (auto* sprite = dynamic_cast<SpriteRenderer*>(&component)) return &sprite->OwnMaterial();
  if (auto* graphic = dynamic_cast<Graphic*>(&component)) return &graphic->OwnMaterial();
  return nullptr;
}

}  // namespace

// FieldPart.

FieldPart::FieldPart(const Type& type, std::string_view number)
    : _type(&type), _count(type.Channels()) {
  // Without a number the part is the whole value, with all its channels. An unknown number clears
  // the type, which makes the part test false.
  if (number.empty()) return;
  int channel = type.FindChannel(number);
  if (channel < 0)
    _type = nullptr;
  else
    _first = static_cast<std::size_t>(channel), _count = 1;
}

void FieldPart::Read(const void* value, FieldSample& into) const {
  into.count = std::min(_count, into.numbers.size());
  for (std::size_t i = 0; i < into.count; ++i)
    into.numbers[i] = _type->GetChannel(value, _first + i);
}

void FieldPart::Write(const FieldSample& sample, void* value) const {
  // A whole value replaces everything, even if the part is a single number.
  if (sample.whole) {
    Reading reading;
    return _type->Read(*sample.whole, value, reading);
  }
  if (!sample.count) return;
  // A single number is for all: "scale": [[0, 1]].
  for (std::size_t i = 0; i < _count; ++i)
    _type->SetChannel(value, _first + i, sample.numbers[std::min(i, sample.count - 1)]);
}

// FieldTarget.

FieldTarget FieldTarget::Find(const Ref<SceneObject>& object, std::string_view name) {
  FieldTarget target;
  // Not reported here: ClipPlayer has already logged the path that led nowhere.
  if (!object) return target;
  target._object = object;
  std::string_view rest = name;
  std::string_view first = TakeStep(rest);
  // The object's own names are tried first, so a component class with one of these names is not
  // reached.
  if (first == "position") target._own = Own::Position;
  if (first == "rotation") {
    target._own = Own::Rotation;
    target._isTurn = rest.empty();
  }
  if (first == "scale") target._own = Own::Scale;
  if (first == "active") target._own = Own::Active;
  if (target._own == Own::Active) {
    target._part = FieldPart(TypeOf<bool>(), rest);
  } else if (target._own != Own::None) {
    target._part = FieldPart(TypeOf<Vector3>(), rest);
  } else if (const Class* type = Class::Find(first)) {
    target._component = object->FindComponent(*type);
    std::string_view field = TakeStep(rest);
    // If the component has no material of its own, "material" is looked up as an ordinary field of
    // its class.
    target._ofMaterial =
        field == "material" && target._component && OwnMaterialOf(*target._component);
    if (target._ofMaterial)
      target._field = FieldsOf<Material>().Find(TakeStep(rest));
    else if (target._component)
      target._field = target._component->GetClass().FindField(field);
    if (target._field) target._part = FieldPart(*target._field->type, rest);
  }
  // A part that was not set tests false, so a failure in any step above ends here with one report.
  if (!target._part)
    ContentFiles::Report(object->Name(), "there is no field " + std::string(name) + " to move");
  return target;
}

/// Several angles mean the same rotation. Returns those that were written last, if they still hold.
Vector3 FieldTarget::Angles() const {
  // Keeps angles that a rotation cannot tell apart: 730 about z is read back as 730, not as 10.
  // Mixing and writing a single angle start from this value.
  const Quaternion& rotation = _object->LocalRotation();
  return rotation == Quaternion::Euler(_angles) ? _angles : rotation.Angles();
}

template <class Change>
void FieldTarget::AccessPlace(Change change) {
  SceneObject& object = *_object;
  Ref<Rectangle> rectangle = _own == Own::Position ? object.Get<Rectangle>() : nullptr;
  Vector3 value = rectangle ? Vector3(rectangle->AnchoredPosition(), object.LocalPosition().z)
                  : _own == Own::Position ? object.LocalPosition()
                  : _own == Own::Scale    ? object.LocalScale()
                                          : Angles();
  // Works on a copy of all three numbers, so those that the part leaves out go back unchanged. For
  // a rotation, the angles written are also kept for Angles().
  change(&value);
  if (rectangle)
    rectangle->SetAnchoredPosition(value.Flat());
  else if (_own == Own::Position)
    object.SetLocalPosition(value);
  else if (_own == Own::Scale)
    object.SetLocalScale(value);
  else
    object.SetLocalRotation(Quaternion::Euler(_angles = value));
}

template <class Change>
void FieldTarget::Access(Change change) {
  if (_own == Own::Active) {
    bool active = _object->IsOn();
    change(&active);
    _object->SetActive(active);
  } else if (_own != Own::None) {
    AccessPlace(change);
  } else if (_component && _ofMaterial) {
    change(_field->In(OwnMaterialOf(*_component)));
  } else if (_component) {
    change(_field->In(static_cast<Counted*>(_component.Get())));
    // The field was written in memory without a setter, so the component has to be told.
    _component->FieldsChanged();
  }
}

void FieldTarget::Set(FieldSample sample, float weight) {
  if (!*this || weight <= 0) return;
  // A whole value is written only when its step begins. The address tells steps apart, and the
  // exchange notes the new one in the same go.
  if (sample.whole && std::exchange(_shown, sample.whole) == sample.whole) return;
  // One number would otherwise be written to all three angles: 90 becomes 0, 0, 90.
  if (_isTurn && sample.count == 1) sample = {.numbers = {0, 0, sample.numbers[0]}, .count = 3};
  Access([&](void* value) {
    if (weight < 1 && !sample.whole) MixIn(sample, weight, value);
    _part.Write(sample, value);
  });
}

// With 10 in the field, a sample of 20 and weight 0.5, the first mix writes 15. The next one finds
// its own 15, still starts from 10 and gives 15 again, not 17.5. If something else writes 0 in
// between, the result is 10.
void FieldTarget::MixIn(FieldSample& sample, float weight, const void* value) {
  FieldSample now;
  _part.Read(value, now);
  for (std::size_t i = 0; i < now.count; ++i) {
    // If nobody else has written since, the value from before the last mix still counts.
    bool isOwn = _mixed.count && std::abs(now.numbers[i] - _mixed.numbers[i]) < 1e-3f;
    if (!isOwn) _below.numbers[i] = now.numbers[i];
    float wanted = sample.numbers[std::min(i, sample.count - 1)];
    _mixed.numbers[i] = Lerp(_below.numbers[i], wanted, weight);
  }
  _mixed.count = now.count;
  sample = _mixed;
}
