#include "Engine/Scene/Making.h"

#include "Engine/Core/Log.h"
#include "Engine/Scene/HookCall.h"
#include "Engine/Scene/World.h"

SceneObject& Making::NewObject(std::string_view name, SceneObject* parent) {
  auto* object = new SceneObject(name);
  object->_parent = parent;
  object->_active = !parent || parent->_active;
  if (!parent) object->_scene = _scene ? _scene : &World::ActiveScene();
  object->Siblings().push_back(object);
  _objects.push_back(object);
  return *object;
}

Component* Making::NewComponent(SceneObject& object, const Class& type) {
  Counted* made = type.New();
  auto* component = dynamic_cast<Component*>(made);
  if (!component) {
    Log::Error(std::string(type.Name()) + " cannot be added to " + object.Name() +
               ": it is no component that can be made");
    delete made;
    return nullptr;
  }
  component->_class = &type;
  component->_object = &object;
  object._components.push_back(component);
  World::Register(*component);
  _components.push_back(component);
  return component;
}

void Making::Wake() {
  if (!World::Wakes()) return;
  for (Component* component : _components) {
    component->_stage = Component::Stage::Created;
    CallHook(*component, "OnCreated", [&] { component->OnCreated(); });
  }
  for (Component* component : _components) {
    component->_stage = Component::Stage::Awake;
    component->RefreshActive();
  }
  for (SceneObject* object : _objects) World::TellTreeChanged(object->_parent);
}
