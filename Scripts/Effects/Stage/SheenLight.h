#pragma once

#include <vector>

#include "Engine/Scene/SceneObject.h"

class SpriteRenderer;

/// A light that crosses the board from left to right. Pictures with a sheen material glint while
/// it passes them. It is switched off between two sweeps.
class SheenLight : public Component {
  FIELDS(Component)

 public:
  using Pictures = std::vector<Ref<SpriteRenderer>>;
  enum class Pace { GameTime, RealTime };

  /// The light stays at the end of its way until `PutBack`.
  void Sweep(Pictures pictures, float seconds, Pace pace);
  /// Switches the light off and puts it back to its start.
  void PutBack();

 protected:
  void LateTick() override;

 private:
  static void Shine(const Ref<SpriteRenderer>& picture, float amount);

  Pictures _pictures;
};
