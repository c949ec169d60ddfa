#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Core/Signal.h"
#include "Engine/Data/Value.h"
#include "Engine/Scene/SceneObject.h"

class Graph;
class Type;
struct GraphData;

/// Ends an action. Works only during the visit of the state for which it was given out. Callbacks
/// and routines take a copy of it.
class Finisher {
 public:
  void operator()() const;
  /// Ends the action, then raises `event` in its graph.
  void operator()(std::string_view event) const;
  /// Whether the visit still lasts.
  bool IsValid() const;

 private:
  friend class Graph;
  Ref<Graph> _graph;
  std::uint64_t _visit = 0;
  std::size_t _action = 0;
};

/// Objects as variables hold them: a value that only graphs understand.
struct ObjectValue {
  static Value Of(const Ref<SceneObject>& object);
  template <class T>
  static Value Of(const Ref<T>& component) {
    return component ? Of(component->Object()) : Value();
  }
  template <class T>
  static Value Of(const std::vector<Ref<T>>& objects) {
    Value::List list;
    for (const Ref<T>& object : objects) list.push_back(Of(object));
    return list;
  }
  /// None if the object is gone.
  static Ref<SceneObject> Find(const Value& value);
};

/// One thing that a state of a scripted graph does. Its class is registered; its fields are the
/// parameters that the graph's file gives. Each visit makes a new action, so what it has to
/// remember goes into a variable of the graph.
class GraphAction : public Counted {
 public:
  using Super = Counted;
  template <class Visitor>
  void VisitFields(Visitor&) {}
  template <class Visitor>
  void VisitMethods(Visitor&) {}

  /// An action that never calls `finish` keeps the state from being finished.
  virtual void OnEnter(const Finisher& finish) = 0;
  virtual void OnTick() {}  ///< until it has ended
  virtual void OnExit() {}

  const Ref<Graph>& GetGraph() const { return _graph; }

 protected:
  /// Raises an event in the action's graph, if that is still there. An empty event does nothing.
  void Send(const std::string& event) const;
  /// The object that a parameter names, or else the graph's own.
  Ref<SceneObject> OrOwner(const Ref<SceneObject>& named) const;
  /// Whether the graph's file gives a parameter: `IsGiven(_target)`.
  template <class T>
  bool IsGiven(const T& parameter) const {
    return FindGiven(&parameter);
  }
  /// Changes a parameter, and the variable that stands for it in the graph's file.
  template <class T>
  void Store(T& parameter, const std::type_identity_t<T>& value) {
    parameter = value;
    if constexpr (requires { ObjectValue::Of(value); })
      Write(&parameter, ObjectValue::Of(value));
    else
      Write(&parameter);
  }
  /// Runs a member task on the graph's object. The task continues when the state is left, and ends
  /// when the object is hidden or destroyed.
  template <class T, class... Parameters, class... Args>
  Task<> StartRoutine(Task<> (T::*method)(Parameters...), Args&&... args) {
    return StartRoutine(
        [&] { return (static_cast<T*>(this)->*method)(std::forward<Args>(args)...); });
  }

 private:
  friend class Graph;
  struct Given {
    const void* parameter;
    const Type* type;
    std::string variable;  ///< empty for a plain value
  };

  const Given* FindGiven(const void* parameter) const;
  void Write(const void* parameter);
  void Write(const void* parameter, Value value);
  Task<> StartRoutine(const std::function<Task<>()>& begin);

  Ref<Graph> _graph;
  std::vector<Given> _given;
};

/// Runs a scripted graph on its object: states with actions, changed by events.
/// Engine/Graphs/README.md describes the notation. When all actions of a state have ended, the
/// event "finished" is raised. A graph stops when it is switched off or hidden. Back on, it begins
/// with its first state.
class Graph : public Component {
  FIELDS(Component, _file, _variables)
  METHODS(Raise)

 public:
  /// Raises an event for the present state. It is dropped once that state is left.
  void Raise(std::string event);
  static void RaiseAll(std::string_view event);

  struct Stay {
    std::string state;  ///< empty before the first has ended
    double start = 0;   ///< in seconds since the program began
    float duration = 0;
  };

  const std::string& FileKey() const { return _file.Key(); }
  std::string_view StartState() const;
  std::string_view StateName() const;
  /// The state before the present one. After a stop, the state in which the graph was stopped.
  const Stay& PreviousState() const { return _previous; }
  /// Whether its last state's actions have all ended, and no event leads on from there.
  bool HasFinished() const { return _hasFinished; }
  Signal<std::string_view>& StateChanged() { return _stateChanged; }
  /// Whether all actions of a state have ended; true of a state without actions.
  bool IsComplete(std::string_view state) const;
  /// How many of the states are complete, 0 to 1.
  float Progress() const;
  void SetFile(const Asset<GraphData>& file);
  void Restart();
  /// Stops the graph until `Restart`, or until it is shown again.
  void Stop() { OnDeactivated(); }

  /// None for a variable that is not set.
  const Value& Get(std::string_view variable) const;
  /// A global variable changes for all, unless the graph has one of that name.
  void Set(std::string_view variable, Value value);
  Ref<SceneObject> GetObject(std::string_view variable) const {
    return ObjectValue::Find(Get(variable));
  }
  void SetObject(std::string_view variable, const Ref<SceneObject>& object) {
    Set(variable, ObjectValue::Of(object));
  }
  static ValueMap& Globals();

 protected:
  void OnActivated() override;
  void OnDeactivated() override;
  void Tick() override;

 private:
  friend class Finisher;
  class Running;

  /// Null if the variable is not listed anywhere.
  const Value* Find(std::string_view variable) const;

  Asset<GraphData> _file;
  Value _variables;
  std::shared_ptr<Running> _running;
  Stay _previous;
  bool _hasFinished = false;
  Signal<std::string_view> _stateChanged;
};
