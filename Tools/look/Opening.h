#pragma once

#include "Scripts/UI/Framework/UIManager.h"

class Visit;

/// Waits for the game's interface, opens a popup as the game would, and waits until it is made, but
/// not yet visible.
Ref<PopupController> OpenPopup(Visit& visit, const Class& type, PopupOptions options = {});

/// For words that open a popup with made-up data: `Open<RewardPopup>(visit)->Init(rewards)`.
template <class T>
Ref<T> Open(Visit& visit) {
  return static_cast<T*>(OpenPopup(visit, Class::Of<T>()).Get());
}
