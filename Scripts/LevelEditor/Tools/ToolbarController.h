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

/// A row of options, of which one at most is chosen. Beside them it may hold fields for what is no
/// matter of a few options.
class ToolbarController : public Component {
  FIELDS(Component, _template, _group, _valueInputs)

 public:
  /// Pictures stand in place of the texts of their options.
  void Init(const std::vector<std::string_view>& options,
            const std::map<std::string, Asset<Sprite>>& sprites = {});
  void DestroyAllOptions();
  /// Empty when nothing is chosen.
  std::string GetSelectedOptions() const;
  /// The one last reported.
  const std::string& SelectedOption() const { return _selectedOption; }
  /// False when the row does not have it.
  bool Select(const std::string& option);

  void DisableInputs();
  /// Only that one of them.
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
