#pragma once

#include "Engine/Interface/Text.h"
#include "Scripts/SeasonPass/Popups/ISeasonPassAddonPopup.h"

class SeasonPassProgressLevelIcon;

/// Celebrates a new tier of the season. Who has the premium pass plays on; the others are offered
/// it.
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
  Ref<Animator> _rootAnimator;  // "Master" is the last tier's own way to come
  Ref<SeasonPassProgressLevelIcon> _currentProgress;
};
