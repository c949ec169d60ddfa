/*
 * Turns a tree of template nodes into live objects in two stages. Planning flattens the tree into
 * two lists, looks up classes and fields, reads values into a sample instance per component, and
 * turns paths into indices. Making creates the objects and components from these lists, then fills
 * the fields, binds events and wakes the result. A Template keeps its plan, so later objects from
 * it skip the first stage. Checking runs the planning alone.
 */
#include <algorithm>
#include <deque>
#include <optional>

#include "Engine/Content/ContentCheck.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/NamedCall.h"
#include "Engine/Content/RectForm.h"
#include "Engine/Content/Template.h"
#include "Engine/Content/TemplateCheck.h"
#include "Engine/Drawing/Layers.h"

namespace {

/// What a path has led to: an object, or one of its components.
struct Target {
  // Both members are indices into the lists of a TemplatePlan. {4, -1} is object 4 itself, {4, 9}
  // is component 9 on it, and {-1, -1} means that nothing was found.
  int object = -1;
  int component = -1;
};

// A path that a field names, and what planning found there. The wanted type is part of the key,
// since one path may stand for an object or for a component on it.
struct Reference {
  std::string path;
  const std::type_info* wanted;
  Target target;
};

struct PlannedComponent {
  const Class* type = nullptr;
  int object = 0;
  ValueMap fields;
  bool enabled = true;
  Owner<Counted> filled;             ///< an instance from which the fields are copied
  std::vector<const Field*> copied;  ///< fields with the same value in each instance
  std::vector<std::pair<const Field*, Value>> read;  ///< fields that refer to objects
  std::vector<Reference> references;
};

struct PlannedObject {
  std::string name, tag, file, path;
  int parent = -1;
  std::vector<int> children;
  int layer = -1;  ///< that of its parent when below 0
  bool active = true;
  bool isElement = false;
  bool isPlaced = false;
  Vector3 position;
  Quaternion rotation;
  Vector3 scale;
  int firstComponent = 0, componentCount = 0;
  std::vector<std::pair<std::string, NamedCall>> events;
};

}  // namespace

/// A template with all names resolved: classes, fields, values and paths. The first object stands
/// for the scene and is never made. The others come after their parents.
class TemplatePlan {
 public:
  /// Plans one object, or its children as the roots of a scene.
  TemplatePlan(const TemplateNode& node, bool asScene) : _isScene(asScene) {
    _objects.emplace_back();
    if (asScene) {
      for (const TemplateNode& root : node.children) Add(root, 0);
    } else {
      Add(node, 0);
    }
    // Fields are read after the whole tree has been added, because a path may lead to an object
    // that comes later.
    for (PlannedComponent& component : _components) Fill(component);
  }

  static const TemplatePlan& Of(const Template& source) {
    if (!source._plan) source._plan = std::make_shared<TemplatePlan>(source.Root(), false);
    return *source._plan;
  }

  /// Returns the first object.
  Ref<SceneObject> Make(SceneObject* parent, Scene* scene) const;

 private:
  friend class PlanReading;
  friend class MakingReading;

  void Add(const TemplateNode& node, int parent);
  void AddComponents(const TemplateNode& node, int object);
  void AddComponent(int object, std::string_view name, const ValueMap& fields);
  void Fill(PlannedComponent& component);

  Target Find(int from, std::string_view path, const std::type_info& wanted) const;
  Target FindBelow(int from, std::string_view path, const Class* type, int butNot) const;
  Target Follow(int from, std::string_view path, const Class* type) const;
  Target Carried(int object, const Class* type) const;

  bool _isScene;
  std::deque<PlannedObject> _objects;
  std::deque<PlannedComponent> _components;
};

namespace {

void Report(const PlannedObject& object, std::string_view problem) {
  ContentFiles::Report(object.path.empty() ? object.file : object.file + ", " + object.path,
                       problem);
}

std::string Nothing(std::string_view path, const std::type_info& wanted) {
  return "nothing at " + std::string(path) + " is a " + ReadableName(wanted.name());
}

}  // namespace

/// Reads a component's fields once, and notes what they refer to.
class PlanReading : public Reading {
 public:
  PlanReading(const TemplatePlan& plan, PlannedComponent& component)
      : _plan(plan), _component(component) {}

  void Begin(std::string_view field, const Value& value) {
    _field = field;
    _value = &value;
    _refers = false;
  }
  bool Refers() const { return _refers; }

