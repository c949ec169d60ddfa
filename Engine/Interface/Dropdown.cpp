#include "Engine/Interface/Dropdown.h"

#include <algorithm>

#include "Engine/App/Device.h"
#include "Engine/Content/NamedCall.h"
#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Elements.h"
#include "Engine/Interface/Text.h"

REGISTER(Dropdown)

static const NamedEvent choiceEvent("change", &Dropdown::Changed);

namespace {

/// As wide as the control, and as high as the room on the better side of it allows.
Rect PanelBeside(const Rect& control, float height, const Rect& screen) {
  float below = control.y - screen.y, above = screen.Top() - control.Top();
  bool drops = height <= below || below >= above;
  height = std::min({height, drops ? below : above, screen.height});
  float x = std::min(control.x, screen.Right() - control.width);
  float y = std::min(drops ? control.y - height : control.Top(), screen.Top() - height);
  return {std::max(x, screen.x), std::max(y, screen.y), control.width, height};
}

/// `place` counts from the lower left corner of the element's parent.
void PlaceFromCorner(Rectangle& element, const Rect& place) {
  element.SetAnchors({}, {});
  element.SetSizeDelta(place.Size());
  element.SetAnchoredPosition(place.Low() + place.Size() * element.Pivot());
}

}  // namespace

void Dropdown::OnCreated() {
  Control::OnCreated();
  ShowValue();
}

void Dropdown::OnDeactivated() {
  Control::OnDeactivated();
  Close();
}

void Dropdown::FieldsChanged() {
  Control::FieldsChanged();
  ShowValue();
}

// The value.

void Dropdown::SetOptions(std::vector<std::string> options) {
  Close();
  _options = std::move(options);
  ShowValue();
}

int Dropdown::Value() const {
  return _value >= 0 && _value < std::ssize(_options) ? _value : NoChoice;
}

void Dropdown::SetValue(int value, bool tell) {
  int before = Value();
  _value = value;
  ShowValue();
  if (tell && Value() != before) _changed(Value());
}

std::string Dropdown::Caption() const { return Value() == NoChoice ? "" : _options[_value]; }

void Dropdown::ShowValue() {
  if (_caption) _caption->SetText(Caption());
  if (_placeholder) _placeholder->Object()->SetActive(Value() == NoChoice);
  for (int position = 0; const Ref<Toggle>& row : _rows) row->SetOn(position++ == _value, false);
}

// The list.

void Dropdown::OnFingerClick(const Finger&) {
  if (IsOpen()) return Close();
  if (!IsInteractable()) return;
  PlaySound();
  Open();
}

void Dropdown::Open() {
  if (IsOpen() || _options.empty() || !IsActive()) return;
  for (int position = 0; position < std::ssize(_options); ++position) AddRow(position);
  _list->Object()->SetActive(true);
  _backKey = Input::BackPressed().Add(Bind([this] { Close(); }));
  ShowValue();
  PlaceList();
  _view->Show(*_rows[std::max(Value(), 0)]->Get<Rectangle>());
}

void Dropdown::AddRow(int position) {
  Ref<SceneObject> row = Templates::Make(_row, _view->Content()->Object());
  row->GetBelow<Text>(true)->SetText(_options[position]);
  _rows.push_back(row->Get<Toggle>());
  _rows.back()->Changed().Add([this, position](bool) {
    Close();
    SetValue(position);
  });
}

void Dropdown::Close() {
  if (!IsOpen()) return;
  Input::BackPressed().Remove(_backKey);
  for (const Ref<Toggle>& row : std::exchange(_rows, {})) {
    if (row) row->Object()->Destroy();
  }
  if (_list) _list->Object()->SetActive(false);
}

void Dropdown::LateTick() {
  if (IsOpen() && (!IsInteractable() || World::IsGoing(*Object()))) Close();
  if (IsOpen()) PlaceList();  // the screen may turn, and a popup may still be moving
}

void Dropdown::PlaceList() {
  auto toOwn = [this](const Rect& pixels) {
    return Rect::Between(Elements::FromScreen(*Object(), pixels.Low()),
                         Elements::FromScreen(*Object(), pixels.High()));
  };
  auto from = [](Vector2 corner, const Rect& place) {
    return Rect::Between(place.Low() - corner, place.High() - corner);
  };
  Rect own = Get<Rectangle>()->Area(), screen = toOwn(Rect::Between({}, Device::ScreenSize()));
  Insets rim = _view->Get<Rectangle>()->Margins();
  float height = std::min(_view->Content()->Height() + rim.bottom + rim.top, _tallest);
  Rect panel = PanelBeside(own, height, toOwn(Device::SafeArea()));
  PlaceFromCorner(*_list, from(own.Low(), screen));
  PlaceFromCorner(*_panel, from(screen.Low(), panel));
}
