#pragma once

#include <vector>

#include "Engine/Content/Template.h"
#include "Scripts/CakeDecorator/DessertReference.h"

class Image;
struct CakeDecoratorAssetsConfig;

/// The three patterns that a layer can have. The player tries them on the cake, one after another,
/// and accepts one.
class CakeChoices : public Component {
  FIELDS(Component, _assets, _selectionImages, _selectionStates, _choiceApplyButton,
         _tooltipTemplate)

 public:
  /// -1 for none.
  int ChoiceIndex() const { return _choiceIndex; }
  void SetChoiceIndex(int choiceIndex);
  void SetInteractable(bool interactable);
  void ShowPatternsOf(const DessertReference& cake, int layerIndex);
  /// Names the chosen pattern. With `isFinished`, also shows the price of changing to it.
  void ShowTooltip(const DessertReference& cake, int layerIndex, bool isFinished);
  bool HasTooltip() const { return static_cast<bool>(_currentToolTip); }
  void CloseTooltip();

 protected:
  void OnDeactivated() override { CloseTooltip(); }

 private:
  const CakeDecoratorAssetsConfig* IconsOf(int episodeIndex) const;

  Asset<CakeDecoratorAssetsConfig> _assets;  // the icons of the introduction's cake
  std::vector<Ref<Image>> _selectionImages;
  std::vector<Ref<SceneObject>> _selectionStates;  // marks of the chosen pattern
  Ref<SceneObject> _choiceApplyButton;
  Asset<Template> _tooltipTemplate;

  int _choiceIndex = -1;
  Ref<SceneObject> _currentToolTip;
};
