#pragma once

#include <deque>
#include <functional>
#include <memory>

#include "Engine/Core/Signal.h"
#include "Engine/Tasks/Completion.h"

/// Something that is brought when it is first wanted, once, however many want it meanwhile. All
/// have their turns in the order of asking: with it, or with none when it could not be had. Once it
/// is gone, the next one to want it has it brought anew.
template <class T>
class OnDemand {
 public:
  using Bring = std::function<void(Completion<Ref<T>>)>;
  using Use = std::function<void(const Ref<T>&)>;

  /// None while it is not there.
  Ref<T> Get() const { return _state->thing.OrNull(); }
  void Want(Bring bring, Use use) { _state->Add({std::move(bring), std::move(use)}); }
  /// A turn like the others, but for its sake nothing is brought.
  void Then(Use use) { _state->Add({nullptr, std::move(use)}); }
  /// It counts as gone, though it may live on for a while.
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
        Signal<const Ref<T>&> told;  // what escapes one turn is logged and spares the others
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
    bool isBusy = false;  // something is on its way, or a turn is running
  };
  std::shared_ptr<State> _state = std::make_shared<State>();
};
