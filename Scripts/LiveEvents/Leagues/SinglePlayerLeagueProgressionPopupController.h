#pragma once

#include <string>
#include <vector>

#include "Scripts/UI/Framework/PopupController.h"

class Image;
class Text;
struct Sprite;

/// Tells the player in which tier he plays next: a medal turns into the other one.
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
  std::vector<Ref<Image>> _updateMedals;  // the same new one, on its way and where it stays
  Ref<Text> _startTierText, _endTierText, _titleText, _bodyText;
};
