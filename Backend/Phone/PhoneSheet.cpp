#include "Backend/Phone/PhoneSheet.h"

#include <algorithm>

#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Engine/Input/Touch.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Layout.h"
#include "Engine/Interface/Text.h"
#include "Engine/Scene/World.h"
#include "Engine/Text/Markup.h"
#include "Engine/Text/Terms.h"

REGISTER(PhoneSheet)

namespace {

constexpr float SheetTextWidth = 820;
/// The height that title, choices and margins need.
constexpr float RoomAroundSheetText = 500;

Ref<SceneObject> MakeSheetRow(const char* kind, const std::string& name,
                              const Ref<SceneObject>& parent, const std::string& label = "") {
  Ref<SceneObject> row = Templates::Make(kind, parent);
  row->SetName(name);
  if (label.empty())
    row->GetBelow<Text>()->SetTerm("Phone_" + name);
  else
    row->GetBelow<Text>()->SetText(Literally(label));
  return row;
}

}  // namespace

void PhoneSheet::Open(Content content) {
  if (Ref<PhoneSheet> open = World::FindAny<PhoneSheet>()) open->Close(open->_dismissed);
  if (Ref<PhoneSheet> sheet = Templates::Make<PhoneSheet>("PhoneSheet"))
    sheet->Fill(std::move(content));
  else if (content.dismissed)
    content.dismissed();
}

bool PhoneSheet::IsOpen() { return static_cast<bool>(World::FindAny<PhoneSheet>()); }

void PhoneSheet::ReturnToGame() {
  World::AppPause(true);
  World::AppPause(false);
}

void PhoneSheet::Fill(Content content) {
  Object()->Persist();
  _title->SetText(content.title);
  _text->SetText(content.text);
  _switches->SetActive(!content.switches.empty());
  for (const Switch& setting : content.switches) AddSwitch(setting);
  for (const Choice& choice : content.choices)
    AddChoice(choice, &choice == &content.choices.back());
  _dismissed = std::move(content.dismissed);
  _backKey = Input::BackPressed().Add(Bind([this] { Close(_dismissed); }));
}

void PhoneSheet::AddSwitch(const Switch& setting) {
  Ref<Toggle> toggle =
      MakeSheetRow("PhoneSwitch", setting.name, _switches, setting.label)->Get<Toggle>();
  toggle->SetOn(setting.isOn, false);
  toggle->Changed().Add(setting.changed);
}

void PhoneSheet::AddChoice(const Choice& choice, bool isSuggested) {
  MakeSheetRow(isSuggested ? "PhoneSuggestedChoice" : "PhoneChoice", choice.name, _choices)
      ->Get<Button>()
      ->OnClick(Bind([this, chosen = choice.chosen] { Close(chosen); }));
}

void PhoneSheet::Close(std::function<void()> outcome) {
  Object()->Destroy();
  if (outcome) outcome();
  ReturnToGame();
}

/// Makes the window as high as its text, as far as the screen allows, also when it turns.
void PhoneSheet::LateTick() {
  float room = Canvas::Of(*_text->Object())->ScreenSize().y - RoomAroundSheetText;
  float height = std::min(_text->PreferredSize(SheetTextWidth).y, room);
  if (std::exchange(_windowHeight, height) != height) _window->SetPreferred({-1, height});
}

void PhoneSheet::OnDestroyed() { Input::BackPressed().Remove(_backKey); }
