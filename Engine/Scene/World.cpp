#include "Engine/Scene/World.h"

#include <algorithm>
#include <memory>
#include <set>
#include <unordered_map>

#include "Engine/Core/Log.h"
#include "Engine/Scene/HookCall.h"

namespace {

struct Contents {
  std::vector<std::unique_ptr<Scene>> scenes;  // the first one holds what persists
  Scene* active = nullptr;
  std::unordered_map<const Class*, std::vector<Component*>> byClass;
  std::vector<Component*> ticking[3];
  std::vector<Component*> toStart;
  std::vector<SceneObject*> markedObjects;
  std::vector<Component*> markedComponents;
};
Contents world;

}  // namespace

std::vector<Ref<SceneObject>> Scene::Roots() const {
  std::vector<Ref<SceneObject>> roots;
  for (SceneObject* root : _roots) {
    if (!root->IsMarked()) roots.push_back(root);
  }
  return roots;
}

// Making.

SceneObject& Making::NewObject(std::string_view name, SceneObject* parent) {
  auto* object = new SceneObject(name);
  object->Keep();
  object->_parent = parent;
  object->_active = !parent || parent->_active;
  if (parent) {
    parent->_children.push_back(object);
  } else {
    object->_scene = _scene ? _scene : &World::ActiveScene();
    object->_scene->_roots.push_back(object);
  }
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
  component->Keep();
  component->_object = &object;
  object._components.push_back(component);
  World::Register(*component);
  _components.push_back(component);
  return component;
}

void Making::Wake() {
  ++World::_treeVersion;
  for (const Ref<Component>& component : _components) {
    if (!component || component->_created) continue;
    component->_created = true;
    CallHook(*component, "OnCreated", [&] { component->OnCreated(); });
  }
  for (const Ref<Component>& component : _components) {
    if (component) component->RefreshActive();
  }
  for (const Ref<SceneObject>& object : _objects) {
    if (object) World::TellTreeChanged(object->_parent);
  }
}

// Scenes.

Scene& World::AddScene(std::string_view name) {
  if (world.scenes.empty()) world.scenes.push_back(std::make_unique<Scene>("Persistent"));
  world.scenes.push_back(std::make_unique<Scene>(name));
  return *world.scenes.back();
}

Scene& World::PersistentScene() {
  ActiveScene();
  return *world.scenes.front();
}

Scene& World::ActiveScene() {
  if (!world.active) world.active = &AddScene("");
  return *world.active;
}

void World::SetActiveScene(Scene& scene) { world.active = &scene; }

std::vector<Scene*> World::Scenes() {
  std::vector<Scene*> scenes;
  for (const auto& scene : world.scenes) scenes.push_back(scene.get());
  return scenes;
}

Scene* World::FindScene(std::string_view name) {
  for (const auto& scene : world.scenes) {
    if (scene->Name() == name) return scene.get();
  }
  return nullptr;
}

void World::RemoveScene(Scene& scene) {
  for (const Ref<SceneObject>& root : scene.Roots()) root->Destroy();
  RemoveMarked();
  if (world.active == &scene) world.active = nullptr;
  std::erase_if(world.scenes, [&](const auto& held) { return held.get() == &scene; });
  if (!world.active && world.scenes.size() > 1) world.active = world.scenes.back().get();
}

void World::Clear() {
  while (!world.scenes.empty()) RemoveScene(*world.scenes.back());
  world = Contents();
}

// Finding.

namespace {

template <class Matches>
void FindObjects(SceneObject& object, Matches matches, std::vector<Ref<SceneObject>>& into,
                 std::size_t limit) {
  if (!object.IsActive() || object.IsMarked() || into.size() >= limit) return;
  if (matches(object)) into.push_back(&object);
  for (const Ref<SceneObject>& child : object.Children()) FindObjects(*child, matches, into, limit);
}

template <class Matches>
std::vector<Ref<SceneObject>> FindObjects(Matches matches, std::size_t limit = ~std::size_t(0)) {
  std::vector<Ref<SceneObject>> found;
  for (Scene* scene : World::Scenes()) {
    for (const Ref<SceneObject>& root : scene->Roots()) FindObjects(*root, matches, found, limit);
  }
  return found;
}

Ref<SceneObject> FirstOf(const std::vector<Ref<SceneObject>>& found) {
  return found.empty() ? nullptr : found.front();
}

}  // namespace

Ref<SceneObject> World::FindByName(std::string_view name) {
  return FirstOf(FindObjects([&](SceneObject& object) { return object.Name() == name; }, 1));
}

Ref<SceneObject> World::FindByTag(std::string_view tag) {
  return FirstOf(FindObjects([&](SceneObject& object) { return object.Tag() == tag; }, 1));
}

std::vector<Ref<SceneObject>> World::FindAllByTag(std::string_view tag) {
  return FindObjects([&](SceneObject& object) { return object.Tag() == tag; });
}

bool World::IsGoing(const SceneObject& object) {
  if (world.markedObjects.empty()) return false;
  for (const SceneObject* at = &object; at; at = at->_parent) {
    if (at->GetLife()->Now() == Life::State::Marked) return true;
  }
  return false;
}

Component* World::FindComponent(const Class& type, bool hiddenToo) {
  auto found = world.byClass.find(&type);
  if (found == world.byClass.end()) return nullptr;
  for (Component* component : found->second) {
    if (component->GetLife()->Tests() && (hiddenToo || component->Object()->IsActive()) &&
        !IsGoing(*component->Object())) {
      return component;
    }
  }
  return nullptr;
}

