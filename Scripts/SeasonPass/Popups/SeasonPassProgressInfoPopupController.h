#pragma once

#include "Engine/Interface/Text.h"
#include "Scripts/SeasonPass/Popups/ISeasonPassAddonPopup.h"

class SeasonPassProgressLevelIcon;

/// Celebrates a new tier of the season, and offers the premium pass to players without it.
class SeasonPassProgressInfoPopupController : public ISeasonPassAddonPopup {
  FIELDS(ISeasonPassAddonPopup, _headerText, _tierText, _progressContent, _learnMoreText,
         _rootAnimator, _currentProgress)
  METHODS(OnLearnMorePressed)

 public:
  INNER_ENUM(Tier, Bronze, Silver, Gold, Diamond, Master)

  void Init(int newTier);
  void OnLearnMorePressed();

 private:
  static std::string GetTierName(Tier tier);
  static std::string GetContentForTier(Tier tier, bool hasPurchased);

  Ref<Text> _headerText, _tierText, _progressContent, _learnMoreText;
  Ref<Animator> _rootAnimator;  // "Master" is for the last tier
  Ref<SeasonPassProgressLevelIcon> _currentProgress;
};
