#include "Scripts/Store/Ads/BeforeWatchingPopupController.h"

#include "Engine/Data/Register.h"

REGISTER(BeforeWatchingPopupController)

void BeforeWatchingPopupController::Init(const AdReward&, std::function<void()> onStart,
                                         const std::string& variant) {
  for (const Ref<SceneObject>& look : variants) look->SetActive(look->Name() == variant);
  _onStart = std::move(onStart);
  PopupController::Init();
}

void BeforeWatchingPopupController::OnStart() {
  if (auto onStart = std::exchange(_onStart, nullptr)) onStart();
  ClosePopup();
}