  // Nothing has been made yet, so the result is null and the field is marked to be read again in
  // Make. A missing target is reported here unless the path has a leading slash: it may then lie
  // in the scene, which is searched during making.
  Counted* FindObject(std::string_view path, const std::type_info& wanted) override {
    _refers = true;
    Target target = _plan.Find(_component.object, path, wanted);
    _component.references.push_back({std::string(path), &wanted, target});
    if (target.object < 0 && !path.starts_with('/')) Report(Nothing(path, wanted));
    return nullptr;
  }
  void NoteAsset(const std::type_info& reference, const Value& key) override {
    Assets::Check(reference, key, Place());
  }
  void Report(std::string_view problem) override {
    ContentFiles::Report(Place(), problem, *_value);
  }

 private:
  std::string Place() const {
    const PlannedObject& object = _plan._objects[_component.object];
    std::string place = object.file + ", ";
    if (!object.path.empty()) place += object.path + ", ";
    return place + std::string(_component.type->Name()) + "." + std::string(_field);
  }

  const TemplatePlan& _plan;
  PlannedComponent& _component;
  std::string_view _field;
  const Value* _value = nullptr;
  bool _refers = false;
};

/// Resolves references to the objects that are being made.
class MakingReading : public Reading {
 public:
  MakingReading(const TemplatePlan& plan, const std::vector<SceneObject*>& objects,
                const std::vector<Component*>& components)
      : _plan(plan), _objects(objects), _components(components) {}

  void Begin(const PlannedComponent& component) { _component = &component; }

  // Gives the new object or component at the index that planning found for the same path and type.
  // If planning found none, a path with a leading slash is looked for in the scenes, and another
  // one gives null.
  Counted* FindObject(std::string_view path, const std::type_info& wanted) override {
    for (const Reference& reference : _component->references) {
      if (reference.path != path || *reference.wanted != wanted) continue;
      const auto& [object, component] = reference.target;
      if (component >= 0) return _components[component];
      if (object >= 0) return _objects[object];
    }
    return path.starts_with('/') ? FindOutside(path, wanted) : nullptr;
  }
  void Report(std::string_view) override {}  // the plan has reported it

 private:
  /// Finds objects that are in the scenes already.
  Counted* FindOutside(std::string_view path, const std::type_info& wanted) {
    Ref<SceneObject> found = _objects[_component->object]->Find(path);
    if (found && wanted == typeid(SceneObject)) return found.Get();
    const Class* type = Class::Find(wanted);
    Component* component = found && type ? found->FindComponent(*type) : nullptr;
    if (!component) ::Report(_plan._objects[_component->object], Nothing(path, wanted));
    return component;
  }

  const TemplatePlan& _plan;
  const std::vector<SceneObject*>& _objects;
  const std::vector<Component*>& _components;
  const PlannedComponent* _component = nullptr;
};

// Planning.

void TemplatePlan::Add(const TemplateNode& node, int parent) {
  // This is the index that `push_back` will give the object. Children are added after it, so a
  // parent's index is lower than theirs, and Make relies on that.
  int index = static_cast<int>(_objects.size());
  const PlannedObject& above = _objects[parent];
  PlannedObject object{.name = node.name, .tag = node.tag, .file = node.file, .parent = parent};
  // A template's own name is left out, because its extensions have other names.
  if (parent || _isScene)
    object.path = above.path.empty() ? node.name : above.path + "/" + node.name;
  if (!node.layer.empty()) object.layer = Layers::Render(node.layer);
  object.active = node.active;
  object.isElement = above.isElement || node.IsElement();
  object.position = node.position;
  object.rotation = node.rotation;
  object.scale = node.scale;
  object.isPlaced =
      node.position != Vector3() || node.rotation != Quaternion() || node.scale != Vector3(1, 1, 1);
  _objects[parent].children.push_back(index);
  _objects.push_back(std::move(object));
  // Components go in before those of the children, so that an object's components lie side by side
  // and `firstComponent` and `componentCount` can describe them.
  AddComponents(node, index);
  for (const auto& [event, call] : node.events)
    _objects[index].events.emplace_back(event, NamedCall(call));
  for (const TemplateNode& child : node.children) Add(child, index);
}

