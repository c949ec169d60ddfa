#include "Scripts/Effects/Stage/WrapperSheenLight.h"

#include "Engine/Data/Register.h"
#include "Engine/Drawing/Renderer.h"
#include "Engine/Scene/World.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/Board/Session/BoardEvents.h"

REGISTER(WrapperSheenLight)

namespace {

constexpr const char* SheenTag = "Sheen";

}  // namespace

void WrapperSheenLight::OnActivated() {
  _light->PutBack();
  Events::AddListenerWhileActive(this, &WrapperSheenLight::OnBoardStateEvent);
  Events::AddListenerWhileActive(this, &WrapperSheenLight::OnLevelEvent);
}

void WrapperSheenLight::OnBoardStateEvent(const BoardStateEvent& event) {
  if (event.Event != BoardStateEvent::StateEvent::LEAVING_INIT || !World::FindByTag(SheenTag))
    return;
  StopRoutines();
  EndSweep();
  StartRoutine(&WrapperSheenLight::DoSheen);
}

Task<> WrapperSheenLight::DoSheen() {
  for (;;) {
    BeginSweep();
    co_await RealSeconds(_duration);
    EndSweep();
    while (_timer < _waitTime) {
      ++_timer;
      co_await RealSeconds(1);
    }
    _timer = 0;
  }
}

void WrapperSheenLight::BeginSweep() {
  for (const Ref<SceneObject>& object : World::FindAllByTag(SheenTag)) {
    for (const Ref<SpriteRenderer>& picture : object->GetAllBelow<SpriteRenderer>()) {
      picture->SetMaterial(_material.Get());
      _shiny.push_back(picture);
    }
  }
  _light->Sweep(_shiny, _duration, SheenLight::Pace::RealTime);
}

void WrapperSheenLight::EndSweep() {
  if (_light) _light->PutBack();
  for (const Ref<SpriteRenderer>& picture : std::exchange(_shiny, {})) {
    if (picture) picture->SetMaterial(nullptr);
  }
}
