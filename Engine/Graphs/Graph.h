#pragma once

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

/// Ends the action for the visit of the state in which it was handed out; afterwards it does
/// nothing. Callbacks and routines take a copy along.
class Finisher {
 public:
  void operator()() const;
  /// Raises an event that belongs to the same visit, and ends the action.
  void operator()(std::string_view event) const;
  bool IsValid() const;

 private:
  friend class Graph;
  friend class GraphAction;
  Ref<Graph> _graph;
  std::uint64_t _visit = 0;
  int _action = 0;
};

/// One thing that a state of a scripted graph does. Its class is registered and its fields are the
/// parameters that the graph's file gives.
class GraphAction : public Counted {
 public:
  using Super = Counted;
  template <class Visitor>
  void VisitFields(Visitor&) {}
  template <class Visitor>
  void VisitMethods(Visitor&) {}

  /// Called with the visit's finisher; an action that never calls it keeps the state open.
  virtual void OnEnter(const Finisher& finish) = 0;
  virtual void OnTick() {}
  virtual void OnExit() {}

  Ref<Graph> GetGraph() const { return _graph; }
  Ref<SceneObject> Owner() const;

 private:
  friend class Graph;
  Ref<Graph> _graph;
};

/// Runs a scripted graph: states with actions, moved on by events. The notation stands in
/// Engine/README.md.
class Graph : public Component {
  FIELDS(Component, _file, _variables)

 public:
  void Raise(std::string_view event);
  /// To every running graph.
  static void RaiseAll(std::string_view event);

  const std::string& StateName() const;
  float TimeInState() const;
  Signal<const std::string&>& StateChanged() { return _stateChanged; }
  void SetFile(const Asset<GraphData>& file);
  void Restart();

  /// Variables of this graph; an unknown name is a variable that is not set.
  const Value& Get(std::string_view variable) const;
  void Set(std::string_view variable, Value value);
  Ref<SceneObject> GetObject(std::string_view variable) const;
  void SetObject(std::string_view variable, const Ref<SceneObject>& object);
  static const Value& GetGlobal(std::string_view variable);
  static void SetGlobal(std::string_view variable, Value value);
  static void ClearGlobals();

 protected:
  void OnActivated() override;
  void OnDeactivated() override;
  void Tick() override;

 private:
  friend class Finisher;
  struct Running;
  Asset<GraphData> _file;
  ValueMap _variables;
  std::shared_ptr<Running> _running;
  Signal<const std::string&> _stateChanged;
};
