#include "Tools/look/Life/Conduct/Behaviour.h"

#include <algorithm>
#include <stdexcept>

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

bool IsOnBoard() {
  return BoardManager::Exists() &&
         BoardManager::Instance()->IsBoardInState<BoardStates::Matchable>();
}

}  // namespace

bool Behaviour::IsAtHome(const std::vector<Handle>& handles) {
  return std::ranges::any_of(handles,
                             [](const Handle& each) { return each.Is("MapHUD/NextLevel"); });
}

void Behaviour::BeginSitting() {
  _taken.clear();
  _looksAround = 0;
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
  if (LookAround(handles) || FollowHabit(handles) || PlayMove()) return true;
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

/// At home, he sometimes wants to know what all the other things are.
bool Behaviour::LookAround(const std::vector<Handle>& handles) {
  return IsAtHome(handles) && _looksAround < MostLooksAround && _chance() % 6 == 0 &&
         ++_looksAround && Improvise(handles);
}

bool Behaviour::FollowHand() {
  for (const char* name : {"FTUEHand_Sprite", "FTUEHand_UI", "FTUEHand_ItemSelect"}) {
    for (const Ref<SceneObject>& hand : Sight::Find(name)) {
      Count(name);
      bool holds = name == std::string_view("FTUEHand_ItemSelect");
      _finger->Hold(Elements::ToScreen(*hand, {}), holds ? SecondsOfHolding : 0);
      return true;
    }
  }
  return false;
}

bool Behaviour::PlayMove() {
  if (!IsOnBoard() || !UIManager::Instance()->ActivePopups().empty()) return false;
  BoardFinger(*_finger).Play(1);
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
  _finger->Tap(choice.point);
  return true;
}

void Behaviour::Count(const std::string& control) {
  _diary.NotePress(control);
  if (++_sinceMove[control] > MostRepeats)
    throw std::runtime_error("Goes round in circles at " + control);
}
