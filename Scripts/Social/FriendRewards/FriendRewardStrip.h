#pragma once

#include <string>

#include "Engine/Content/Template.h"
#include "Engine/Scene/SceneObject.h"

class ProgressBarAddon;
class Text;
class ToolTipAddon;

/// Shows how near the player is to the next present for having many friends. When one is due,
/// closes the popup, and a scene gives the present.
class FriendRewardStrip : public Component {
  FIELDS(Component, _progressBarAddon, _toolTipAddon, _progressDescriptionText, _allEarned,
         _vanityRewardSequence)

 public:
  /// Called each time the list of friends is shown.
  void Show();
  void Cleanup();

  /// The key of the text that describes a present.
  static std::string GetViralRewardDescription(const std::string& rewardItem);

 private:
  void ShowWay(int required, int friends, const std::string& rewardItem);
  void StartVanityQuest();

  Ref<ProgressBarAddon> _progressBarAddon;
  Ref<ToolTipAddon> _toolTipAddon;
  Ref<Text> _progressDescriptionText;
  Ref<SceneObject> _allEarned;
  Asset<Template> _vanityRewardSequence;
};