void TemplatePlan::AddComponents(const TemplateNode& node, int index) {
  PlannedObject& object = _objects[index];
  object.firstComponent = static_cast<int>(_components.size());
  // An element gets its Rectangle first. The fields come from `rect`, and those written under
  // Rectangle itself are laid over them. The loop below skips that name to avoid a second one.
  if (object.isElement) {
    ValueMap fields = RectForm::ToFields(node.rect);
    if (const Value* own = node.components.Find("Rectangle")) {
      for (const auto& [name, value] : own->Entries()) fields[name] = value;
    }
    AddComponent(index, "Rectangle", fields);
  }
  for (const auto& [name, fields] : node.components) {
    if (name == "Rectangle") continue;
    if (!fields.IsList()) AddComponent(index, name, fields.Entries());
    for (const Value& one : fields.Items()) AddComponent(index, name, one.Entries());
  }
  object.componentCount = static_cast<int>(_components.size()) - object.firstComponent;
}

void TemplatePlan::AddComponent(int object, std::string_view name, const ValueMap& fields) {
  const Class* type = Class::Find(name);
  if (!type) return;  // reported when the file was read
  // A trial instance shows whether the class can be made and is a Component. If so, it stays in
  // the plan as the source for copying. If not, nothing is added, so Make can create what the list
  // holds without asking again.
  Owner<Counted> filled(type->New());
  if (!filled || !dynamic_cast<Component*>(filled.Get()))
    return Report(_objects[object], std::string(name) + " is no component that can be made");
  PlannedComponent& component = _components.emplace_back();
  component.type = type;
  component.object = object;
  component.fields = fields;
  component.filled = std::move(filled);
}

void TemplatePlan::Fill(PlannedComponent& component) {
  PlanReading reading(*this, component);
  for (const auto& [name, value] : component.fields) {
    const Field* field = component.type->FindField(name);
    if (!field) {
      if (name == "enabled") component.enabled = value.ToBool(true);
      continue;
    }
    reading.Begin(name, value);
    if (ContentCheck* check = ContentCheck::Running()) check->OnField(*field, value);
    // The value goes into the sample instance, and the read itself shows what kind of field it is:
    // if it called FindObject, the result depends on the objects being made and can't be copied.
    field->type->Read(value, field->In(component.filled.Get()), reading);
    if (reading.Refers())
      component.read.emplace_back(field, value);
    else
      component.copied.push_back(field);
  }
}

// Paths.

/// The object if `type` is null, or else its first component of that class.
Target TemplatePlan::Carried(int index, const Class* type) const {
  const PlannedObject& object = _objects[index];
  if (!type) return {index, -1};
  for (int i = 0; i < object.componentCount; ++i) {
    if (_components[object.firstComponent + i].type->Is(*type))
      return {index, object.firstComponent + i};
  }
  return {};
}

Target TemplatePlan::Follow(int from, std::string_view path, const Class* type) const {
  if (path.empty()) return from ? Carried(from, type) : Target();
  // For "Row/Icon" the step is "Row" and 4 characters are removed, which leaves "Icon". In the
  // next call `min` caps 5 to the 4 that are left, and the path is empty.
  std::string_view step = path.substr(0, path.find('/'));
  path.remove_prefix(std::min(path.size(), step.size() + 1));
  for (int child : _objects[from].children) {
    if (_objects[child].name != step) continue;
    if (Target found = Follow(child, path, type); found.object >= 0) return found;
  }
  return {};
}

/// Level by level, so that the nearest match wins.
Target TemplatePlan::FindBelow(int from, std::string_view path, const Class* type,
                               int butNot) const {
  // `starts` serves as a queue that grows while the loop runs through it, so the loop goes by
  // index. The start itself comes first, which lets an empty path stand for a component on it.
  // `butNot` leaves out a branch that Find has searched already.
  std::vector<int> starts{from};
  for (std::size_t i = 0; i < starts.size(); ++i) {
    if (Target found = Follow(starts[i], path, type); found.object >= 0) return found;
    for (int child : _objects[starts[i]].children) {
      if (child != butNot) starts.push_back(child);
    }
  }
  return {};
}

Target TemplatePlan::Find(int from, std::string_view path, const std::type_info& wanted) const {
  const Class* type = Class::Find(wanted);
  if (!type && wanted != typeid(SceneObject)) return {};
  if (path.starts_with('/')) return Follow(0, path.substr(1), type);
  // Leading dots choose the start. "../Icon" on object 5 with parent 2 moves to 2 and looks for
  // "Icon" from there; "./Icon" stays at 5. If nothing is left after the dots, the object reached
  // is meant itself, without a wider search. Object 0 is no valid answer, since it is never made.
  while (path.starts_with('.')) {
    std::string_view step = path.substr(0, path.find('/'));
    if (step == ".." && from > 0) from = _objects[from].parent;
    path.remove_prefix(std::min(path.size(), step.size() + 1));
    if (path.empty()) return from ? Carried(from, type) : Target();
  }
  // The search widens by one ancestor at a time, so a match below the object beats one beside it.
  // It ends after object 0, whose parent is -1. `before` is the branch just left, which needn't be
  // searched twice.
  for (int at = from, before = -1; at >= 0; before = at, at = _objects[at].parent) {
    if (Target found = FindBelow(at, path, type, before); found.object >= 0) return found;
  }
  return {};
}

