#pragma once

#include <string>
#include <vector>

#include "Scripts/LevelEditor/Panels/SpawnPanel.h"

class TextField;

/// How often each colour falls.
class ColorWeightsSetting : public SpawnPanel {
  FIELDS(SpawnPanel, _inputs)
  METHODS(OnChangeWeights)

 public:
  ColorWeightsSetting() : SpawnPanel("Color Weights: ", "Custom Spawner Color Weights: ") {}
  void OnChangeWeights(const std::string& color);

 protected:
  void Draw() override;

 private:
  /// Null if no level is open.
  std::vector<float>* ColorWeights() const;

  std::vector<Ref<TextField>> _inputs;  // by colour, from blue on
};
