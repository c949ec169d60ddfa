#pragma once

#include <vector>

#include "Scripts/Map/Decorations/Selection/ItemSelectComponent.h"
#include "Scripts/UI/Framework/PopupController.h"

class Rectangle;
class ScrollView;

/// Base of the popups in which the player chooses among pictures in a row: looks of a decoration,
/// outfits of a character. A label stands over the chosen one. While such a popup is open the map
/// takes no touches.
class SelectionPopupController : public PopupController {
  FIELDS(PopupController, _gridTransform, _itemsScrollRect, _baseRectTrans, _baseSizeDelta,
         _itemWidth, _scrollRectPadding, _extraItemsDisplayedLimit, _label, _closeButton,
         _confirmButton)
  METHODS(OnConfirm)

 public:
  virtual void OnConfirm() = 0;
  /// The number of the chosen one, or -1.
  int SelectedConfig() const { return _selectedComponent ? _selectedComponent->ConfigId() : -1; }
  const Ref<SceneObject>& GridObject() const { return _gridTransform; }
  Ref<SceneObject> ConfirmButton() const { return _confirmButton->Object(); }
  Ref<SceneObject> Label() const;

 protected:
  using Cell = Ref<ItemSelectComponent>;
  struct Choice {
    int id = 0;
    Asset<Sprite> icon;
    std::string itemName;
  };

  /// Hides the label and blocks the map.
  void Prepare();
  /// Makes the cells. Leaves out those that cannot be made.
  Task<> BuildGrid(std::vector<Choice> choices);
  const std::vector<Cell>& Items() const { return _items; }
  /// The position of the cell with this number, or else the first.
  int PositionOf(int configId) const;
  /// Like a press on the cell, at the end of the frame. Scrolls there.
  void SelectPosition(int position);

  virtual void Preview(const ItemSelectComponent& cell) {}
  virtual void FillLabel(const ItemSelectComponent& cell) = 0;

  void EnableConfirming(bool enable) { _confirmButton->SetInteractable(enable); }
  void ShowCloseButton(bool show) { _closeButton->Object()->SetActive(show); }
  /// Lets the player choose again after something has gone wrong.
  void EnableChoosing();
  /// Gives the map back to the player.
  void ReleaseMap();
  static void ShowMapBottom(bool show);

  std::vector<Ref<Control>> GetPopupInteractableElements() override;
  void OnOrientationChanged(const UIOrientationChangedEvent& event) override;

 private:
  Task<> SelectAtEndOfFrame(int position);
  void Refresh(const Cell& cell, bool scrollToSelection);
  void ScrollTo(int position);
  bool IsInSight(const Cell& cell) const;
  void PlaceLabel(const Cell& cell);
  void HideLabel();
  void ApplyLayout();
  void OnScrolled();

  Ref<SceneObject> _gridTransform;
  Ref<ScrollView> _itemsScrollRect;
  Ref<Rectangle> _baseRectTrans;  // the panel
  Vector2 _baseSizeDelta;         // its size on an upright screen
  float _itemWidth = 0;
  float _scrollRectPadding = 0;       // the part of the panel's width without cells
  int _extraItemsDisplayedLimit = 0;  // cells beyond three that widen the panel on a wide screen
  Ref<Rectangle> _label;
  Ref<::Button> _closeButton, _confirmButton;

  std::vector<Cell> _items;
  Cell _selectedComponent;
  float _currentWidth = 0;
};
