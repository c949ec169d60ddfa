#include "Engine/Scene/World.h"

#include <algorithm>
#include <memory>
#include <set>
#include <unordered_map>

#include "Engine/Core/Log.h"
#include "Engine/Input/Collider.h"
#include "Engine/Scene/HookCall.h"
#include "Engine/Scene/HookLists.h"

namespace {

struct Contents {
  std::vector<std::unique_ptr<Scene>> scenes;  // the first one holds what persists
  Scene* active = nullptr;
  std::unordered_map<const Class*, std::vector<Component*>> byClass;
  std::vector<Component*> toStart;
  std::vector<SceneObject*> markedObjects;
  std::vector<Component*> markedComponents;
  bool wakes = true;  // whether the hooks of new objects are called
};
Contents world;

/// Grows in order of creation.
std::uint32_t NumberOf(const Component* component) { return component->GetLife()->Number(); }

}  // namespace

std::vector<Ref<SceneObject>> Scene::Roots() const {
  std::vector<Ref<SceneObject>> roots;
  for (SceneObject* root : _roots) {
    if (!root->IsMarked()) roots.push_back(root);
  }
  return roots;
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
  for (std::size_t i = 1; i < world.scenes.size(); ++i) {  // the first holds what persists
    if (world.scenes[i]->Name() == name) return world.scenes[i].get();
  }
  return nullptr;
}

void World::RemoveScene(Scene& scene) {
  // Objects may make new ones when they are removed. If that does not end, the new ones no longer
  // get their hooks.
  for (int round = 0; !scene._roots.empty(); ++round) {
    if (round == 10) Log::Error("Objects of " + scene._name + " are made again whenever they go");
    world.wakes = round < 10;
    for (SceneObject* root : scene._roots) Mark(*root);
    RemoveMarked();
  }
  world.wakes = true;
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

/// Visits active objects in the order of the tree until `isWanted` returns true.
template <class IsWanted>
SceneObject* FindActive(const std::vector<SceneObject*>& objects, const IsWanted& isWanted) {
  for (SceneObject* object : objects) {
    if (!object->IsActive() || object->IsMarked()) continue;
    if (isWanted(*object)) return object;
    if (SceneObject* below = FindActive(object->AllChildren(), isWanted)) return below;
  }
  return nullptr;
}

template <class IsWanted>
Ref<SceneObject> FindActive(const IsWanted& isWanted) {
  for (const auto& scene : world.scenes) {
    if (SceneObject* found = FindActive(scene->AllRoots(), isWanted)) return found;
  }
  return nullptr;
}

/// Calls `take` with the live components of a class until it returns false.
template <class Take>
void ForEachLive(const Class& type, bool hiddenToo, Take take) {
  auto found = world.byClass.find(&type);
  if (found == world.byClass.end()) return;
  for (Component* component : found->second) {
    const SceneObject& object = *component->Object();
    if (!component->GetLife()->Tests() || !(hiddenToo || object.IsActive())) continue;
    if (!World::IsGoing(object) && !take(component)) return;
  }
}

}  // namespace

Ref<SceneObject> World::FindByName(std::string_view name) {
  return FindActive([&](const SceneObject& object) { return object.Name() == name; });
}

Ref<SceneObject> World::FindByTag(std::string_view tag) {
  return FindActive([&](const SceneObject& object) { return object.Tag() == tag; });
}

std::vector<Ref<SceneObject>> World::FindAllByTag(std::string_view tag) {
  std::vector<Ref<SceneObject>> found;
  FindActive([&](SceneObject& object) {
    if (object.Tag() == tag) found.push_back(&object);
    return false;
  });
  return found;
}

bool World::IsGoing(const SceneObject& object) {
  if (world.markedObjects.empty()) return false;
  for (const SceneObject* at = &object; at; at = at->_parent) {
    if (at->IsMarked()) return true;
  }
  return false;
}

Component* World::FindComponent(const Class& type, bool hiddenToo) {
  Component* first = nullptr;
  ForEachLive(type, hiddenToo, [&](Component* component) {
    first = component;
    return false;
  });
  return first;
}

std::vector<Component*> World::FindComponents(const Class& type, bool hiddenToo) {
  std::vector<Component*> components;
  ForEachLive(type, hiddenToo, [&](Component* component) {
    components.push_back(component);
    return true;
  });
  return components;
}

// The frame.

void World::Register(Component& component) {
  const Class& own = component.GetClass();
  for (const Class* type = &own; type; type = type->Base())
    world.byClass[type].push_back(&component);
  HookLists::Add(component);
  ++_treeVersion;
}

