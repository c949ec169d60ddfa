#include "Engine/Graphs/Graph.h"

#include <algorithm>
#include <map>
#include <set>

#include "Engine/Core/Log.h"
#include "Engine/Core/Reset.h"
#include "Engine/Data/Register.h"
#include "Engine/Graphs/GraphData.h"
#include "Engine/Scene/HookCall.h"
#include "Engine/Scene/World.h"
#include "Engine/Time/Clock.h"

REGISTER(GraphAction)
REGISTER(Graph)

namespace {

constexpr int MostChangesAFrame = 1000;
constexpr std::string_view Finished = "finished";

/// Finds the objects that parameters name, by a path from the graph's own object or by a variable.
class ActionReading : public Reading {
 public:
  ActionReading(const Graph& graph, std::string place) : _graph(graph), _place(std::move(place)) {}

  Counted* FindObject(std::string_view path, const std::type_info& wanted) override {
    Ref<SceneObject> object =
        path.starts_with('$') ? ObjectValue::Find(path) : _graph.Object()->Find(path);
    if (!object) {
      if (!path.starts_with('$')) Report("there is no " + std::string(path));
      return nullptr;
    }
    const Class* type = Class::Find(wanted);
    return type ? static_cast<Counted*>(object->FindComponentBelow(*type, true)) : object.Get();
  }
  void Report(std::string_view problem) override {
    Log::Warning(_place + ": " + std::string(problem));
  }

 private:
  const Graph& _graph;
  std::string _place;
};

/// The variable for which a parameter stands in the file; empty for a plain value.
std::string VariableIn(const Value& given) {
  std::string text = given.IsText() ? given.ToText() : "";
  return text.starts_with('$') ? text.substr(1) : "";
}

}  // namespace

/// One run of a graph, from its first state on.
class Graph::Running : public std::enable_shared_from_this<Running> {
 public:
  Running(Graph& graph, std::shared_ptr<const GraphData> data)
      : _graph(&graph), _data(std::move(data)) {}

  void Start() {
    if (!_data) return;
    if (const GraphData::State* start = _data->Find(_data->start))
      Enter(*start);
    else
      Log::Warning(_data->name + ": there is no first state");
  }

  void Stop() {
    Leave();
    _state = nullptr;
    _events.clear();
  }

  void Raise(std::string event) {
    if (!_state) return;
    _events.push_back({std::move(event), _visit});
    if (!_data->takesEventsInTick) TakeEventsLater();
  }

  void Tick() {
    _changes = 0;
    if (!_state) return;
    if (_data->takesEventsInTick) TakeEvent();
    std::uint64_t visit = _visit;
    for (std::size_t i = 0; visit == _visit && i < _actions.size(); ++i) {
      if (!_actions[i].hasEnded)
        Tell(*_actions[i].action, "OnTick", [](GraphAction& action) { action.OnTick(); });
    }
  }

  void Finish(std::uint64_t visit, std::size_t action) {
    if (visit != _visit || std::exchange(_actions[action].hasEnded, true)) return;
    RaiseIfFinished();
  }

  std::uint64_t Visit() const { return _visit; }
  const GraphData::State* State() const { return _state; }
  const GraphData* Data() const { return _data.get(); }
  bool IsComplete(const GraphData::State& state) const {
    return state.actions.empty() || _complete.contains(&state);
  }

 private:
  struct Event {
    std::string name;
    std::uint64_t visit;
  };
  struct Entered {
    Owner<GraphAction> action;
    bool hasEnded = false;
  };

  void TakeEventsLater() {
    if (std::exchange(_taking, true)) return;
    Scheduler::Release([self = shared_from_this()] {
      self->_taking = false;
      self->TakeEvent();
      if (!self->_events.empty()) self->TakeEventsLater();
    });
  }

  /// Takes the first event that leads to a state.
  void TakeEvent() {
    while (_state && !_events.empty()) {
      Event event = std::move(_events.front());
      _events.erase(_events.begin());
      const GraphData::State* next =
          event.visit == _visit ? _data->FindNext(*_state, event.name) : nullptr;
      if (!next) continue;
      if (++_changes > MostChangesAFrame) {
        Log::Error(_data->name + ": the state changes without end; its events are dropped");
        return _events.clear();
      }
      Leave();
      return Enter(*next);
    }
  }