// Making.

Ref<SceneObject> TemplatePlan::Make(SceneObject* parent, Scene* scene) const {
  Making making(scene);
  std::vector<SceneObject*> objects(_objects.size());
  std::vector<Component*> components(_components.size());
  for (std::size_t i = 1; i < _objects.size(); ++i) {
    const PlannedObject& planned = _objects[i];
    SceneObject* above = planned.parent ? objects[planned.parent] : parent;
    SceneObject& object = making.NewObject(planned.name, above);
    objects[i] = &object;
    if (!planned.tag.empty()) object.SetTag(planned.tag);
    // The parent's layer is final by now, because parents come earlier in the list. An object
    // without a layer of its own thus takes that of the nearest planned ancestor with one, or else
    // of the given parent, or 0.
    object.SetLayer(planned.layer >= 0 ? planned.layer : above ? above->Layer() : 0);
    if (!planned.active) object.SetActive(false);
    if (planned.isPlaced) {
      object.SetLocalPosition(planned.position);
      object.SetLocalRotation(planned.rotation);
      object.SetLocalScale(planned.scale);
    }
    // Components are created for the whole tree before a field is set, since a field may refer to
    // an object further down the list.
    for (int c = planned.firstComponent; c < planned.firstComponent + planned.componentCount; ++c)
      components[c] = making.NewComponent(object, *_components[c].type);
  }

  MakingReading reading(*this, objects, components);
  for (std::size_t c = 0; c < components.size(); ++c) {
    const PlannedComponent& planned = _components[c];
    // Offsets in field tables are relative to the object's `Counted`.
    Counted* component = components[c];
    for (const Field* field : planned.copied)
      field->type->Copy(field->In(planned.filled.Get()), field->In(component));
    reading.Begin(planned);
    for (const auto& [field, value] : planned.read)
      field->type->Read(value, field->In(component), reading);
    if (!planned.enabled) components[c]->SetEnabled(false);
  }
  for (Component* component : components) component->FieldsChanged();
  for (std::size_t i = 1; i < _objects.size(); ++i) {
    for (const auto& [event, call] : _objects[i].events) {
      if (!NamedEvent::Bind(*objects[i], event, call))
        Report(_objects[i], "nothing on it has an event " + event);
    }
  }
  // The reference is taken before Wake, because hooks may destroy objects and leave the raw
  // pointers here dangling. For a scene without children the list holds object 0 alone, and the
  // result is null.
  Ref<SceneObject> first = objects.size() > 1 ? objects[1] : nullptr;
  making.Wake();
  return first;
}

namespace Templates {

Ref<SceneObject> Make(const Asset<Template>& source, const Ref<SceneObject>& parent) {
  // `held` keeps the template, and with it the plan, alive until Make returns, whatever the hooks
  // do to the loaded assets.
  std::shared_ptr<const Template> held = source.Get();
  return held ? TemplatePlan::Of(*held).Make(parent.IfAny(), nullptr) : nullptr;
}

Ref<SceneObject> Make(std::string_view key, const Ref<SceneObject>& parent) {
  return Make(Asset<Template>(key), parent);
}

Ref<SceneObject> Make(const TemplateNode& node, const Ref<SceneObject>& parent) {
  return TemplatePlan(node, false).Make(parent.IfAny(), nullptr);
}

void MakeRoots(const TemplateNode& node, Scene& scene) {
  TemplatePlan(node, true).Make(nullptr, &scene);
}

void Check(const std::string& key) {
  // Building a plan is the whole check: its constructor reports what it can't resolve, and the
  // plan is dropped unused. A key that is both a scene and a template is checked as a scene.
  if (Assets::Has<SceneFile>(key)) {
    if (auto source = Assets::Get<SceneFile>(key)) TemplatePlan(source->Root(), true);
  } else if (auto source = Assets::Get<Template>(key)) {
    TemplatePlan(source->Root(), false);
  }
}

}  // namespace Templates