void World::StartLater(Component& component) { world.toStart.push_back(&component); }

void World::StartNew() {
  while (!world.toStart.empty()) {
    auto components = std::exchange(world.toStart, {});
    std::ranges::sort(components, {}, NumberOf);
    for (Component* component : components) {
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
  auto index = static_cast<int>(hook);
  HookLists::ForEachActive(index, [index](Component& component) {
    // Components made meanwhile first wait for `OnStarted`.
    if (component._started) CallHook(component, names[index], [&] { (component.*hooks[index])(); });
  });
}

void World::FixedTick() { Run(Hook::FixedTick); }
void World::Tick() { Run(Hook::Tick); }
void World::LateTick() { Run(Hook::LateTick); }

void World::TellRectChanged(Component& component) {
  if (component._stage == Component::Stage::Awake)
    CallHook(component, "OnRectChanged", [&] { component.OnRectChanged(); });
}

void World::TellTouching(const Ref<Collider>& own, const Ref<Collider>& other) {
  if (!own || !other) return;
  for (const Ref<Component>& component : own->Object()->GetAll<Component>()) {
    if (component && component->IsActive())
      CallHook(*component, "OnTouching", [&] { component->OnTouching(other); });
  }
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

bool World::Wakes() { return world.wakes; }

void World::Mark(SceneObject& object) {
  if (object.GetLife()->Now() != Life::State::Alive) return;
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

/// Objects and components that are removed together. All of them can still be used while the hooks
/// run.
struct World::Leaving {
  std::vector<SceneObject*> objects;
  std::vector<Component*> components;

  void Add(Component& component) {
    if (Has(component)) return;
    component.SetLife(Life::State::Leaving);
    components.push_back(&component);
  }
  /// Adds the object and all below it, except what was added before.
  void Add(SceneObject& object) {
    if (!Has(object)) {
      object.SetLife(Life::State::Leaving);
      objects.push_back(&object);
    }
    for (Component* component : object._components) Add(*component);
    for (SceneObject* child : object._children) Add(*child);
  }
  static bool Has(const Counted& object) { return object.GetLife()->Now() == Life::State::Leaving; }
};

void World::Remove(const std::vector<SceneObject*>& tops,
                   const std::vector<Component*>& components) {
  for (SceneObject* top : tops) top->SetActive(false);
  for (Component* component : components) component->SetEnabled(false);

  Leaving leaving;
  for (Component* component : components) leaving.Add(*component);
  for (SceneObject* top : tops) leaving.Add(*top);
  for (std::size_t ended = 0; ended < leaving.components.size();) {
    while (ended < leaving.components.size()) End(*leaving.components[ended++]);
    for (SceneObject* top : tops) leaving.Add(*top);  // what the hooks have added
  }

  for (SceneObject* object : leaving.objects) {
    if (!object->_parent || !leaving.Has(*object->_parent)) std::erase(object->Siblings(), object);
  }
  for (Component* component : leaving.components) {
    SceneObject& object = *component->_object;
    if (!leaving.Has(object)) std::erase(object._components, component);
  }
  Forget(leaving);
}

void World::End(Component& component) {
  bool wasCreated = component._stage != Component::Stage::Built;
  component._stage = Component::Stage::Leaving;
  component._routines.StopAll();
  if (wasCreated) CallHook(component, "OnDestroyed", [&] { component.OnDestroyed(); });
}

void World::Forget(const Leaving& leaving) {
  for (Component* component : leaving.components) component->SetLife(Life::State::Gone);
  for (SceneObject* object : leaving.objects) object->SetLife(Life::State::Gone);
  auto isGone = [](const Counted* object) { return object->GetLife()->Now() == Life::State::Gone; };
  std::erase_if(world.markedObjects, isGone);
  std::erase_if(world.markedComponents, isGone);
  std::erase_if(world.toStart, isGone);

  // The lists by class are in order of creation, so the search begins at the oldest removed one.
  std::set<std::vector<Component*>*> lists;
  std::uint32_t oldest = ~0u;
  for (Component* component : leaving.components) {
    HookLists::Remove(*component);
    oldest = std::min(oldest, NumberOf(component));
    for (const Class* type = &component->GetClass(); type; type = type->Base())
      lists.insert(&world.byClass[type]);
  }
  for (auto* list : lists) {
    auto first = std::ranges::lower_bound(*list, oldest, {}, NumberOf);
    list->erase(std::remove_if(first, list->end(), isGone), list->end());
  }
  ++_treeVersion;

  for (Component* component : leaving.components) component->Release();
  for (SceneObject* object : leaving.objects) object->Release();
}
