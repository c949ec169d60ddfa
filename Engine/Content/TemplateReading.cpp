/*
 * Reads template and scene files into trees of TemplateNode, and registers both kinds as JSON
 * assets. A NodeReader handles one node: it first copies the template that the node extends, then
 * lays the node's own words over that copy, then the short forms, and last the children, for which
 * it creates further readers. Loading and TemplateNode::Change share this path, so code changes a
 * node by the same rules as a file. Problems are reported and reading goes on.
 */
#include <algorithm>
#include <filesystem>

#include "Engine/Content/JsonAsset.h"
#include "Engine/Content/NamedCall.h"
#include "Engine/Content/RectForm.h"
#include "Engine/Content/Template.h"
#include "Engine/Core/Nearest.h"
#include "Engine/Data/Class.h"
#include "Engine/Data/Types.h"

namespace {

/// A word of templates that fills one field of a component. The component is one of the object's,
/// of this class or a derived one. If there is none, it may be one below the object, or else a new
/// one is added.
struct ShortForm {
  std::string_view word, component, field;
  std::string_view inWorld = {};   ///< the component outside the interface, if it is another
  std::string_view replaces = {};  ///< a field that must not stay beside this one
  bool fillsBelow = false;         ///< may fill a component below, such as a button's label
};
// Short forms are applied in this order, not in that of the file. If both `text` and `literal` are
// given, `text` sets `_term` and removes `_literal`, then `literal` does the reverse, so `literal`
// wins.
constexpr ShortForm ShortForms[] = {
    {"text", "Text", "_term", {}, "_literal", true},
    {"literal", "Text", "_literal", {}, "_term", true},
    {"style", "Text", "_styleName", {}, {}, true},
    {"sprite", "Image", "_sprite", "SpriteRenderer"},
    {"color", "Graphic", "_color", "SpriteRenderer"},
    {"material", "Graphic", "materialName", "SpriteRenderer"},
    {"order", "Renderer", "order", "Renderer"},
    {"sortingLayer", "Renderer", "sortingLayer", "Renderer"},
    {"alpha", "CanvasGroup", "_alpha", "RendererGroup"},
    {"animator", "Animator", "_file"},
};

/// Hints at the field that was probably meant.
std::string NearestIn(const FieldTable& fields, std::string_view name) {
  std::vector<std::string_view> names;
  for (const Field& field : fields.All()) names.push_back(field.name);
  return Nearest::Hint(name, names);
}

class NodeReader {
 public:
  NodeReader(TemplateNode& node, std::string file, std::string path, bool isBelowElement)
      : _node(node),
        _file(std::move(file)),
        _path(std::move(path)),
        _isBelowElement(isBelowElement) {}

  void Read(const Value& value) {
    if (!value.IsMap()) return Report(value, "expected an object's members in braces");
    const ValueMap& words = value.Entries();
    // The base must come first, since it replaces the whole node, including `file`, which is
    // therefore set afterwards. The names in `_inherited` are noted before the node's own
    // components join them.
    if (const Value* base = words.Find("extends")) Extend(*base);
    _node.file = _file;
    for (const auto& [name, component] : _node.components) _inherited.push_back(name);

    if (const Value* rect = words.Find("rect")) {
      std::string problem = RectForm::Merge(_node.rect, *rect);
      if (!problem.empty()) Report(*rect, problem);
    } else if (_isBelowElement && _node.rect.IsNone()) {
      // An empty map isn't none, so this marks the node as an element.
      _node.rect = ValueMap();
    }
    for (const auto& [word, given] : words) ReadWord(word, given);
    // Short forms come after the components that they may fill.
    for (const ShortForm& form : ShortForms) {
      if (const Value* given = words.Find(form.word)) ReadShort(form, *given);
    }
    // Children come last, because a Canvas or Rectangle among the words above turns them into
    // elements.
    if (const Value* children = words.Find("children")) ReadChildren(*children);
  }

 private:
  void Report(const Value& culprit, std::string_view problem) {
    ContentFiles::Report(_path.empty() ? _file : _file + ", " + _path, problem, culprit);
  }

  void Extend(const Value& named) {
    const std::string key = named.ToText();
    if (!Assets::Has<Template>(key))
      return Report(named, "there is no template " + key + " to extend");
    auto base = Assets::Get<Template>(key);
    if (!base) return;  // the reason has been logged
    // Assigning the base's root overwrites the node, so the name that the parent or the file gave
    // it is carried over. The shared base is copied and stays as it was.
    std::string name = std::move(_node.name);
    _node = base->Root();
    _node.name = std::move(name);
  }

  bool IsInInterface() const { return _isBelowElement || _node.IsElement(); }

