#include "Engine/Animation/Animator.h"

#include <algorithm>
#include <cmath>

#include "Engine/Animation/AnimatorData.h"
#include "Engine/Core/Log.h"
#include "Engine/Data/Register.h"
#include "Engine/Scene/HookCall.h"
#include "Engine/Scene/World.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"

REGISTER(StateBehaviour)
REGISTER(Animator)

using State = AnimatorData::State;

/// The state of one animator since it was last shown.
class Animator::Running {
 public:
  Running(Animator& animator, std::shared_ptr<const AnimatorData> data)
      : _animator(animator), _data(std::move(data)) {
    if (!_data) return;
    for (const auto& layer : _data->layers) {
      _layers.push_back({.data = &layer, .weight = layer.weight});
      GoTo(_layers.back(), layer.Find(layer.start), 0);
    }
    ResetParameters();
  }

  void ResetParameters() {
    if (!_data) return;
    for (const auto& [name, parameter] : _data->parameters) _values[name] = parameter.value;
  }
  float* Find(std::string_view parameter) {
    auto found = _values.find(parameter);
    return found == _values.end() ? nullptr : &found->second;
  }

  struct Layer {
    const AnimatorData::Layer* data = nullptr;
    const State* state = nullptr;
    std::vector<const State*> left;  // states whose behaviours are still to be told
    std::unique_ptr<ClipPlayer> player;
    double time = 0;  // a double, to stay exact after hours
    float length = 0;
    float weight = 1;
    bool entered = false;
    int visit = 0;
  };
  Layer* At(int index) {
    return index >= 0 && index < static_cast<int>(_layers.size())
               ? &_layers[static_cast<std::size_t>(index)]
               : nullptr;
  }

  void GoTo(Layer& layer, const State* state, float progress) {
    if (layer.entered) layer.left.push_back(layer.state);
    layer.state = state;
    layer.entered = false;
    ++layer.visit;
    layer.player = nullptr;
    layer.length = 0;
    if (!state) return;
    if (auto clip = ClipOf(*state))
      layer.player = std::make_unique<ClipPlayer>(clip, _animator.Object());
    layer.length = LengthOf(*state);
    layer.time = progress * layer.length;
  }

  float LengthOf(const State& state) {
    if (state.length >= 0) return state.length;
    auto clip = ClipOf(state);
    return clip ? clip->length : 0;
  }

  /// Grows beyond 1 while a state loops.
  static float Progress(const Layer& layer) {
    return layer.length > 0 ? static_cast<float>(layer.time / layer.length) : 1;
  }

  void Update(float elapsed) {
    for (Layer& layer : _layers) {
      if (IsCurrent()) UpdateLayer(layer, elapsed);
    }
  }
  void Pose() {
    for (Layer& layer : _layers) Pose(layer);
  }

 private:
  std::shared_ptr<const Clip> ClipOf(const State& state) {
    if (state.clips.empty()) return nullptr;
    const float* pick = Find(state.pick);
    auto index = static_cast<std::size_t>(pick ? std::max(0.0f, *pick) : 0);
    return state.clips[std::min(index, state.clips.size() - 1)].Get();
  }

  /// A behaviour may hide or restart the animator: then this run is over.
  bool IsCurrent() const { return _animator._running.get() == this; }

  static bool Loops(const Layer& layer) {
    return layer.state->loop || (layer.player && layer.player->GetClip().loop);
  }

  void Pose(Layer& layer) {
    if (!layer.player) return;
    double length = layer.player->GetClip().length;
    double time =
        Loops(layer) && length > 0 ? std::fmod(layer.time, length) : std::min(layer.time, length);
    layer.player->Pose(static_cast<float>(time), layer.weight);
  }

