#pragma once

#include "Engine/Animation/Motion.h"
#include "Engine/Interface/Controls.h"
#include "Scripts/UI/Tooltips/ToolTipAddon.h"

class ItemDisplayAddon;
struct Clip;

/// The tooltip of a chest of the First-Try Treasures: its items, and over the current one the
/// medals.
class FirstTryTreasuresToolTipAddon : public ToolTipAddon {
  FIELDS(ToolTipAddon, _progressBar, _progressBarText, _resetAnimation, _displayAddon)

 public:
  using ToolTipAddon::Init;
  /// An empty `rewardBundleId` hides the items.
  void Init(bool toolTipEnabled, bool progressBarVisible, const std::string& rewardBundleId,
            float progressBarValue, const std::string& progressBarText);
  void ShowProgress(float value, const std::string& text);
  /// Plays the loss of the medals.
  void PlayReset();

 private:
  Ref<Slider> _progressBar;
  Ref<Text> _progressBarText;
  Asset<Clip> _resetAnimation;
  Ref<ItemDisplayAddon> _displayAddon;
};