  bool IsLeaving() const {
    return std::any_of(_events.begin(), _events.end(), [&](const Event& event) {
      return event.visit == _visit && _data->FindNext(*_state, event.name);
    });
  }

  void Enter(const GraphData::State& state) {
    _state = &state;
    _complete.erase(&state);
    _since = Clock::Now();
    _start = Clock::SinceStart();
    _graph->_hasFinished = false;
    std::uint64_t visit = _visit = ++_lastVisit;
    CallHook(*_graph, "StateChanged", [&] { _graph->_stateChanged(state.name); });
    for (std::size_t i = 0; i < state.actions.size() && visit == _visit && !IsLeaving(); ++i) {
      GraphAction* action = Make(state.actions[i]);
      _actions.push_back({Owner<GraphAction>(action), false});
      if (!action) {
        Finish(visit, i);
        continue;
      }
      Finisher finish;
      finish._graph = _graph;
      finish._visit = visit;
      finish._action = i;
      Tell(*action, state.actions[i].type.c_str(), [&](GraphAction& own) { own.OnEnter(finish); });
    }
    if (visit == _visit && state.actions.empty()) RaiseIfFinished();
  }

  /// The action may leave its state, which ends the action. Its memory stays until the call is
  /// over.
  template <class F>
  void Tell(GraphAction& action, const char* hook, F call) {
    Keeper kept(&action);
    CallHook(*_graph, hook, [&] { call(action); });
  }

  GraphAction* Make(const GraphData::Action& description) {
    const Class* type = Class::Find(description.type);
    Counted* made = type ? type->New() : nullptr;
    auto* action = dynamic_cast<GraphAction*>(made);
    if (!action) {
      delete made;
      Log::Warning(_data->name + ", " + _state->name + ": there is no action " + description.type);
      return nullptr;
    }
    action->_graph = _graph;
    ActionReading reading(*_graph, _data->name + ", " + _state->name + ", " + description.type);
    for (const auto& [name, given] : description.fields.Entries()) {
      const Field* field = type->FindField(name);
      if (!field) {
        reading.Report("there is no parameter " + name);
        continue;
      }
      void* parameter = field->In(made);
      action->_given.push_back({parameter, field->type, VariableIn(given)});
      // A variable that is not set leaves the action's default.
      if (Value value = Filled(given, reading); !value.IsNone())
        field->type->Read(value, parameter, reading);
    }
    return action;
  }

  /// Puts the values of variables in place of "$name".
  Value Filled(const Value& given, Reading& reading) {
    if (std::string variable = VariableIn(given); !variable.empty()) {
      const Value* value = _graph->Find(variable);
      if (!value) reading.Report("there is no variable " + variable);
      return value ? *value : Value();
    }
    if (given.IsList()) {
      Value::List filled;
      for (const Value& item : given.Items()) filled.push_back(Filled(item, reading));
      return filled;
    }
    if (!given.IsMap()) return given;
    ValueMap filled;
    for (const auto& [name, value] : given.Entries()) filled[name] = Filled(value, reading);
    return filled;
  }

  void Leave() {
    auto actions = std::exchange(_actions, {});
    if (_state)
      _graph->_previous = {_state->name, _start, static_cast<float>(Clock::Now() - _since)};
    _visit = ++_lastVisit;
    for (const Entered& entered : actions) {
      if (entered.action) CallHook(*_graph, "OnExit", [&] { entered.action->OnExit(); });
    }
  }

  void RaiseIfFinished() {
    if (_actions.size() == _state->actions.size() &&
        std::ranges::all_of(_actions, &Entered::hasEnded)) {
      _complete.insert(_state);
      _graph->_hasFinished = _state->ways.empty();
      Raise(std::string(Finished));
    }
  }

  Graph* _graph;
  std::shared_ptr<const GraphData> _data;
  const GraphData::State* _state = nullptr;
  static inline std::uint64_t _lastVisit = 0;  // of all graphs: a finisher never fits a later run
  std::uint64_t _visit = 0;
  double _since = 0, _start = 0;  // in game time, and since the program's start
  std::vector<Entered> _actions;
  std::vector<Event> _events;
  std::set<const GraphData::State*> _complete;
  bool _taking = false;
  int _changes = 0;
};

// Finisher.

bool Finisher::IsValid() const {
  return _graph && _graph->_running && _graph->_running->Visit() == _visit;
}

void Finisher::operator()() const {
  if (IsValid()) _graph->_running->Finish(_visit, _action);
}

