#include "Scripts/Map/Decorations/Selection/ItemSelectTimer.h"

#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Parts.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(ItemSelectTimer)

constexpr float FillSeconds = 0.5f, FadeSeconds = 0.25f;

void ItemSelectTimer::OnCreated() {
  ComponentController::OnCreated();
  _bgImage->Object()->SetActive(false);
}

void ItemSelectTimer::Init(Vector2 screenPosition, std::function<void()> callback) {
  Object()->SetPosition(GameCanvas::Instance()->ScreenToCanvasPosition(Vector3(screenPosition)));
  Events::AddListener(this, &ItemSelectTimer::OnItemSelectTimer);
  StartRoutine(&ItemSelectTimer::Fill, std::move(callback));
}

Task<> ItemSelectTimer::Fill(std::function<void()> callback) {
  _image->SetFillAmount(0);
  co_await NextFrame();
  _bgImage->Object()->SetActive(true);
  co_await Motions::FillTo(_image->Object(), 1, FillSeconds);
  co_await Motions::FadeTo(_image->Object(), 0, FadeSeconds);
  if (callback) callback();
  UIManager::Instance()->ReleaseComponent(Object());
}

void ItemSelectTimer::OnItemSelectTimer(const ItemSelectTimerEvent& event) {
  if (!event.enabled) UIManager::Instance()->ReleaseComponent(Object());
}
