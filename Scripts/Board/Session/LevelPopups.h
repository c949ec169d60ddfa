#pragma once

#include "Scripts/UI/Framework/UIManager.h"

/// Opens a popup in a level's task. None if it cannot be opened, or there is no interface.
///   auto popup = co_await OpenLevelPopup<PreFailPopupController>();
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