std::vector<Component*> World::FindComponents(const Class& type, bool hiddenToo) {
  auto found = world.byClass.find(&type);
  if (found == world.byClass.end()) return {};
  std::vector<Component*> components;
  for (Component* component : found->second) {
    if (component->GetLife()->Tests() && (hiddenToo || component->Object()->IsActive()) &&
        !IsGoing(*component->Object())) {
      components.push_back(component);
    }
  }
  return components;
}

// The frame.

void World::Register(Component& component) {
  const Class& own = component.GetClass();
  for (const Class* type = &own; type; type = type->Base())
    world.byClass[type].push_back(&component);
  for (int hook = 0; hook < 3; ++hook) {
    if (own.Hooks() & 1u << hook) world.ticking[hook].push_back(&component);
  }
}

void World::StartLater(Component& component) { world.toStart.push_back(&component); }

void World::StartNew() {
  while (!world.toStart.empty()) {
    for (Component* component : std::exchange(world.toStart, {})) {
      if (component->_started || !component->IsActive()) continue;
      component->_started = true;
      CallHook(*component, "OnStarted", [&] { component->OnStarted(); });
    }
  }
}

void World::Run(Hook hook) {
  static constexpr const char* names[] = {"FixedTick", "Tick", "LateTick"};
  static constexpr void (Component::* hooks[])() = {&Component::FixedTick, &Component::Tick,
                                                    &Component::LateTick};
  auto index = static_cast<std::size_t>(hook);
  auto& ticking = world.ticking[index];
  for (std::size_t i = 0, count = ticking.size(); i < count;
       ++i) {  // what is made meanwhile waits for its start
    Component& component = *ticking[i];
    if (component._started && component.IsActive())
      CallHook(component, names[index], [&] { (component.*hooks[index])(); });
  }
}

void World::FixedTick() { Run(Hook::FixedTick); }
void World::Tick() { Run(Hook::Tick); }
void World::LateTick() { Run(Hook::LateTick); }

void World::TellRectChanged(Component& component) {
  if (component._created && component.GetLife()->Tests())
    CallHook(component, "OnRectChanged", [&] { component.OnRectChanged(); });
}

void World::AppPause(bool paused) {
  for (Component* component : FindComponents(Class::Of<Component>(), false)) {
    if (component->IsActive())
      CallHook(*component, "OnAppPause", [&] { component->OnAppPause(paused); });
  }
}

void World::AppQuit() {
  for (Component* component : FindComponents(Class::Of<Component>(), false)) {
    if (component->IsActive()) CallHook(*component, "OnAppQuit", [&] { component->OnAppQuit(); });
  }
}

// Removing.

void World::Mark(SceneObject& object) {
  if (object.IsMarked()) return;
  object.SetLife(Life::State::Marked);
  for (Component* component : object._components) component->SetLife(Life::State::Marked);
  world.markedObjects.push_back(&object);
  TellTreeChanged(object._parent);
}

void World::Mark(Component& component) {
  if (component.GetLife()->Now() != Life::State::Alive) return;
  component.SetLife(Life::State::Marked);
  world.markedComponents.push_back(&component);
  TellTreeChanged(component._object->_parent);
}

void World::TellTreeChanged(SceneObject* parent) {
  if (parent && treeChanged) treeChanged(*parent);
}

void World::RemoveMarked() {
  while (!world.markedObjects.empty() || !world.markedComponents.empty()) {
    Remove(std::exchange(world.markedObjects, {}), std::exchange(world.markedComponents, {}));
  }
}

void World::Remove(const std::vector<SceneObject*>& tops, std::vector<Component*> components) {
  for (SceneObject* top : tops) {
    top->_on = false;
    top->RefreshActive();
  }
  for (Component* component : components) component->SetEnabled(false);

  // What hangs there now leaves together: all of it can still be used while the hooks run.
  std::vector<SceneObject*> objects;
  for (SceneObject* top : tops) {
    if (top->GetLife()->Now() != Life::State::Leaving) objects.push_back(top);
    for (std::size_t i = objects.size() - 1; i < objects.size(); ++i) {
      objects[i]->SetLife(Life::State::Leaving);
      for (SceneObject* child : objects[i]->_children) {
        if (child->GetLife()->Now() != Life::State::Leaving) objects.push_back(child);
      }
    }
  }
  for (SceneObject* object : objects) {
    components.insert(components.end(), object->_components.begin(), object->_components.end());
  }
  for (Component* component : components) component->SetLife(Life::State::Leaving);
  for (Component* component : components) {
    component->_routines.StopAll();
    if (component->_created) CallHook(*component, "OnDestroyed", [&] { component->OnDestroyed(); });
  }
  for (SceneObject* object : objects) {  // a hook may have hung new objects there
    for (SceneObject* child : std::vector(object->_children)) {
      if (child->GetLife()->Now() != Life::State::Leaving) Remove({child}, {});
    }
  }

  for (SceneObject* top : tops)
    std::erase(top->_parent ? top->_parent->_children : top->_scene->_roots, top);
  for (Component* component : components) {
    component->SetLife(Life::State::Gone);
    std::erase(component->_object->_components, component);
  }
  Forget(components);
  for (SceneObject* object : objects) object->SetLife(Life::State::Gone);
  for (Component* component : components) component->Release();
  for (SceneObject* object : objects) object->Release();
}

void World::Forget(const std::vector<Component*>& gone) {
  ++_treeVersion;
  auto isGone = [](const Component* component) {
    return component->GetLife()->Now() == Life::State::Gone;
  };
  std::set<std::vector<Component*>*> lists{&world.toStart, &world.ticking[0], &world.ticking[1],
                                           &world.ticking[2]};
  for (Component* component : gone) {
    for (const Class* type = &component->GetClass(); type; type = type->Base())
      lists.insert(&world.byClass[type]);
  }
  for (auto* list : lists) std::erase_if(*list, isGone);
}
