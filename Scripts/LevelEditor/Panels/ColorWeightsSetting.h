#pragma once

#include <string>
#include <vector>

#include "Engine/Interface/Text.h"

class TextField;
struct BoardChangesEvent;
struct CustomSpawnSettingEvent;

/// How often each colour falls: on the board, or from the spawners that are to be placed.
class ColorWeightsSetting : public Component {
  FIELDS(Component, _label, _inputs)
  METHODS(OnChangeWeights)

 public:
  void OnChangeWeights(const std::string& color);

 protected:
  void OnCreated() override;
  void OnActivated() override { RefreshWidgets(); }

 private:
  void OnBoardChanges(const BoardChangesEvent&);
  void OnEditSpawner(const CustomSpawnSettingEvent& event);
  void RefreshWidgets();
  /// Null while no level is open.
  std::vector<float>* ColorWeights() const;

  Ref<Text> _label;
  std::vector<Ref<TextField>> _inputs;  // by colour, from blue on
  bool _isEditCustomSpawner = false;
};
