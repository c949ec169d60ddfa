#pragma once

#include "Scripts/UI/Framework/UIManager.h"

/// For the level's tasks: `auto popup = co_await OpenLevelPopup<PreFailPopupController>();`.
/// Answers none when the popup cannot be opened, also where there is no interface at all.
template <class T>
Answer<Ref<T>> OpenLevelPopup() {
  Answer<Ref<T>> opened;
  Completion<Ref<T>> answer = opened;
  if (UIManager::Exists())
    UIManager::Instance()->OpenPopup<T>([answer](Ref<T> popup) { answer(popup); });
  else
    answer(nullptr);
  return opened;
}
