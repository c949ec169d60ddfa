#include "Scripts/LevelEditor/Tools/ToolbarController.h"

#include <algorithm>

#include "Engine/Data/Register.h"

REGISTER(ToolbarController)

void ToolbarController::Init(const std::vector<std::string_view>& options,
                             const std::map<std::string, Asset<Sprite>>& sprites) {
  _toggles.clear();
  for (std::string_view name : options) {
    std::string option(name);
    Ref<ToggleButton> toggle = Templates::Make(_template, Object())->Get<ToggleButton>();
    toggle->Object()->SetName(option);
    toggle->SetGroup(_group);
    toggle->SetText(option);
    if (auto sprite = sprites.find(option); sprite != sprites.end())
      toggle->SetImage(sprite->second);
    _toggles.push_back(toggle);
  }
}

void ToolbarController::DestroyAllOptions() {
  for (const Ref<ToggleButton>& toggle : std::exchange(_toggles, {})) toggle->Object()->Destroy();
  DisableInputs();
}

std::string ToolbarController::GetSelectedOptions() const {
  auto chosen = std::ranges::find_if(_toggles, [](const auto& toggle) { return toggle->IsOn(); });
  return chosen == _toggles.end() ? "" : (*chosen)->Option();
}

bool ToolbarController::Select(const std::string& option) {
  auto found = std::ranges::find_if(_toggles,
                                    [&](const auto& toggle) { return toggle->Option() == option; });
  if (found == _toggles.end()) return false;
  (*found)->SetToggle(true);
  return true;
}

void ToolbarController::Tick() {
  std::string selected = GetSelectedOptions();
  if (selected == _selectedOption) return;
  _selectedOption = selected;
  Events::Raise(ToolbarOptionChangedEvent{.SelectedOption = selected, .OriginatedWidget = this});
}

void ToolbarController::DisableInputs() { EnableSingleInputField(-1); }

void ToolbarController::EnableSingleInputField(int childIndex) {
  if (!_valueInputs) return;
  _valueInputs->SetActive(childIndex >= 0);
  for (const Ref<SceneObject>& input : _valueInputs->Children())
    input->SetActive(input->Index() == childIndex);
}
