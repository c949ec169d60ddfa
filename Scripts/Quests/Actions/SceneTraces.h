#pragma once

#include <functional>

#include "Engine/Scene/SceneObject.h"

class GraphAction;

/// Remembers what a scripted graph has lifted, paused and restricted, and undoes it when the graph
/// ends, for whatever reason.
class SceneTraces : public Component {
  FIELDS(Component)

 public:
  static SceneTraces& Of(const GraphAction& action);

  /// Notes all that `call` lifts above the scrim.
  void Lift(const std::function<void()>& call);
  void RestrictBoard(bool isRestricted) { _isBoardRestricted = isRestricted; }
  void PauseBoard(bool isPaused) { _isBoardPaused = isPaused; }
  void DisableHint(bool isDisabled) { _isHintDisabled = isDisabled; }

 protected:
  void OnDeactivated() override;

 private:
  std::vector<Ref<SceneObject>> _lifted;
  bool _isBoardRestricted = false, _isBoardPaused = false, _isHintDisabled = false;
};
