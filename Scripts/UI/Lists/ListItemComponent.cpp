#include "Scripts/UI/Lists/ListItemComponent.h"

#include "Engine/Data/Register.h"
#include "Engine/Time/Timers.h"
#include "Scripts/UI/Framework/LayoutHelpers.h"

REGISTER(ListItemComponent)

void ListItemComponent::OnActivated() {
  if (_compState != ListComponentState::Init) ShowState();
}

void ListItemComponent::SetComponentState(ListComponentState state) {
  _compState = state;
  ShowState();
}

void ListItemComponent::ShowState() {
  if (_animator)
    _animator->SetTrigger(_compState == ListComponentState::Collapsed ? "Collapsed" : "Expanded");
}

void ListItemComponent::DelayExpand(int order, std::function<void()> callback) {
  _callback = std::move(callback);
  Timers::After(_expandDelay * static_cast<float>(order), BindActive([this] { Expand(); }));
}

void ListItemComponent::Expand() {
  if (_animator && _compState == ListComponentState::Collapsed) _animator->SetTrigger("Expand");
}

void ListItemComponent::DelayCollapse(std::function<void()> callback) {
  _callback = std::move(callback);
  Timers::After(_collapseDelay, BindActive([this] { Collapse(); }));
}

void ListItemComponent::Collapse() {
  if (_animator && _compState == ListComponentState::Expanded) _animator->SetTrigger("Collapse");
}

void ListItemComponent::StateBehaviorOnEnter(const std::string& stringValue, Animator&) {
  if (stringValue == "Init" && _compState != ListComponentState::Init) ShowState();
  if (stringValue == "Collapse") SetInteractablesEnabled(false);
  if (stringValue == "Collapse" || stringValue == "Expand")
    Events::Raise(ForceRebuildRectTransEvent{{}, true});
}

void ListItemComponent::StateBehaviorOnExit(const std::string& stringValue, Animator&) {
  if (stringValue != "Collapse" && stringValue != "Expand") return;
  bool isOpen = stringValue == "Expand";
  _compState = isOpen ? ListComponentState::Expanded : ListComponentState::Collapsed;
  if (isOpen) SetInteractablesEnabled(true);
  Events::Raise(ForceRebuildRectTransEvent{{}, false});
  if (auto callback = _callback) callback();
}