  void UpdateLayer(Layer& layer, float elapsed) {
    if (!layer.state) return;
    if (!layer.entered) return Enter(layer);
    if (const AnimatorData::Way* way = FindWay(layer)) {
      UseUpTriggers(*way);
      GoTo(layer, layer.data->Find(way->to), 0);
      return Enter(layer);
    }
    double before = layer.time;
    layer.time += elapsed * layer.state->speed;
    bool over = !Loops(layer) && layer.time >= layer.length;
    if (over) layer.time = layer.length;
    int visit = layer.visit;
    if (layer.time != before) Pose(layer);  // a state that is over no longer writes
    MakeCalls(layer, before);
    if (!IsCurrent() || visit != layer.visit) return;
    float progress = over ? 1 : Progress(layer);
    Tell(*layer.state, "OnStateUpdate",
         [&](StateBehaviour& b) { b.OnStateUpdate(_animator, progress); });
    if (over && IsCurrent() && visit == layer.visit && !layer.state->next.empty()) {
      GoTo(layer, layer.data->Find(layer.state->next), 0);
      Enter(layer);
    }
  }

  void MakeCalls(const Layer& layer, double from) {
    if (layer.player)
      layer.player->GetClip().MakeCalls(*_animator.Object(), from, layer.time, Loops(layer));
  }

  void Enter(Layer& layer) {
    for (const State* left : std::exchange(layer.left, {})) {
      Tell(*left, "OnStateExit", [&](StateBehaviour& b) { b.OnStateExit(_animator); });
    }
    if (!layer.state || layer.entered || !IsCurrent()) return;
    layer.entered = true;
    Pose(layer);
    MakeCalls(layer, layer.time > 0 ? layer.time : -1);
    int visit = layer.visit;
    Tell(*layer.state, "OnStateEnter", [&](StateBehaviour& b) { b.OnStateEnter(_animator); });
    // If a behaviour plays another state, that is seen in this frame.
    if (IsCurrent() && visit != layer.visit) Pose(layer);
  }

  const AnimatorData::Way* FindWay(const Layer& layer) {
    float progress = Progress(layer);
    auto open = [&](const AnimatorData::Way& way) {
      return progress >= way.after && (way.again || way.to != layer.state->name) &&
             std::all_of(way.conditions.begin(), way.conditions.end(),
                         [&](const auto& condition) { return Holds(condition); });
    };
    for (const auto* ways : {&layer.data->fromAnywhere, &layer.state->ways}) {
      auto found = std::find_if(ways->begin(), ways->end(), open);
      if (found != ways->end()) return &*found;
    }
    return nullptr;
  }

  bool Holds(const AnimatorData::Way::Condition& condition) {
    using Test = AnimatorData::Way::Condition::Test;
    const float* value = Find(condition.parameter);
    if (!value) return false;
    switch (condition.test) {
      case Test::Set:
        return *value != 0;
      case Test::Is:
        return *value == condition.value;
      case Test::Above:
        return *value > condition.value;
      case Test::Below:
        return *value < condition.value;
    }
    return false;
  }

  void UseUpTriggers(const AnimatorData::Way& way) {
    for (const auto& condition : way.conditions) {
      auto parameter = _data->parameters.find(condition.parameter);
      if (parameter != _data->parameters.end() &&
          parameter->second.kind == AnimatorData::Kind::Trigger) {
        _values[condition.parameter] = 0;
      }
    }
  }

  template <class F>
  void Tell(const State& state, const char* hook, F call) {
    for (const auto& behaviour : BehavioursOf(state))
      CallHook(_animator, hook, [&] { call(*behaviour); });
  }

  const std::vector<Owner<StateBehaviour>>& BehavioursOf(const State& state) {
    auto [found, isNew] = _behaviours.try_emplace(&state);
    if (!isNew) return found->second;
    for (const auto& [name, fields] : state.behaviours) {
      const Class* type = Class::Find(name);
      Counted* made = type ? type->New() : nullptr;
      if (auto* behaviour = dynamic_cast<StateBehaviour*>(made)) {
        Reading reading;
        type->Fill(*behaviour, fields, reading);
        found->second.emplace_back(behaviour);
      } else {
        delete made;
        Log::Warning(_data->name + ": " + name + " is no state behaviour");
      }
    }
    return found->second;
  }

  Animator& _animator;
  std::shared_ptr<const AnimatorData> _data;
  std::vector<Layer> _layers;
  std::map<std::string, float, std::less<>> _values;
  std::map<const State*, std::vector<Owner<StateBehaviour>>> _behaviours;
};

