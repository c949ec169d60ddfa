#include <cmath>

#include "Engine/App/Clipboard.h"
#include "Engine/Content/NamedCall.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/ControlNeighbours.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Elements.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Characters.h"
#include "Engine/Time/Clock.h"

REGISTER(TextField)

static const NamedEvent textEvents[]{{"change", &TextField::Changed},
                                     {"submit", &TextField::Submitted},
                                     {"endEdit", &TextField::EditEnded}};

namespace {

int Count(const std::string& text) { return static_cast<int>(CharactersOf(text).size()); }

Rect OnScreen(const Rectangle& rectangle) {
  Rect area = rectangle.Area();
  return Rect::Between(Elements::ToScreen(*rectangle.Object(), area.Low()),
                       Elements::ToScreen(*rectangle.Object(), area.High()));
}

}  // namespace

void TextField::OnCreated() {
  Control::OnCreated();
  if (_text) {
    _text->SetTags(false);
    _text->SetBalance(false);
  }
  ShowText();
}

void TextField::OnActivated() {
  Control::OnActivated();
  if (_awaitsTyping) Input::AwaitTyping(*this, true);
}

void TextField::OnDeactivated() {
  Input::AwaitTyping(*this, false);
  Unfocus();
  Control::OnDeactivated();
}

void TextField::SetText(std::string_view text, bool tell) {
  if (GetText() == text) return;
  _before = text;
  _after.clear();
  _isSelected = false;
  ShowText();
  if (tell) _changed(GetText());
}

void TextField::Focus() {
  if (IsFocused() || !IsActive() || !IsInteractable()) return;
  ControlNeighbours::Select(this);
  _former = GetText();
  Ref<Rectangle> rectangle = Get<Rectangle>();
  Input::StartTyping(*this, rectangle ? OnScreen(*rectangle) : Rect());
  Input::AwaitTyping(*this, false);  // not before, or an input method would lose what it has begun
  _landing = Input::FingerLanded().Add([this](const Finger& finger) {
    Ref<Rectangle> own = Get<Rectangle>();
    if (!own || !own->Area().Contains(Elements::FromScreen(*Object(), finger.point))) Unfocus();
  });
  ShowText();
}

void TextField::Unfocus() { Input::StopTyping(*this); }

void TextField::OnTypingEnd() {
  Input::FingerLanded().Remove(_landing);
  _composition.clear();
  _isSelected = false;
  if (_caret) _caret->Object()->Destroy();
  _caret = nullptr;
  ShowText();
  _editEnded(GetText());
}

void TextField::OnFingerClick(const Finger& finger) {
  if (!IsInteractable()) return;
  if (!IsFocused()) PlaySound();
  Focus();
  if (!_text || !_composition.empty()) return;
  Ref<Rectangle> box = _text->Get<Rectangle>();
  Vector2 point = Elements::FromScreen(*box->Object(), finger.point) - box->Area().Low();
  int at = GetText().empty() ? 0 : _text->GetLayout().CharacterAt(point);
  MoveCaret(at - Count(_before));
}

/// Whether another popup covers the field. The typing may be meant for that popup.
bool TextField::IsCovered() const {
  Ref<Rectangle> own = Get<Rectangle>();
  if (!own) return false;
  Ref<Graphic> top = Elements::At(Elements::ToScreen(*Object(), own->Area().Center()));
  return top && !top->Object()->IsBelow(*Object());
}

/// False while nothing can be typed here.
bool TextField::BeginWithFirstLetter() {
  if (IsFocused()) return true;
  if (IsCovered()) return false;
  Focus();
  if (IsFocused()) SelectAll();
  return IsFocused();
}

void TextField::OnText(const std::string& text) {
  if (!BeginWithFirstLetter()) return;
  _composition.clear();
  std::string former = GetText();
  bool replaces = EraseSelection();
  for (const std::string& character : CharactersOf(text)) Put(character);
  if (replaces && GetText().empty()) {  // nothing of it was taken
    _before = former;
    _isSelected = true;
  }
  ShowText();
  if (GetText() != former) _changed(GetText());
}

void TextField::Put(const std::string& character) {
  bool isControl = static_cast<unsigned char>(character[0]) < ' ' || character[0] == 0x7f;
  if (isControl && !(_multiline && character == "\n")) return;
  std::string put = _check ? _check(GetText(), Count(_before), character) : character;
  // An accent may join the character before it.
  if (_limit > 0 && Count(_before + put + _after) > std::max(_limit, Count(GetText()))) return;
  _before += put;
}

