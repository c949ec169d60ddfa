#include <numeric>

#include "Engine/Core/Chance.h"
#include "Engine/Data/Register.h"
#include "Engine/Graphs/Graph.h"
#include "Engine/Tasks/Waits.h"

// Actions for all graphs.

namespace PlainActions {

/// Waits for some seconds of game time. With `atMost`, for a random time between the two.
class Wait : public GraphAction {
  FIELDS(GraphAction, _seconds, _atMost)

 public:
  void OnEnter(const Finisher& finish) override {
    float seconds = _atMost > _seconds ? Chance::Range(_seconds, _atMost) : _seconds;
    StartRoutine(&Wait::Run, seconds, finish);
  }

 private:
  Task<> Run(float seconds, Finisher finish) {
    co_await Seconds(seconds);
    finish();
  }

  float _seconds = 0, _atMost = 0;
};
REGISTER(PlainActions::Wait)

class SendEvent : public GraphAction {
  FIELDS(GraphAction, _event)

 public:
  void OnEnter(const Finisher& finish) override {
    Send(_event);
    finish();
  }

 private:
  std::string _event;
};
REGISTER(PlainActions::SendEvent)

/// Sends one of several events. Those without a weight have the weight 1.
class SendRandomEvent : public GraphAction {
  FIELDS(GraphAction, _events, _weights)

 public:
  void OnEnter(const Finisher& finish) override {
    _weights.resize(_events.size(), 1);
    float drawn = Chance::Range(0.f, std::accumulate(_weights.begin(), _weights.end(), 0.f));
    std::size_t at = 0;
    while (at + 1 < _events.size() && drawn >= _weights[at]) drawn -= _weights[at++];
    if (!_events.empty()) Send(_events[at]);
    finish();
  }

 private:
  std::vector<std::string> _events;
  std::vector<float> _weights;
};
REGISTER(PlainActions::SendRandomEvent)

/// `{ "SetVariable": { "variable": "$Look", "value": 2 } }`
class SetVariable : public GraphAction {
  FIELDS(GraphAction, _variable, _value)

 public:
  void OnEnter(const Finisher& finish) override {
    Store(_variable, _value);
    finish();
  }

 private:
  Value _variable, _value;
};
REGISTER(PlainActions::SetVariable)

/// `{ "AddToVariable": { "variable": "$Look", "number": 1 } }`
class AddToVariable : public GraphAction {
  FIELDS(GraphAction, _variable, _number)

 public:
  void OnEnter(const Finisher& finish) override {
    Store(_variable, _variable + _number);
    finish();
  }

 private:
  int _variable = 0, _number = 0;
};
REGISTER(PlainActions::AddToVariable)

class DestroyOwner : public GraphAction {
  FIELDS(GraphAction)

 public:
  void OnEnter(const Finisher& finish) override {
    finish();
    GetGraph()->Object()->Destroy();
  }
};
REGISTER(PlainActions::DestroyOwner)

}  // namespace PlainActions
