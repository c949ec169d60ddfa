#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Core/Signal.h"
#include "Engine/Data/Value.h"
#include "Engine/Scene/SceneObject.h"

class Graph;
struct GraphData;

/// Ends an action for the visit of the state in which it was handed out; afterwards it does
/// nothing. Callbacks and routines take a copy along.
class Finisher {
 public:
  void operator()() const;
  /// Raises an event of the same visit too, after the action has ended.
  void operator()(std::string_view event) const;
  /// Whether the state is still the one that was entered then.
  bool IsValid() const;

 private:
  friend class Graph;
  Ref<Graph> _graph;
  std::uint64_t _visit = 0;
  std::size_t _action = 0;
};

/// One thing that a state of a scripted graph does. Its class is registered; its fields are the
/// parameters that the graph's file gives. Made anew for each visit.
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

 private:
  friend class Graph;
  Ref<Graph> _graph;
};

/// Runs a scripted graph on its object: states with actions, moved on by events; Engine/README.md
/// describes the notation. When all actions of a state have ended, the event "finished" is raised.
/// Switched off or hidden it stops; back on, it begins with its first state.
class Graph : public Component {
  FIELDS(Component, _file, _variables)
  METHODS(Raise)

 public:
  /// Belongs to the state of this moment: void once that is left.
  void Raise(std::string event);
  /// To every running graph.
  static void RaiseAll(std::string_view event);

  std::string_view StateName() const;
  float TimeInState() const;
  Signal<std::string_view>& StateChanged() { return _stateChanged; }
  void SetFile(const Asset<GraphData>& file);
  void Restart();

  /// None for a variable that is not set.
  const Value& Get(std::string_view variable) const;
  void Set(std::string_view variable, Value value) { _variables[variable] = std::move(value); }
  Ref<SceneObject> GetObject(const std::string& variable) const;
  void SetObject(const std::string& variable, const Ref<SceneObject>& object) {
    _objects[variable] = object;
  }
  static ValueMap& Globals();

 protected:
  void OnActivated() override;
  void OnDeactivated() override;
  void Tick() override;

 private:
  friend class Finisher;
  class Running;

  Asset<GraphData> _file;
  Value _variables;
  std::map<std::string, Ref<SceneObject>> _objects;
  std::shared_ptr<Running> _running;
  Signal<std::string_view> _stateChanged;
};
