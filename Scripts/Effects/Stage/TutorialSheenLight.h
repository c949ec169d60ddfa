#pragma once

#include "Scripts/Board/Model/UniqueList.h"
#include "Scripts/Effects/Stage/SheenLight.h"

struct LevelEvent;

/// A tutorial's hint for a player who hesitates: lifts the pieces that can now be matched for an
/// objective above the scrim, and sweeps a light over them. Tutorials find it by its name.
class TutorialSheenLight : public Component {
  FIELDS(Component, _waitTime, _duration, _light)
  METHODS(Sheen, Stop)

 public:
  /// Gives hints until the level ends or `Stop` is called.
  void Sheen();
  void Stop();
  /// Puts all lifted pieces down. The light moves on.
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