void TextField::OnComposition(const std::string& text) {
  if (!text.empty() && !BeginWithFirstLetter()) return;
  if (!text.empty() && EraseSelection()) _changed("");
  _composition = text;
  ShowText();
}

void TextField::SelectAll() {
  MoveCaret(Count(_after));
  _isSelected = !_before.empty();
}

bool TextField::EraseSelection() {
  if (!std::exchange(_isSelected, false)) return false;
  _before.clear();
  return true;
}

void TextField::Copy() const {
  if (_isSelected && !_password) Clipboard::Set(GetText());
}

void TextField::MoveCaret(int steps) {
  _isSelected = false;
  std::vector<std::string> characters = CharactersOf(GetText());
  int caret = std::clamp(Count(_before) + steps, 0, static_cast<int>(characters.size()));
  _before.clear();
  _after.clear();
  for (int i = 0; i < static_cast<int>(characters.size()); ++i)
    (i < caret ? _before : _after) += characters[i];
  ShowText();
}

/// Erases the character next to the caret, or the selection.
void TextField::Erase(std::string& side, bool last) {
  if (!EraseSelection()) {
    std::vector<std::string> characters = CharactersOf(side);
    if (characters.empty()) return;
    if (last)
      side.resize(side.size() - characters.back().size());
    else
      side.erase(0, characters.front().size());
  }
  ShowText();
  _changed(GetText());
}

void TextField::OnTypingKey(const std::string& key) {
  if (!_composition.empty()) return;  // the key belongs to the input method
  constexpr int Far = 1 << 20;
  if (key == "Backspace") return Erase(_before, true);
  if (key == "Delete") return Erase(_after, false);
  if (key == "Left") return MoveCaret(_isSelected ? -Far : -1);
  if (key == "Right") return MoveCaret(1);
  if (key == "Home") return MoveCaret(-Far);
  if (key == "End") return MoveCaret(Far);
  if (key == "Ctrl+A") return SelectAll();
  if (key == "Ctrl+C" || key == "Ctrl+X") Copy();
  if (key == "Ctrl+X" && _isSelected) return Erase(_before, true);
  if (key == "Ctrl+V") return OnText(Clipboard::Get());
  if (key == "Escape") {
    SetText(_former);
    return Unfocus();
  }
  if (key != "Return" && key != "Keypad Enter") return;
  if (_multiline) return OnText("\n");
  _submitted(GetText());
  Unfocus();
}

void TextField::ShowText() {
  _caretMoved = Clock::Unscaled();
  std::string shown = _before + _composition + _after;
  if (_placeholder) _placeholder->Object()->SetActive(shown.empty());
  if (_password) {
    int count = Count(shown);
    shown.clear();
    while (count-- > 0) shown += "\u2022";
  }
  if (_text) _text->SetText(shown);
}

void TextField::LateTick() {
  if (IsFocused() && _text) ShowCaret();
}

void TextField::ShowCaret() {
  if (!_caret) {
    auto caret = SceneObject::Make("Caret", _text->Object());
    caret->Add<Image>()->SetTakesTouches(false);
    _caret = caret->Get<Rectangle>();
    _caret->SetAnchors({0, 0}, {0, 0});
    _caret->SetPivot({0, 0});
  }
  Rect place =
      _isSelected ? SelectedArea() : _text->GetLayout().CaretAt(Count(_before + _composition));
  _caret->SetAnchoredPosition(place.Low());
  _caret->SetSize(place.Size());
  constexpr float Veil = 0.3f;
  bool isSeen = std::fmod(Clock::Unscaled() - _caretMoved, 1.0) < 0.5;
  _caret->Get<Image>()->SetColor(_text->GetColor().WithAlpha(_isSelected ? Veil : isSeen ? 1 : 0));
}

Rect TextField::SelectedArea() const {
  const TextLayout& layout = _text->GetLayout();
  Rect area = layout.CaretAt(0);
  for (int i = 1; i <= Count(GetText()); ++i) {
    Rect caret = layout.CaretAt(i);
    area =
        Rect::Between({std::min(area.x, caret.x), std::min(area.y, caret.y)},
                      {std::max(area.Right(), caret.Right()), std::max(area.Top(), caret.Top())});
  }
  return area;
}
