#include "Engine/Scene/SceneObject.h"

#include <algorithm>

#include "Engine/Core/Log.h"
#include "Engine/Scene/Making.h"
#include "Engine/Scene/World.h"
#include "Engine/Time/Timers.h"

namespace {

Vector3 Divided(const Vector3& a, const Vector3& b) {
  auto part = [](float x, float y) { return std::abs(y) > 1e-6f ? x / y : 0; };
  return {part(a.x, b.x), part(a.y, b.y), part(a.z, b.z)};
}

/// Takes the first name off a path.
std::string_view TakeStep(std::string_view& path) {
  std::string_view step = path.substr(0, path.find('/'));
  path.remove_prefix(std::min(path.size(), step.size() + 1));
  return step;
}

SceneObject* FindNamed(const std::vector<SceneObject*>& objects, std::string_view name) {
  auto found = std::ranges::find_if(
      objects, [&](SceneObject* object) { return object->Name() == name && !object->IsMarked(); });
  return found == objects.end() ? nullptr : *found;
}

}  // namespace

Ref<SceneObject> SceneObject::Make(std::string_view name, const Ref<SceneObject>& parent) {
  Making making;
  SceneObject& made = making.NewObject(name, parent.IfAny());
  making.Wake();
  return &made;
}

void SceneObject::SetLayer(int layer, bool withChildren) {
  _layer = layer;
  if (!withChildren) return;
  for (SceneObject* child : _children) child->SetLayer(layer, true);
}

void SceneObject::SetActive(bool on) {
  if (_on == on) return;
  _on = on;
  RefreshActive();
  World::TellTreeChanged(_parent);
}

void SceneObject::RefreshActive() {
  std::vector<SceneObject*> changed;
  CollectActivityChanges(changed);
  for (SceneObject* object : changed) {
    for (std::size_t i = 0; i < object->_components.size(); ++i)  // a hook may add some
      object->_components[i]->RefreshActive();
  }
}

void SceneObject::CollectActivityChanges(std::vector<SceneObject*>& changed) {
  bool active = _on && (!_parent || _parent->_active);
  if (active == _active) return;
  _active = active;
  changed.push_back(this);
  for (SceneObject* child : _children) child->CollectActivityChanges(changed);
}

void SceneObject::Destroy() { World::Mark(*this); }

void SceneObject::Destroy(double afterSeconds) {
  if (afterSeconds <= 0) return Destroy();
  Timers::After(afterSeconds, [self = Ref<SceneObject>(this)] {
    if (self) self->Destroy();
  });
}

void SceneObject::SetParent(const Ref<SceneObject>& newParent, bool keepWorldPlace) {
  SceneObject* parent = newParent.IfAny();
  if (parent == _parent) return;
  if (parent && parent->IsBelow(*this)) return Log::Error(_name + " cannot hang below itself");
  Vector3 position = Position(), scale = Scale();
  Quaternion rotation = Rotation();

  SceneObject* oldParent = _parent;
  MoveTo(parent, GetScene());
  if (keepWorldPlace) {
    _scale = parent ? Divided(scale, parent->Scale()) : scale;
    SetRotation(rotation);
    SetPosition(position);
  }
  MarkPlaceChanged();
  RefreshActive();
  World::TellTreeChanged(oldParent);
  World::TellTreeChanged(parent);
}

std::vector<SceneObject*>& SceneObject::Siblings() {
  return _parent ? _parent->_children : _scene->_roots;
}

void SceneObject::MoveTo(SceneObject* parent, Scene* scene) {
  std::erase(Siblings(), this);
  _parent = parent;
  _scene = parent ? nullptr : scene;
  Siblings().push_back(this);
  ++World::_treeVersion;
}

std::vector<Ref<SceneObject>> SceneObject::Children() const {
  std::vector<Ref<SceneObject>> children;
  children.reserve(_children.size());
  for (SceneObject* child : _children) {
    if (!child->IsMarked()) children.push_back(child);
  }
  return children;
}

int SceneObject::ChildCount() const {
  return static_cast<int>(std::count_if(_children.begin(), _children.end(),
                                        [](auto* child) { return !child->IsMarked(); }));
}

Ref<SceneObject> SceneObject::Child(int index) const {
  for (SceneObject* child : _children) {
    if (!child->IsMarked() && index-- == 0) return child;
  }
  return nullptr;
}

int SceneObject::Index() const {
  int index = 0;
  for (SceneObject* sibling : const_cast<SceneObject*>(this)->Siblings()) {
    if (sibling == this) break;
    if (!sibling->IsMarked()) ++index;
  }
  return index;
}

