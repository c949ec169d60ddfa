#pragma once

#include <functional>
#include <vector>

#include "Engine/Content/Template.h"
#include "Engine/Scene/SceneObject.h"
#include "Scripts/CakeDecorator/DessertReference.h"

class CakeDecoratorNavigationButton;
class ScrollView;

/// All cakes of the regular episodes side by side, to visit those that are finished.
class CakeDecoratorNavigationMenu : public Component {
  FIELDS(Component, _navigationButtonTemplate, navBtnScrollRect)

 public:
  /// Makes new buttons, for the player's present progress.
  void Init();
  /// Shows the cakes' pictures, if they are loaded.
  void ShowIcons();
  /// Shows the cake that the player picked. Returns false if the scene cannot.
  std::function<bool(const DessertReference&)> OnClick;

 private:
  void AddButton(const DessertReference& cake);
  void OnNavMenuClick(const DessertReference& cake);
  void SetDessertIndex(const DessertReference& cake);
  Ref<CakeDecoratorNavigationButton> ButtonOf(const DessertReference& cake) const;

  Asset<Template> _navigationButtonTemplate;
  Ref<ScrollView> navBtnScrollRect;
  std::vector<Ref<CakeDecoratorNavigationButton>> _buttons;
  std::vector<DessertReference> _cakes;  // those of the buttons
  DessertReference _currentIndices;      // the selected cake
};