  void ReadShort(const ShortForm& form, const Value& given) {
    std::string_view component = form.component;
    auto has = [&](std::string_view name) { return FindNamed(name, Class::Find(name)); };
    // Take `sprite`. A node with an Image uses that; one with just a SpriteRenderer uses that,
    // even in the interface; one with neither gets a new Image in the interface and a new
    // SpriteRenderer elsewhere.
    if (!form.inWorld.empty() && !has(component) && (has(form.inWorld) || !IsInInterface()))
      component = form.inWorld;
    ValueMap fields{{std::string(form.field), given}};
    if (!form.replaces.empty()) fields[form.replaces] = nullptr;
    // `text` on a node without a Text goes to the nearest one below. If there is none either, the
    // node gets a new Text.
    if (TemplateNode* below = form.fillsBelow && !has(component) ? FindBelow(component) : nullptr)
      NodeReader(*below, _file, _path, true).ReadComponent(component, fields);
    else
      ReadComponent(component, fields);
  }

  /// The nearest object with this component.
  TemplateNode* FindBelow(std::string_view component) {
    std::vector<TemplateNode*> level{&_node};
    for (std::size_t i = 0; i < level.size(); ++i) {
      if (NodeReader(*level[i], "", "", true).FindNamed(component, Class::Find(component)))
        return level[i];
      for (TemplateNode& child : level[i]->children) level.push_back(&child);
    }
    return nullptr;
  }

  // A capital letter marks a component. The words named in the last condition are handled
  // elsewhere and pass in silence; what remains is reported as unknown.
  void ReadWord(const std::string& word, const Value& given) {
    if (word == "name")
      _node.name = given.ToText();
    else if (word == "tag")
      _node.tag = given.ToText();
    else if (word == "layer")
      _node.layer = given.ToText();
    else if (word == "active")
      _node.active = given.ToBool(true);
    else if (word == "position")
      ReadPlace(given, _node.position);
    else if (word == "rotation")
      ReadPlace(given, _node.rotation);
    else if (word == "scale")
      ReadPlace(given, _node.scale);
    else if (word == "on")
      ReadEvents(given);
    else if (!word.empty() && word[0] >= 'A' && word[0] <= 'Z')
      ReadComponent(word, given);
    else if (word != "extends" && word != "rect" && word != "index" && word != "children" &&
             std::ranges::find(ShortForms, word, &ShortForm::word) == std::end(ShortForms))
      Report(given, "there is no " + word);
  }

  template <class T>
  void ReadPlace(const Value& given, T& into) {
    struct Place : Reading {
      Place(NodeReader& reader, const Value& given) : reader(reader), given(given) {}
      void Report(std::string_view problem) override { reader.Report(given, problem); }
      NodeReader& reader;
      const Value& given;
    } reading(*this, given);
    TypeOf<T>().Read(given, &into, reading);
  }

  void ReadEvents(const Value& given) {
    for (const auto& [event, call] : given.Entries()) {
      // None takes away an inherited event. A call with a problem is reported but still stored.
      if (call.IsNone()) {
        _node.events.Remove(event);
        continue;
      }
      if (std::string problem = NamedCall(call).Problem(); !problem.empty())
        Report(call, "on " + event + ": " + problem);
      _node.events[event] = call;
    }
  }

  void ReadChildren(const Value& given) {
    // Children in braces change inherited ones of the same name or are added. Those in a list are
    // added even if the name is taken already.
    for (const auto& [name, child] : given.Entries()) ReadChild(name, child, true);
    for (const Value& child : given.Items()) ReadChild(child["name"].ToText(), child, false);
  }

  void ReadChild(const std::string& name, const Value& value, bool mayBeThere) {
    auto& children = _node.children;
    auto at = mayBeThere ? std::ranges::find(children, name, &TemplateNode::name) : children.end();
    if (value.IsNone()) {
      if (at != children.end()) children.erase(at);
      return;
    }
    // A child that extends a template starts afresh but keeps its place among its siblings.
    // Without the reset, inherited parts would stay if that template is missing.
    if (at == children.end())
      at = children.emplace(at);
    else if (value.Entries().Find("extends"))
      *at = TemplateNode();
    at->name = name;
    NodeReader(*at, _file, _path.empty() ? name : _path + "/" + name, IsInInterface()).Read(value);
    if (const Value* index = value.Entries().Find("index")) {
      // The index is limited to the list: with three children, 9 becomes 2 and -1 becomes 0.
      // Moving C in A, B, C to 0 rotates the range from `to` and gives C, A, B; moving A to 2
      // rotates the other way and gives B, C, A.
      auto to = children.begin() +
                std::clamp<std::ptrdiff_t>(index->ToInt(), 0, std::ssize(children) - 1);
      if (to < at)
        std::rotate(to, at, at + 1);
      else
        std::rotate(at, at + 1, to + 1);
    }
  }

