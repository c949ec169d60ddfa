#include "Scripts/LiveEvents/FirstTryTreasures/FirstTryTreasuresToolTipAddon.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Components/ClipAnimation.h"
#include "Scripts/UI/Items/ItemDisplayAddon.h"

REGISTER(FirstTryTreasuresToolTipAddon)

void FirstTryTreasuresToolTipAddon::Init(bool toolTipEnabled, bool progressBarVisible,
                                         const std::string& rewardBundleId, float progressBarValue,
                                         const std::string& progressBarText) {
  SetToolTipEnabled(toolTipEnabled);
  _displayAddon->Object()->SetActive(!rewardBundleId.empty());
  if (!rewardBundleId.empty()) _displayAddon->Init(rewardBundleId, true);
  _progressBar->Object()->SetActive(progressBarVisible);
  ShowProgress(progressBarValue, progressBarText);
}

void FirstTryTreasuresToolTipAddon::ShowProgress(float value, const std::string& text) {
  _progressBar->SetValue(value, false);
  _progressBarText->SetText(text);
}

void FirstTryTreasuresToolTipAddon::PlayReset() {
  _progressBar->Object()->GetOrAdd<ClipAnimation>()->Play(_resetAnimation.Get());
}
