#pragma once

#include <string>

#include "Engine/Content/Template.h"
#include "Engine/Scene/SceneObject.h"

class ProgressBarAddon;
class Text;
class ToolTipAddon;

/// Above the list of friends: how near the player is to the next present for having many. When he
/// has enough of them, the popup closes and a scene hands it over.
class FriendRewardStrip : public Component {
  FIELDS(Component, _progressBarAddon, _toolTipAddon, _progressDescriptionText, _allEarned,
         _vanityRewardSequence)

 public:
  /// Each time the list is shown. The popup closes when a present is due.
  void Show();
  void Cleanup();

  /// Names what a present is.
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
