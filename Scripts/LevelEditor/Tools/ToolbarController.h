#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Content/Template.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/LevelEditor/Tools/ToggleButton.h"

class ToolbarController;

struct ToolbarOptionChangedEvent : GameEvent {
  std::string SelectedOption;  ///< empty: none
  Ref<ToolbarController> OriginatedWidget;
};

/// A row of options, of which at most one is chosen. It can also have fields for other values.
class ToolbarController : public Component {
  FIELDS(Component, _template, _group, _valueInputs)

 public:
  /// `sprites` replace the texts of their options.
  void Init(const std::vector<std::string_view>& options,
            const std::map<std::string, Asset<Sprite>>& sprites = {});
  void DestroyAllOptions();
  /// Empty if nothing is chosen.
  std::string GetSelectedOptions() const;
  /// The option that was last reported.
  const std::string& SelectedOption() const { return _selectedOption; }
  /// False if the row lacks the option.
  bool Select(const std::string& option);

  void DisableInputs();
  /// Shows only this field.
  void EnableSingleInputField(int childIndex);

 protected:
  void OnCreated() override { DisableInputs(); }
  void Tick() override;

 private:
  Asset<Template> _template;
  Ref<ToggleGroup> _group;
  Ref<SceneObject> _valueInputs;
  std::vector<Ref<ToggleButton>> _toggles;
  std::string _selectedOption;
};
