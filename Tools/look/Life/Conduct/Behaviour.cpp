#include "Tools/look/Life/Conduct/Behaviour.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "Engine/App/Device.h"
#include "Engine/Core/Format.h"
#include "Engine/Input/Fingertip.h"
#include "Engine/Interface/Elements.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/States/TapStates.h"
#include "Scripts/LevelEditor/BoardFinger.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Tools/look/Life/Conduct/Habits.h"
#include "Tools/look/Life/Diary.h"
#include "Tools/look/Sight.h"

namespace {

constexpr double SecondsOfHolding = 2, SecondsOfPatience = 3;
constexpr int MostLooksAround = 6, MostRepeats = 150;
constexpr int LooksBetweenSlips = 40, PopupsBetweenSlips = 6, TapsBetweenDoubles = 12;

template <class State>
bool IsBoardIn() {
  return BoardManager::Instance()->IsBoardInState<State>();
}

}  // namespace

bool Behaviour::IsAtHome(const std::vector<Handle>& handles) {
  return std::ranges::any_of(handles,
                             [](const Handle& each) { return each.Is("MapHUD/NextLevel"); });
}

void Behaviour::BeginSitting(bool isShort) {
  _taken.clear();
  for (const Habit& habit : Habit::All()) {
    if (isShort && habit.endsSitting) _taken[&habit] = habit.timesASitting;
  }
  _looksAround = 0;
  _popups = 0;
  _sinceMove.clear();
}

bool Behaviour::HasPlayedEnough() const {
  return std::ranges::any_of(_taken, [](const auto& habit) {
    return habit.first->endsSitting && habit.first->IsUsedUp(habit.second);
  });
}

bool Behaviour::Act(Fingertip& finger, const std::vector<Handle>& handles, double idle) {
  _finger = &finger;
  _idle = idle;
  if (_isClumsy && Fumble()) return true;  // the screen may have changed
  if (LookAround(handles) || FollowHabit(handles) || PlayMove(handles)) return true;
  return !IsAtHome(handles) && _idle >= SecondsOfPatience && Improvise(handles);
}

bool Behaviour::FollowHabit(const std::vector<Handle>& handles) {
  for (const Habit& habit : Habit::All()) {
    if (habit.IsUsedUp(_taken[&habit]) || _idle < habit.patience) continue;
    auto isWanted = [&](const Handle& each) {
      return each.Is(habit.control) && (!habit.when || habit.when(*each.object));
    };
    if (habit.control == Habit::Hand ? !FollowHand() : !TakeAnyOf(handles, isWanted)) continue;
    ++_taken[&habit];
    return true;
  }
  return false;
}

/// At home, sometimes tries anything.
bool Behaviour::LookAround(const std::vector<Handle>& handles) {
  return IsAtHome(handles) && _looksAround < MostLooksAround && _chance() % 6 == 0 &&
         ++_looksAround && Improvise(handles);
}

bool Behaviour::FollowHand() {
  for (const char* name : {"FTUEHand_Sprite", "FTUEHand_UI", "FTUEHand_ItemSelect"}) {
    for (const Ref<SceneObject>& hand : Sight::Find(name)) {
      Count(name);
      bool holds = name == std::string_view("FTUEHand_ItemSelect");
      if (holds)
        _finger->Hold(Elements::ToScreen(*hand, {}), SecondsOfHolding);
      else
        Tap(Elements::ToScreen(*hand, {}));
      return true;
    }
  }
  return false;
}

/// Ignores errors if the game has started again meanwhile.
void Behaviour::Play(const std::vector<Handle>& handles) {
  try {
    BoardFinger finger(*_finger);
    finger.AwaitRest();
    _aim = BreakerAim::Find(handles);
    if (!_aim) return finger.Play(1);
    Count(_aim->button.Name());
    _finger->Tap(_aim->button.point);
  } catch (const std::runtime_error&) {
    if (BoardManager::Exists()) throw;
  }
}

/// A breaker that was chosen by mistake may hit anything.
void Behaviour::UseBreaker() {
  if (auto aim = std::exchange(_aim, std::nullopt))
    BoardFinger(*_finger).Tap(aim->cell.row, aim->cell.column);
  else
    _finger->Tap(SomewhereWithin(0.3f, 0.7f));
}

bool Behaviour::PlayMove(const std::vector<Handle>& handles) {
  if (!BoardManager::Exists() || !UIManager::Instance()->ActivePopups().empty()) return false;
  if (IsBoardIn<BoardStates::Boosting>())
    UseBreaker();
  else if (IsBoardIn<BoardStates::Matchable>())
    Play(handles);
  else
    return false;
  _sinceMove.clear();
  return true;
}

bool Behaviour::Improvise(const std::vector<Handle>& handles) {
  return TakeAnyOf(handles, [](const Handle& handle) {
    return std::ranges::none_of(Habit::Shunned(),
                                [&](std::string_view path) { return handle.Is(path); });
  });
}

bool Behaviour::TakeAnyOf(const std::vector<Handle>& handles,
                          const std::function<bool(const Handle&)>& isWanted) {
  std::vector<Handle> choices;
  std::ranges::copy_if(handles, std::back_inserter(choices), isWanted);
  if (choices.empty()) return false;
  const Handle& choice = choices[_chance() % choices.size()];
  Count(choice.Name());
  Tap(choice.point);
  return true;
}

/// More often when a popup has just opened: some are rare.
bool Behaviour::Fumble() {
  std::size_t popups = UIManager::Exists() ? UIManager::Instance()->ActivePopups().size() : 0;
  bool hasCome = popups > std::exchange(_popups, popups);
  if (_chance() % (hasCome ? PopupsBetweenSlips : LooksBetweenSlips) != 0) return false;
  if (_chance() % (hasCome ? 2 : 3) == 0) {
    _diary.NoteStep("slip: the back key");
    _finger->Press("Escape");
    return true;
  }
  Vector2 place = SomewhereWithin(0, 1);
  _diary.NoteStep(Format("slip: a tap at {0:0},{1:0}", place.x, place.y));
  _finger->Tap(place);
  return true;
}

Vector2 Behaviour::SomewhereWithin(float least, float most) {
  std::uniform_real_distribution<float> part(least, most);
  Vector2 screen = Device::ScreenSize();
  float x = part(_chance), y = part(_chance);
  return {screen.x * x, screen.y * y};
}

void Behaviour::Tap(Vector2 point) {
  _finger->Tap(point);
  if (!_isClumsy || _chance() % TapsBetweenDoubles != 0) return;
  _diary.NoteStep("slip: twice");
  if (_chance() % 2 == 0) _finger->Wait(0.25);
  _finger->Tap(point);
}

void Behaviour::Count(const std::string& control) {
  _diary.NotePress(control);
  if (++_sinceMove[control] > MostRepeats)
    throw std::runtime_error("Goes round in circles at " + control);
}