namespace {

std::vector<Ref<Animator>> activated;  // since the last animation step

}  // namespace

Animator::Running& Animator::Run() const {
  if (!_running) _running = std::make_shared<Running>(const_cast<Animator&>(*this), _file.Get());
  return *_running;
}

void Animator::SetTrigger(std::string name) {
  if (float* value = Run().Find(name)) *value = 1;
}
void Animator::ResetTrigger(std::string_view name) {
  if (float* value = Run().Find(name)) *value = 0;
}
void Animator::SetBool(std::string_view name, bool on) { SetFloat(name, on ? 1 : 0); }
void Animator::SetInt(std::string_view name, int value) {
  SetFloat(name, static_cast<float>(value));
}
void Animator::SetFloat(std::string_view name, float to) {
  if (float* value = Run().Find(name)) *value = to;
}
bool Animator::GetBool(std::string_view name) const { return GetFloat(name) != 0; }
int Animator::GetInt(std::string_view name) const { return static_cast<int>(GetFloat(name)); }
float Animator::GetFloat(std::string_view name) const {
  const float* value = Run().Find(name);
  return value ? *value : 0;
}
void Animator::ResetParameters() { Run().ResetParameters(); }

void Animator::Play(std::string_view name, int index, float progress) {
  Running::Layer* layer = Run().At(index);
  const State* state = layer ? layer->data->Find(name) : nullptr;
  if (!state)
    return Log::Warning(Object()->Name() + " has no animation state " + std::string(name));
  Run().GoTo(*layer, state, progress);
}

Task<> Animator::PlayToEnd(std::string name, int index) {
  Play(name, index);
  if (!IsActive() || !IsIn(name, index)) co_return;
  std::shared_ptr<Running> running = _running;
  int visit = running->At(index)->visit;
  co_await Until([=, this] {
    const Running::Layer& layer = *running->At(index);
    return running != _running || layer.visit != visit || Running::Progress(layer) >= 1;
  });
}

std::string_view Animator::StateName(int index) const {
  const Running::Layer* layer = Run().At(index);
  return layer && layer->state ? std::string_view(layer->state->name) : "";
}

bool Animator::HasTag(std::string_view tag, int index) const {
  const Running::Layer* layer = Run().At(index);
  return layer && layer->state && layer->state->tag == tag;
}

float Animator::Progress(int index) const {
  const Running::Layer* layer = Run().At(index);
  return layer && layer->state ? Running::Progress(*layer) : 0;
}

float Animator::LengthOf(std::string_view name) const {
  for (int i = 0; Running::Layer* layer = Run().At(i); ++i) {
    if (const State* state = layer->data->Find(name)) return Run().LengthOf(*state);
  }
  return 0;
}

void Animator::SetLayerWeight(int index, float weight) {
  if (Running::Layer* layer = Run().At(index)) layer->weight = weight;
}

void Animator::Restart() { _running = nullptr; }

void Animator::SetFile(const Asset<AnimatorData>& file) {
  Scheduler::Release(Bind([this, file] {
    _file = file;
    Restart();
  }));
}

void Animator::OnActivated() { activated.push_back(this); }

void Animator::OnDeactivated() {
  if (!Object()->IsActive()) Restart();  // one that is only switched off goes on where it was
}

void Animator::UpdateAll() {
  activated.clear();
  for (Component* component : World::FindComponents(Class::Of<Animator>(), false)) {
    auto& animator = static_cast<Animator&>(*component);
    // One whose object was destroyed in this frame has nothing left to move.
    if (!animator.IsActive() || !animator.Object()) continue;
    animator.Run();
    std::shared_ptr<Running> running = animator._running;  // a behaviour may restart it
    running->Update((animator._realTime ? Clock::UnscaledDelta() : Clock::Delta()) *
                    animator._speed);
  }
}

void Animator::PoseNew() {
  for (const Ref<Animator>& animator : std::exchange(activated, {})) {
    if (!animator || !animator->IsActive()) continue;
    animator->Run();
    auto running = animator->_running;  // the pose may make other code restart it
    running->Pose();
  }
}
