#pragma once

#include "Engine/Interface/Dropdown.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/LevelEditor/Tools/ToolbarController.h"

/// The four rows in which a tool is chosen. A choice in one row fills the next. In each frame, all
/// choices go to the editor's manager.
class WidgetsToolbarController : public Component {
  FIELDS(Component, _rows, _optionSprites, _valueInput, _sides)
  METHODS(OnChangeFilmSide, OnInputFieldValue)

 public:
  std::string ReturnFirstToolbarSelection() const { return _rows[0]->GetSelectedOptions(); }
  std::string ReturnSecondToolbarSelection() const { return _rows[1]->GetSelectedOptions(); }
  std::string ReturnThirdToolbarSelection() const { return _rows[2]->GetSelectedOptions(); }
  /// Chooses these options as clicks would, row by row in the next frames. Skips empty ones.
  void CallSetSelections(std::string first, std::string second, std::string third);

  void OnChangeFilmSide(int option);
  void OnInputFieldValue();

 protected:
  void OnCreated() override;
  void OnStarted() override;
  void Tick() override;

 private:
  void OnOptionChanged(const ToolbarOptionChangedEvent& event);
  Task<> SetSelections(std::vector<std::string> options);
  void Empty(int firstRow);
  void Fill(int row);
  void AskForNumber(const char* question, int& number);

  std::vector<Ref<ToolbarController>> _rows;
  std::map<std::string, Asset<Sprite>> _optionSprites;
  Ref<TextField> _valueInput;  // a number, in the third row
  Ref<Dropdown> _sides;
  std::vector<std::string> _choices = std::vector<std::string>(4);
};
