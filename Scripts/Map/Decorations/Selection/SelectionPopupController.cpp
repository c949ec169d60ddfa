#include "Scripts/Map/Decorations/Selection/SelectionPopupController.h"

#include <algorithm>
#include <cmath>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Layout.h"
#include "Engine/Interface/Rectangle.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/Map/Characters/ChatBubblePopupController.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(SelectionPopupController)

constexpr int CellsInView = 3;  // on an upright screen

Ref<SceneObject> SelectionPopupController::Label() const { return _label->Object(); }

void SelectionPopupController::Prepare() {
  HideLabel();
  UIManager::Instance()->ClosePopupsOfType<ChatBubblePopupController>();
  UIManager::Instance()->BlockMapControlInput();
  _itemsScrollRect->Moved().Add([this](Vector2) { OnScrolled(); });
}

void SelectionPopupController::ReleaseMap() {
  ShowMapBottom(true);
  UIManager::Instance()->UnBlockMapControlInput();
}

void SelectionPopupController::ShowMapBottom(bool show) {
  if (Ref<MapHUD> display = UIManager::Instance()->MapHUD()) display->ShowBottomUI(show);
}

Task<> SelectionPopupController::BuildGrid(std::vector<Choice> choices) {
  std::vector<Task<Ref<ComponentController>>> requests;
  for (std::size_t i = 0; i < choices.size(); ++i) {
    requests.push_back(UIManager::Instance()->AddComponentAsync(&Class::Of<ItemSelectComponent>(),
                                                                _gridTransform, {}));
  }
  for (std::size_t i = 0; i < choices.size(); ++i) {
    Ref<ComponentController> made = co_await requests[i];
    if (!made) continue;
    Cell cell = static_cast<ItemSelectComponent*>(made.Get());
    cell->Init(choices[i].id, choices[i].icon, choices[i].itemName,
               [this](const Cell& pressed) { Refresh(pressed, false); });
    cell->Object()->SetName(Format("Choice{0}", choices[i].id));
    cell->Object()->MoveToFront();  // cells may have come in any order
    RegisterInteractableElement(cell->Button());
    _items.push_back(cell);
  }
  ApplyLayout();
}

int SelectionPopupController::PositionOf(int configId) const {
  auto found = std::ranges::find(_items, configId, &ItemSelectComponent::ConfigId);
  return found == _items.end() ? 0 : static_cast<int>(found - _items.begin());
}

void SelectionPopupController::SelectPosition(int position) {
  if (position < std::ssize(_items))
    StartRoutine(&SelectionPopupController::SelectAtEndOfFrame, std::max(position, 0));
}

Task<> SelectionPopupController::SelectAtEndOfFrame(int position) {
  co_await EndOfFrame();
  Refresh(_items[position], true);
}

void SelectionPopupController::Refresh(const Cell& cell, bool scrollToSelection) {
  _selectedComponent = cell;
  Preview(*cell);
  EnableConfirming(true);
  for (const Cell& each : _items) {
    each->SetChosen(each == cell);
    each->SetInteractive(each != cell);
  }
  _itemsScrollRect->Stop();
  if (scrollToSelection && _itemsScrollRect->IsHorizontal())
    ScrollTo(static_cast<int>(std::ranges::find(_items, cell) - _items.begin()));
  if (!IsInSight(cell)) _itemsScrollRect->Show(*cell->Get<Rectangle>());  // pressed at its edge
  FillLabel(*cell);
  PlaceLabel(cell);
}

/// Scrolls just far enough to show the cell.
void SelectionPopupController::ScrollTo(int position) {
  int visible = static_cast<int>(std::lrint((_currentWidth - _scrollRectPadding) / _itemWidth));
  int hidden = static_cast<int>(_items.size()) - visible;
  float place = position < visible || hidden < 1
                    ? 0
                    : static_cast<float>(position - visible + 1) / static_cast<float>(hidden);
  _itemsScrollRect->SetPlace({place, 0});
}

bool SelectionPopupController::IsInSight(const Cell& cell) const {
  return _itemsScrollRect->Get<Rectangle>()->Contains(cell->Object()->Position());
}

void SelectionPopupController::PlaceLabel(const Cell& cell) {
  _label->Object()->SetActive(true);
  Vector3 place = _label->Object()->Position();
  place.x = cell->Object()->Position().x;
  _label->Object()->SetPosition(place);
}

void SelectionPopupController::HideLabel() {
  _label->Object()->SetActive(false);
  for (const Cell& cell : _items) cell->SetInteractive(true);
}

void SelectionPopupController::OnScrolled() {
  if (_itemsScrollRect->IsDragged()) HideLabel();
}

void SelectionPopupController::OnOrientationChanged(const UIOrientationChangedEvent&) {
  if (!_items.empty() && !IsClosing()) ApplyLayout();
}

void SelectionPopupController::ApplyLayout() {
  int shown = CellsInView + (GameCanvas::Instance()->IsLandscape() ? _extraItemsDisplayedLimit : 0);
  int count = static_cast<int>(_items.size());
  int extra = std::clamp(count, CellsInView, shown) - CellsInView;
  _currentWidth = _baseSizeDelta.x + _itemWidth * static_cast<float>(extra);
  _baseRectTrans->SetSize({_currentWidth, _baseSizeDelta.y});
  // If all cells fit, they are in the middle.
  float inView = _itemsScrollRect->Get<Rectangle>()->Width();
  _gridTransform->Get<LayoutElement>()->SetMin({inView, 0});
  if (count <= shown) _itemsScrollRect->SetPlace({0, 0});  // while it still scrolls
  _itemsScrollRect->SetDirections(count > shown, false);
  HideLabel();
  if (_selectedComponent) SelectPosition(PositionOf(_selectedComponent->ConfigId()));
}

void SelectionPopupController::EnableChoosing() {
  SetInteractablesEnabled(true);
  if (_selectedComponent) _selectedComponent->SetInteractive(false);
}

std::vector<Ref<Control>> SelectionPopupController::GetPopupInteractableElements() {
  return {_confirmButton, _closeButton};
}
