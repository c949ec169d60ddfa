#pragma once

#include <functional>

#include "Engine/Scene/SceneObject.h"

class GraphAction;

/// Stands beside a scripted graph and remembers what it has lifted, paused and restricted. What is
/// still so when the graph goes, however it ends, is put back.
class SceneTraces : public Component {
  FIELDS(Component)

 public:
  static SceneTraces& Of(const GraphAction& action);

  /// Notes all that the call lifts above the darkness.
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
