/*
 * Sets a badge's number and picks the animation that fits the change.
 */
#include "Scripts/UI/Kit/BadgeAddon.h"

#include "Engine/Data/Register.h"

REGISTER(BadgeAddon)

void BadgeAddon::UpdateBadge(bool enable, int count) {
  bool isShown = enable && count != 0;
  std::string text = std::to_string(count);
  bool isSame = isShown ? _badgeText->GetText() == text : true;
  if (isShown == _isBadgeActive && isSame) return;
  if (isShown) _badgeText->SetText(text);
  // From 0 to 3 expands, 3 to 5 pulses, 5 to 0 collapses.
  GetAnimator()->SetTrigger(!isShown ? "Collapse" : _isBadgeActive ? "Pulse" : "Expand");
  _isBadgeActive = isShown;
}

void BadgeAddon::StateBehaviorOnExit(const std::string& stringValue, Animator&) {
  // The number stays until the collapse ends, unless the badge is shown again.
  if (stringValue == "Collapse" && !_isBadgeActive) _badgeText->SetText("");
}
