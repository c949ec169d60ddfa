#pragma once

#include "Scripts/Board/Model/UniqueList.h"
#include "Scripts/Effects/Stage/SheenLight.h"

struct LevelEvent;

/// A tutorial's hint for a player who hesitates: the pieces that would count for an objective right
/// now are lifted above the scrim, and a light sweeps over them. Tutorials find it by its name.
class TutorialSheenLight : public Component {
  FIELDS(Component, _waitTime, _duration, _light)
  METHODS(Sheen, Stop)

 public:
  /// From now on, until the level ends or `Stop` is called.
  void Sheen();
  void Stop();
  /// Puts down all that it has lifted; the light goes on its way.
  void Clear();

 protected:
  void OnActivated() override;

 private:
  void OnLevelEvent(const LevelEvent& event);
  Task<> DoSheen();
  Task<> AwaitHesitation();
  void LiftMatchingObjectives();
  Task<> Sweep();

  float _waitTime = 5, _duration = 2;
  Ref<SheenLight> _light;

  float _timer = 0;
  Pieces _pieces;
};
