#include "Scripts/Analytics/Interface/InteractableAnalytics.h"

#include "Engine/Core/Format.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/Register.h"
#include "Engine/Scene/HookLists.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/LevelEditor/LevelEditorManager.h"

REGISTER(InteractableAnalytics)

using StringExtensions::ToLower;

namespace {

std::string Without(std::string text, std::string_view part) {
  if (part.empty()) return text;
  for (auto at = text.find(part); at != std::string::npos; at = text.find(part, at))
    text.erase(at, part.size());
  return text;
}

/// The name of a class or an object without the parts that only say its kind:
/// "SettingsPopupController" is "settings", "TeamTab" is "team".
std::string Sanitize(std::string name) {
  for (std::string_view kind :
       {"Popup_", "Btn_", "Tog_", "(Clone)", "Popup", "Tab", "HUD", "Widget", "Controller"}) {
    name = Without(std::move(name), kind);
  }
  return ToLower(name);
}

/// The kind that a class name contains: "popup", or "hud" for a `MapHUD`.
std::string TypeOf(const std::string& className) {
  std::string type = Without(Without(ToLower(className), Sanitize(className)), "controller");
  return type.empty() ? "popup" : type;
}

std::string NameOf(const Component& control) {
  const std::string& name = control.Object()->Name();
  return Sanitize(name.empty() ? std::string(control.GetClass().Name()) : name);
}

}  // namespace

void InteractableAnalytics::Initialize(const Ref<InteractableUIElement>& element) {
  _className = element->GetClass().Name();
  Events::AddListener(this, &InteractableAnalytics::OnAppEvent);
  Record("show");
}

/// Waits for the end of the first frame, when the element has made all its buttons.
void InteractableAnalytics::LateTick() {
  HookLists::Rest(*this);
  if (_className.empty()) return;  // a popup's frame without a popup
  for (const Ref<Button>& button : Object()->GetAllBelow<Button>(true)) {
    if (_buttonListeners.contains(button)) continue;
    _buttonListeners[button] = button->OnClick(
        [this, &button = *button] { Record("gui_click", "gui_clicks", NameOf(button)); });
  }
}

void InteractableAnalytics::OnDestroyed() {
  for (const auto& [button, listener] : std::exchange(_buttonListeners, {})) {
    if (button) button->Clicked().Remove(listener);
  }
  if (!_className.empty() && !_isQuitting && !LevelEditorManager::IsEditMode)
    Record("hide", "toggle_states", CountToggleStates());
}

/// Elements that are open when the game ends are not recorded as hidden.
void InteractableAnalytics::OnAppEvent(const AppEvent& event) {
  if (event.EventType == AppEvent::Type::Terminated) _isQuitting = true;
}

void InteractableAnalytics::Record(const char* interaction, const char* detail,
                                   const std::string& value) const {
  AnalyticsManager::RecordEvent(AnalyticsManager::gui_interaction,
                                {{"interaction", interaction},
                                 {"gui_class", Sanitize(_className)},
                                 {"gui_type", TypeOf(_className)},
                                 {detail, UnlessEmpty(value)}});
}

std::string InteractableAnalytics::CountToggleStates() const {
  EventParams counts;
  for (const Ref<Toggle>& toggle : Object()->GetAllBelow<Toggle>(true)) {
    counts.Increment(NameOf(*toggle) + "_" + TrueOrFalse(toggle->IsOn()));
  }
  return WriteJson(ValueMap(counts));
}
