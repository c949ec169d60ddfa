#pragma once

#include <string>
#include <vector>

#include "Scripts/UI/Framework/PopupController.h"

class Image;
class Text;
struct Sprite;

/// Shows the player's next tier: the old medal turns into the new one.
class SinglePlayerLeagueProgressionPopupController : public PopupController {
  FIELDS(PopupController, _medalImages, _transitionAnimator, _startMedal, _updateMedals,
         _startTierText, _endTierText, _titleText, _bodyText)
  METHODS(OnContinuePressed)

 public:
  void Init(int newTier, int prevTier);
  void OnContinuePressed() { ClosePopup(); }

  static std::string GetTextForTier(int tier);
  static std::string GetTextForTierShort(int tier);

 private:
  std::vector<Asset<Sprite>> _medalImages;  // by tier
  Ref<Animator> _transitionAnimator;
  Ref<Image> _startMedal;
  std::vector<Ref<Image>> _updateMedals;  // the new medal, in motion and at rest
  Ref<Text> _startTierText, _endTierText, _titleText, _bodyText;
};