  /// The node's component of this class, or else of a derived one.
  const std::string* FindNamed(std::string_view name, const Class* type) const {
    const std::string* derived = nullptr;
    for (const auto& [own, fields] : _node.components) {
      if (own == name) return &own;
      const Class* ownType = Class::Find(own);
      if (!derived && type && ownType && ownType->Is(*type)) derived = &own;
    }
    return derived;
  }

  /// The inherited component that one of a derived class replaces, taking its place and values.
  const std::string* FindInheritedBase(const Class* type) const {
    // A name noted here may have been removed or renamed since, so it must still be in
    // `components`. The result points into `_inherited`, which Rename leaves alone while it
    // rebuilds the map.
    for (const std::string& own : _inherited) {
      const Class* ownType = Class::Find(own);
      if (type && ownType && type->Is(*ownType) && _node.components.Find(own)) return &own;
    }
    return nullptr;
  }

  void ReadComponent(std::string_view name, const Value& given) {
    const Class* type = Class::Find(name);
    if (!type) Report(given, "there is no class " + std::string(name));
    std::string own(name);
    if (const std::string* named = FindNamed(name, type))
      own = *named;
    else if (given.IsNone())
      return;
    else if (const std::string* base = FindInheritedBase(type))
      Rename(*base, name);
    if (given.IsNone()) {
      _node.components.Remove(own);
      return;
    }

    Value& component = _node.components[own];
    // A list replaces what was inherited under that name; braces change single fields and keep the
    // rest.
    if (given.IsList()) {
      component = Value::List();
      for (const Value& one : given.Items())
        ReadFields(own, one, component.Items().emplace_back().Entries());
    } else {
      ReadFields(own, given, component.Entries());
    }
  }

  /// Replaces the name of a base class by that of a derived one.
  void Rename(const std::string& old, std::string_view name) {
    ValueMap renamed;
    for (auto& [own, fields] : _node.components)
      renamed[own == old ? name : std::string_view(own)] = std::move(fields);
    _node.components = std::move(renamed);
  }

  void ReadFields(const std::string& component, const Value& given, ValueMap& into) {
    const Class* type = Class::Find(component);
    if (!given.IsMap()) return Report(given, component + ": expected its fields in braces");
    for (const auto& [name, value] : given.Entries()) {
      const Field* field = nullptr;
      // An abstract class may lack fields that a derived one has, so names aren't checked against
      // it. `enabled` is accepted for the others, as planning handles it outside the field table.
      if (type && !type->IsAbstract()) {
        field = type->FindField(name);
        if (!field && name != "enabled") {
          Report(value, component + " has no field " + name + NearestIn(type->Fields(), name));
          continue;
        }
      }
      std::string_view own = field ? field->name : std::string_view(name);
      // None removes the entry, so an inherited value gives way to the class's own default.
      if (value.IsNone())
        into.Remove(own);
      else
        into[own] = value;
    }
  }

  TemplateNode& _node;
  std::string _file, _path;
  bool _isBelowElement;
  std::vector<std::string> _inherited;
};

template <class T>
std::shared_ptr<const T> ReadFile(const Value& value, const std::string& place) {
  return std::make_shared<T>(Templates::Read(value, place));
}

const JsonAssetKind<Template> templates("Templates", ReadFile<Template>);
const JsonAssetKind<SceneFile> scenes("Scenes", ReadFile<SceneFile>);

}  // namespace

// Takes the first child of each name and doesn't try namesakes if the path then fails. An empty
// path gives the node itself.
TemplateNode* TemplateNode::Child(std::string_view path) {
  TemplateNode* at = this;
  while (at && !path.empty()) {
    std::string_view step = path.substr(0, path.find('/'));
    path.remove_prefix(std::min(path.size(), step.size() + 1));
    auto child = std::ranges::find(at->children, step, &TemplateNode::name);
    at = child == at->children.end() ? nullptr : &*child;
  }
  return at;
}

bool TemplateNode::IsElement() const {
  return !rect.IsNone() || components.Find("Rectangle") || components.Find("Canvas");
}

void TemplateNode::Change(std::string_view word, const Value& value) {
  Change(ValueMap{{std::string(word), value}});
}

void TemplateNode::Change(const Value& words) {
  // A node doesn't know its parent, so it counts as below no element here. Whether it is in the
  // interface depends on its own `rect`, Rectangle or Canvas.
  NodeReader(*this, std::string(file), name, false).Read(words);
}

TemplateNode Templates::Read(const Value& value, const std::string& file) {
  TemplateNode node;
  node.name = std::filesystem::path(file).stem();
  NodeReader(node, file, "", false).Read(value);
  return node;
}