void SceneObject::SetIndex(int index) {
  auto& siblings = Siblings();
  std::erase(siblings, this);
  auto at = siblings.begin();
  while (at != siblings.end() && index > 0) index -= !(*at++)->IsMarked();
  siblings.insert(at, this);
  ++World::_treeVersion;
  World::TellTreeChanged(_parent);
}

bool SceneObject::IsBelow(const SceneObject& other) const {
  for (const SceneObject* at = this; at; at = at->_parent) {
    if (at == &other) return true;
  }
  return false;
}

Ref<SceneObject> SceneObject::Find(std::string_view path) const {
  auto* at = const_cast<SceneObject*>(this);
  if (path.starts_with('/')) {
    path.remove_prefix(1);
    std::string_view root = TakeStep(path);
    at = nullptr;
    for (Scene* scene : World::Scenes()) {
      if (!at) at = FindNamed(scene->_roots, root);
    }
  }
  while (at && !path.empty()) {
    std::string_view step = TakeStep(path);
    if (step == "..")
      at = at->_parent;
    else if (step != "." && !step.empty())
      at = FindNamed(at->_children, step);
  }
  return at;
}

void SceneObject::Persist() {
  if (_parent)
    return Log::Error(_name + " hangs below " + _parent->_name + " and cannot persist by itself");
  MoveTo(nullptr, &World::PersistentScene());
}

Scene* SceneObject::GetScene() const {
  const SceneObject* top = this;
  while (top->_parent) top = top->_parent;
  return top->_scene;
}

void SceneObject::MarkPlaceChanged() {
  if (_placeChanged) return;  // then all below it are marked too
  _placeChanged = true;
  for (SceneObject* child : _children) child->MarkPlaceChanged();
}

void SceneObject::SetLocalPosition(const Vector3& position) {
  _position = position;
  ++_moves;
  MarkPlaceChanged();
}

void SceneObject::SetLocalRotation(const Quaternion& rotation) {
  _rotation = rotation;
  MarkPlaceChanged();
}

void SceneObject::SetLocalScale(const Vector3& scale) {
  _scale = scale;
  MarkPlaceChanged();
}

Quaternion SceneObject::Rotation() const {
  return _parent ? _parent->Rotation() * _rotation : _rotation;
}
Vector3 SceneObject::Scale() const { return _parent ? _parent->Scale() * _scale : _scale; }

void SceneObject::SetPosition(const Vector3& position) {
  SetLocalPosition(_parent ? _parent->ToLocal(position) : position);
}

void SceneObject::SetRotation(const Quaternion& rotation) {
  SetLocalRotation(_parent ? _parent->Rotation().Inverse() * rotation : rotation);
}

const Affine& SceneObject::World() const {
  Settle();
  if (_placeChanged) {
    Affine local = Affine::Make(_position, _rotation, _scale);
    _world = _parent ? _parent->World() * local : local;
    _placeChanged = false;
    ++_placeVersion;
  }
  return _world;
}

unsigned SceneObject::PlaceVersion() const {
  World();
  return _placeVersion;
}

Component* SceneObject::AddComponent(const Class& type) {
  Making making;
  Component* made = making.NewComponent(*this, type);
  making.Wake();
  return made;
}

Component* SceneObject::FindComponent(const Class& type, bool exactly) const {
  for (Component* component : _components) {
    if (!component->GetLife()->Tests()) continue;
    const Class& own = component->GetClass();
    if (exactly ? &own == &type : own.Is(type)) return component;
  }
  return nullptr;
}

Component* SceneObject::FindComponentBelow(const Class& type, bool hiddenToo) const {
  if (IsMarked() || (!hiddenToo && !_active)) return nullptr;
  if (Component* own = FindComponent(type)) return own;
  for (SceneObject* child : _children) {
    if (Component* found = child->FindComponentBelow(type, hiddenToo)) return found;
  }
  return nullptr;
}

Component* SceneObject::FindComponentAbove(const Class& type) const {
  for (const SceneObject* at = this; at; at = at->_parent) {
    if (Component* found = at->FindComponent(type)) return found;
  }
  return nullptr;
}

std::vector<Component*> SceneObject::FindComponents(const Class& type, Where where,
                                                    bool hiddenToo) const {
  std::vector<Component*> found;
  if (where == Where::Below) {
    Collect(type, hiddenToo, found);
  } else {
    for (Component* component : _components) {
      if (component->GetLife()->Tests() && component->GetClass().Is(type))
        found.push_back(component);
    }
  }
  return found;
}

void SceneObject::Collect(const Class& type, bool hiddenToo, std::vector<Component*>& into) const {
  if (IsMarked() || (!hiddenToo && !_active)) return;
  for (Component* own : FindComponents(type, Where::Here, true)) into.push_back(own);
  for (SceneObject* child : _children) child->Collect(type, hiddenToo, into);
}
