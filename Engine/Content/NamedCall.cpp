/*
 * Calls methods that data names as text, and ties such calls to signals of components. A NamedCall
 * keeps just the names and looks up class, component and method anew at each call. Descriptions
 * register events by name and component type; Bind then adds a listener that runs the call.
 */
#include "Engine/Content/NamedCall.h"

#include <map>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Scene/World.h"

NamedCall::NamedCall(const Value& notation)
    : NamedCall(notation.IsMap() ? notation["call"].ToText() : notation.ToText(),
                notation["with"]) {}

// Splits at the last dot: "Popup.OnRate" gives "Popup" and "OnRate". Without a dot the method is
// empty. _class must be declared before _method, whose start is taken from its length.
NamedCall::NamedCall(std::string_view method, Value argument)
    : _class(method.substr(0, method.rfind('.'))),
      _method(method.substr(std::min(method.size(), _class.size() + 1))),
      _argument(std::move(argument)) {}

std::string NamedCall::Problem() const {
  const Class* type = Class::Find(_class);
  if (!type) return "there is no class " + _class;
  // A class derived from an abstract one may bring the method, so its absence shows only at the
  // call.
  if (!type->IsAbstract() && !type->FindMethod(_method))
    return _class + " has no method " + _method + " that data may call";
  return {};
}

void NamedCall::operator()(const SceneObject& from, const Value& given) const {
  const Class* type = Class::Find(_class);
  Component* found = nullptr;
  for (Ref<SceneObject> at = const_cast<SceneObject*>(&from); type && at && !found;
       at = at->Parent()) {
    found = at->FindComponentBelow(*type, true);
  }
  if (type && !found) found = World::FindComponent(*type, true);
  // Asks the component's actual class, which may be derived from the named one.
  const Class::Method* method = found ? found->GetClass().FindMethod(_method) : nullptr;
  if (method)
    (*method)(*found, _argument.IsNone() ? given : _argument);
  else
    ContentFiles::Report(from.Name(), "there is no " + _class + "." + _method + " to call");
}

namespace {

struct Event {
  const std::type_info& type;
  std::function<void(Component&, NamedEvent::Listener)> add;
};

// Several classes may have an event of the same name, hence a multimap.
std::multimap<std::string, Event, std::less<>>& Events() {
  static std::multimap<std::string, Event, std::less<>> events;  // made by the first description
  return events;
}

}  // namespace

void NamedEvent::Register(std::string_view name, const std::type_info& type, Add add) {
  Events().emplace(name, Event{type, std::move(add)});
}

bool NamedEvent::Bind(const SceneObject& object, std::string_view name, const NamedCall& call) {
  auto [first, last] = Events().equal_range(name);
  for (auto event = first; event != last; ++event) {
    const Class* type = Class::Find(event->second.type);
    Component* component = type ? object.FindComponent(*type) : nullptr;
    // The first event whose component the object has is bound, and the search ends there.
    if (!component) continue;
    event->second.add(*component,
                      [from = Ref(&object), call](const Value& given) { call(*from, given); });
    return true;
  }
  return false;
}