void Finisher::operator()(std::string_view event) const {
  if (!IsValid()) return;
  (*this)();
  _graph->Raise(std::string(event));
}

// ObjectValue.

namespace {

std::map<std::string, Ref<SceneObject>>& NamedObjects() {
  static std::map<std::string, Ref<SceneObject>> objects;
  static const Reset reset([] { objects.clear(); });
  return objects;
}

}  // namespace

Value ObjectValue::Of(const Ref<SceneObject>& object) {
  if (!object) return {};
  std::string name = "$" + std::to_string(object.Hash());
  auto& objects = NamedObjects();
  if (!objects.contains(name)) {
    std::erase_if(objects, [](const auto& entry) { return !entry.second; });
    objects[name] = object;
  }
  return name;
}

Ref<SceneObject> ObjectValue::Find(const Value& value) {
  auto found = NamedObjects().find(value.ToText());
  return found == NamedObjects().end() ? nullptr : found->second;
}

// GraphAction.

void GraphAction::Send(const std::string& event) const {
  if (_graph) _graph->Raise(event);
}

Ref<SceneObject> GraphAction::OrOwner(const Ref<SceneObject>& named) const {
  return named ? named : _graph->Object();
}

const GraphAction::Given* GraphAction::FindGiven(const void* parameter) const {
  auto found = std::ranges::find(_given, parameter, &Given::parameter);
  return found == _given.end() ? nullptr : &*found;
}

void GraphAction::Write(const void* parameter) {
  if (const Given* given = FindGiven(parameter))
    Write(parameter, given->type->Write(parameter, {}));
}

void GraphAction::Write(const void* parameter, Value value) {
  const Given* given = FindGiven(parameter);
  if (given && !given->variable.empty()) _graph->Set(given->variable, std::move(value));
}

Task<> GraphAction::StartRoutine(const std::function<Task<>()>& begin) {
  return _graph->StartRoutine(begin);
}

// Graph.

void Graph::OnActivated() {
  auto running = _running = std::make_shared<Running>(*this, _file.Get());
  running->Start();
}

void Graph::OnDeactivated() {
  if (auto running = std::exchange(_running, nullptr)) running->Stop();
}

void Graph::Restart() {
  if (!IsActive()) return;
  OnDeactivated();
  OnActivated();
}

void Graph::SetFile(const Asset<GraphData>& file) {
  _file = file;
  Restart();
}

void Graph::Tick() {
  if (auto running = _running) running->Tick();
}

void Graph::Raise(std::string event) {
  if (_running && !event.empty()) _running->Raise(std::move(event));
}

void Graph::RaiseAll(std::string_view event) {
  for (const Ref<Graph>& graph : World::FindAll<Graph>()) graph->Raise(std::string(event));
}

std::string_view Graph::StartState() const {
  return _file.Get() ? std::string_view(_file.Get()->start) : "";
}

std::string_view Graph::StateName() const {
  const GraphData::State* state = _running ? _running->State() : nullptr;
  return state ? std::string_view(state->name) : "";
}

bool Graph::IsComplete(std::string_view state) const {
  const GraphData* data = _running ? _running->Data() : nullptr;
  const GraphData::State* found = data ? data->Find(state) : nullptr;
  return found && _running->IsComplete(*found);
}

float Graph::Progress() const {
  const GraphData* data = _running ? _running->Data() : nullptr;
  if (!data || data->states.empty()) return 0;
  auto complete = std::ranges::count_if(
      data->states, [&](const GraphData::State& state) { return _running->IsComplete(state); });
  return static_cast<float>(complete) / static_cast<float>(data->states.size());
}

const Value* Graph::Find(std::string_view variable) const {
  if (const Value* own = _variables.Entries().Find(variable)) return own;
  const auto& data = _file.Get();
  const Value* given = data ? data->variables.Find(variable) : nullptr;
  return given ? given : Globals().Find(variable);
}

const Value& Graph::Get(std::string_view variable) const {
  static const Value none;
  const Value* found = Find(variable);
  return found ? *found : none;
}

void Graph::Set(std::string_view variable, Value value) {
  const Value* found = Find(variable);
  bool isGlobal = found && found == Globals().Find(variable);
  (isGlobal ? Globals() : _variables.Entries())[variable] = std::move(value);
}

ValueMap& Graph::Globals() {
  static ValueMap globals;
  static const Reset reset([] { globals = {}; });
  return globals;
}
