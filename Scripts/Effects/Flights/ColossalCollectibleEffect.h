#pragma once

#include <functional>
#include <string>

#include "Engine/Scene/SceneObject.h"
#include "Scripts/Effects/Flights/FlightTarget.h"

class Figure;
class ParticlesEmissionEnabler;

/// A colossal collectible shoots up out of the board, flies across it and into its counter. The
/// figure's animations contain the movement; this only places them.
class ColossalCollectibleEffect : public Component {
  FIELDS(Component, _figure, _emitters, _twoMenXOffset, _fourMenYOffset)

 public:
  /// `index` counts from 1. From the fifth on, figures only shoot up.
  void Init(int index, int total, const FlightTarget& destination,
            std::function<void()> onComplete);

 protected:
  void LateTick() override;

 private:
  Task<> Fly(int index, int total, FlightTarget destination, std::function<void()> onComplete);
  Task<> Play(std::string animation, int order);
  Vector3 Spot(int index, int total) const;

  Ref<Figure> _figure;
  Ref<ParticlesEmissionEnabler> _emitters;
  float _twoMenXOffset = 0, _fourMenYOffset = 0;
};
