#include "Scripts/LevelEditor/Tools/WidgetsToolbarController.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/LevelEditor/Kit/TypedNumbers.h"
#include "Scripts/LevelEditor/Kit/UIValueUtils.h"
#include "Scripts/LevelEditor/LevelEditorManager.h"
#include "Scripts/LevelEditor/Panels/CustomSpawnSettingEvent.h"
#include "Scripts/LevelEditor/Tools/ToolOption.h"

REGISTER(WidgetsToolbarController)

namespace {

constexpr int ValueInput = 1;  // among the inputs of the third row

LevelEditorManager& Editor() { return *LevelEditorManager::Instance(); }

std::vector<std::string_view> Listed(const std::vector<std::string>& options) {
  return {options.begin(), options.end()};
}

}  // namespace

void WidgetsToolbarController::OnCreated() {
  Events::AddListener(this, &WidgetsToolbarController::OnOptionChanged);
  UIValueUtils::Offer<Side>(_sides);
  UIValueUtils::SetValue(_sides, ToText(Editor().FilmSide));
}

void WidgetsToolbarController::OnStarted() { _rows[0]->Init(ToolOption::Tools()); }

void WidgetsToolbarController::Tick() {
  Editor().FirstLevelMode = _choices[0];
  Editor().SecondLevelMode = _choices[1];
  Editor().ThirdLevelMode = _choices[2];
  Editor().FourthLevelMode = _choices[3];
}

void WidgetsToolbarController::OnOptionChanged(const ToolbarOptionChangedEvent& event) {
  auto row = std::ranges::find(_rows, event.OriginatedWidget);
  if (row == _rows.end()) return;
  auto place = static_cast<int>(row - _rows.begin());
  _choices[place] = event.SelectedOption;
  std::fill(_choices.begin() + place + 1, _choices.end(), "");
  Empty(place + 1);
  Fill(place + 1);

  const std::string& kind = _choices[1];
  if (_choices[0] == "Spawner" && !kind.empty())
    Events::Raise(CustomSpawnSettingEvent{.IsSet = kind == "Custom"});
}

void WidgetsToolbarController::Empty(int firstRow) {
  for (int row = firstRow; row < std::ssize(_rows); ++row) _rows[row]->DestroyAllOptions();
}

/// Offers what follows from the choices in the rows above.
void WidgetsToolbarController::Fill(int row) {
  const ToolOption* chosen = ToolOption::Find(_choices[0], _choices[1]);
  if (row == 1) _rows[1]->Init(ToolOption::KindsOf(_choices[0]), _optionSprites);
  if (row == 2 && chosen) _rows[2]->Init(Listed(chosen->Details()), _optionSprites);
  if (row == 3 && chosen) _rows[3]->Init(Listed(chosen->Directions()), _optionSprites);
  if (row == 2 && _choices[1] == "SpawnerBlocker")
    AskForNumber("Enter spawn rate", Editor().SpawnBlockerRate);
  if (row == 2 && _choices[1] == "ChainBlocker")
    AskForNumber("Enter chain number", Editor().ChainBlockerIdentifier);
}

void WidgetsToolbarController::AskForNumber(const char* question, int& number) {
  _rows[2]->EnableSingleInputField(ValueInput);
  _valueInput->SetText("", false);
  _valueInput->Object()->Find("Placeholder")->Get<Text>()->SetText(question);
  number = 1;
}

void WidgetsToolbarController::OnInputFieldValue() {
  auto [number] = TypedNumbers("Cannot parse input field value", 1, _valueInput);
  if (_choices[1] == "SpawnerBlocker") Editor().SpawnBlockerRate = number;
  if (_choices[1] == "ChainBlocker") Editor().ChainBlockerIdentifier = number;
}

void WidgetsToolbarController::OnChangeFilmSide(int) {
  Editor().FilmSide = ParseEnum<Side>(_sides->Caption()).value_or(Editor().FilmSide);
}

void WidgetsToolbarController::CallSetSelections(std::string first, std::string second,
                                                 std::string third) {
  StartRoutine(&WidgetsToolbarController::SetSelections,
               std::vector<std::string>{first, second, third});
}

Task<> WidgetsToolbarController::SetSelections(std::vector<std::string> options) {
  for (int row = 0; row < std::ssize(options); ++row) {
    if (options[row].empty()) continue;
    if (!_rows[row]->Select(options[row])) co_return;
    co_await NextFrame();
  }
}
