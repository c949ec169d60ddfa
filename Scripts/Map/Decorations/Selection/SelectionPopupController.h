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
  /// The number of the chosen one; -1 while there is none.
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

  /// Hides the label and keeps the map still, until the grid is there.
  void Prepare();
  /// Makes the cells; one that cannot be made is left out.
  Task<> BuildGrid(std::vector<Choice> choices);
  const std::vector<Cell>& Items() const { return _items; }
  /// Where the cell of that number stands, or else the first.
  int PositionOf(int configId) const;
  /// As if the player had pressed it, once the frame has been laid out; scrolls there.
  void SelectPosition(int position);

  /// Shows what it would be like.
  virtual void Preview(const ItemSelectComponent& cell) {}
  /// Says what the chosen one is, on the label.
  virtual void FillLabel(const ItemSelectComponent& cell) = 0;

  void EnableConfirming(bool enable) { _confirmButton->SetInteractable(enable); }
  void ShowCloseButton(bool show) { _closeButton->Object()->SetActive(show); }
  /// After something that has gone wrong the player may choose again.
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
  float _scrollRectPadding = 0;       // of the panel's width, what shows no cells
  int _extraItemsDisplayedLimit = 0;  // so many more than three widen it on a wide screen
  Ref<Rectangle> _label;
  Ref<::Button> _closeButton, _confirmButton;

  std::vector<Cell> _items;
  Cell _selectedComponent;
  float _currentWidth = 0;
};
