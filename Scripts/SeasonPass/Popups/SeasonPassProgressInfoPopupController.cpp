#include "Scripts/SeasonPass/Popups/SeasonPassProgressInfoPopupController.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/SeasonPass/Popups/PremiumPassOffers.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/SeasonPass/Themes/SeasonPassThemeManager.h"
#include "Scripts/SeasonPass/Track/SeasonPassMainPopupController.h"
#include "Scripts/SeasonPass/Track/SeasonPassProgressLevelIcon.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(SeasonPassProgressInfoPopupController)

std::string SeasonPassProgressInfoPopupController::GetTierName(Tier tier) {
  return LanguageManager::GetLocalizedText("Battle_Pass_Progress_Tier_" + ToText(tier));
}

std::string SeasonPassProgressInfoPopupController::GetContentForTier(Tier tier, bool hasPurchased) {
  return LanguageManager::GetLocalizedText("Battle_Pass_Progress_Prompt_" + ToText(tier) +
                                           (hasPurchased ? "_Paid" : ""));
}

void SeasonPassProgressInfoPopupController::Init(int newTier) {
  if (newTier <= 0 || !SeasonPass()->CurrentEvent() || !SeasonPass()->IsEventActive())
    return OnCancel();
  Tier tier = static_cast<Tier>(std::min(newTier, static_cast<int>(Tier::Master)));
  bool hasPass = SeasonPass()->HasPremiumPass();
  int level = SeasonPass()->CurrentEventData()->currentLevelIndex + 1;  // the first of the tier
  _currentProgress->Init(std::min(level, SeasonPass()->CurrentEvent()->LevelCount() - 1),
                         static_cast<int>(tier));
  _rootAnimator->SetTrigger(tier == Tier::Master ? "Master" : "Default");
  _headerText->SetText(SeasonPassThemeManager::GetSeasonName());
  _tierText->SetText(GetTierName(tier));
  _progressContent->SetText(GetContentForTier(tier, hasPass));
  _learnMoreText->SetTerm(hasPass ? "Continue" : "Battle_Pass_Progress_Prompt_Button");
  PopupController::Init();
}

void SeasonPassProgressInfoPopupController::OnLearnMorePressed() {
  bool isActive = SeasonPass()->CurrentEvent() && SeasonPass()->IsEventActive();
  if (isActive && SeasonPass()->HasPremiumPass()) {
    MetaGameModeUtils::OnPlayButton();
    UIManager::Instance()->ClosePopupsOfType<SeasonPassMainPopupController>();
  } else if (isActive) {
    ShowPopup<SeasonPassBenefitsPopupController>();
  }
  OnCancel();
}
