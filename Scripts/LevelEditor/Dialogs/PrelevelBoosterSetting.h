#pragma once

#include "Scripts/LevelEditor/Dialogs/BoosterListPanel.h"

class Button;
class Text;
class TextField;

/// Which boosters the player may take into the level, and after how many moves they are placed. In
/// apply mode, it chooses those for the next test play.
class PrelevelBoosterSetting : public BoosterListPanel {
  FIELDS(BoosterListPanel, _onlyEditing, _onlyApplying, _hotStreakInputField, _hotStreakOutputLabel,
         _delayMovesInputField, _delayMovesOutputLabel)
  METHODS(OnInputMovesDelay, OnInputHotStreakTier, OnPlay)

 public:
  PrelevelBoosterSetting();

  void Init(bool isApplyMode);
  /// Switches a booster of the next test plays on or off.
  void ApplyOrUnApplyBooster(const std::string& name);
  void OnInputMovesDelay();
  void OnInputHotStreakTier();
  void OnPlay();

 protected:
  void DrawAllBoosters() override;

 private:
  void ShowMovesDelay();
  void ShowHotStreakTier();

  std::vector<Ref<SceneObject>> _onlyEditing, _onlyApplying;  ///< shown in one mode
  Ref<TextField> _hotStreakInputField, _delayMovesInputField;
  Ref<Text> _hotStreakOutputLabel, _delayMovesOutputLabel;
  bool _isApplyMode = false;
};
