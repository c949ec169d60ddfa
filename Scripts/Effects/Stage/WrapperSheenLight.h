#pragma once

#include "Engine/Content/Asset.h"
#include "Scripts/Effects/Stage/SheenLight.h"

class Material;
struct BoardStateEvent;
struct LevelEvent;

/// Sweeps a light over everything tagged "Sheen" when nothing has happened for a while. Runs on
/// real time.
class WrapperSheenLight : public Component {
  FIELDS(Component, _waitTime, _duration, _light, _material)

 protected:
  void OnActivated() override;
  void OnDeactivated() override { EndSweep(); }

 private:
  void OnBoardStateEvent(const BoardStateEvent& event);
  void OnLevelEvent(const LevelEvent&) { _timer = 0; }
  Task<> DoSheen();
  void BeginSweep();
  void EndSweep();

  float _waitTime = 5, _duration = 2;
  Ref<SheenLight> _light;
  Asset<Material> _material;  // set only in a sweep: plain pictures are drawn in one batch

  float _timer = 0;
  SheenLight::Pictures _shiny;
};
