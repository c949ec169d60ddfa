#pragma once

#include <deque>
#include <functional>
#include <memory>

#include "Engine/Core/Signal.h"
#include "Engine/Tasks/Completion.h"

/// An object that is made when it is first wanted, and again if it is gone. All requests get their
/// turns in order: with the object, or with none if it could not be made.
template <class T>
class OnDemand {
 public:
  using Bring = std::function<void(Completion<Ref<T>>)>;
  using Use = std::function<void(const Ref<T>&)>;

  /// None while there is no object.
  Ref<T> Get() const { return _state->thing.OrNull(); }
  void Want(Bring bring, Use use) { _state->Add({std::move(bring), std::move(use)}); }
  /// Like `Want`, but does not make the object.
  void Then(Use use) { _state->Add({nullptr, std::move(use)}); }
  /// Treats the object as gone, even if it still lives for a while.
  void Forget() { _state->thing = nullptr; }

 private:
  struct Turn {
    Bring bring;
    Use use;
  };
  struct State : std::enable_shared_from_this<State> {
    void Add(Turn turn) {
      turns.push_back(std::move(turn));
      if (!isBusy) Run();
    }
    void Run() {
      isBusy = true;
      while (!turns.empty()) {
        if (turns.front().bring && !thing) return Begin(turns.front().bring);
        Turn turn = std::move(turns.front());
        turns.pop_front();
        Signal<const Ref<T>&> told;  // logs errors, so that the other turns follow
        if (turn.use) told.Add(std::move(turn.use));
        told(thing);
      }
      isBusy = false;
    }
    void Begin(Bring bring) {
      bring(std::function<void(Ref<T>)>([self = this->shared_from_this()](Ref<T> brought) {
        self->thing = brought;
        if (!brought) {
          for (Turn& turn : self->turns) turn.bring = nullptr;
        }
        self->Run();
      }));
    }

    Ref<T> thing;
    std::deque<Turn> turns;
    bool isBusy = false;  // the object is being made, or a turn runs
  };
  std::shared_ptr<State> _state = std::make_shared<State>();
};
