/*
 * Puts one item into the first icon and text slot, starts the reward music and opens the popup.
 * Closing runs through OnCancel, which stops the effects and raises the closing event, while the
 * caller's callback waits until the popup is destroyed.
 */
#include "Scripts/UI/Items/ExplicitRewardsPopup.h"

#include "Engine/Data/Register.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/LevelFlow/Rewards/ProgressionBonusPopup.h"
#include "Scripts/UI/Items/Items.h"

REGISTER(ExplicitRewardsPopup)

void ExplicitRewardsPopup::Init(const std::string& itemKey, int itemCount,
                                std::function<void()> callback) {
  // Stored before the check, so that the caller is also called back when there is nothing to show.
  _callback = std::move(callback);
  if (itemCount == 0 || itemKey.empty()) {
    DebugLog::LogError("No items in passed bundle ");
    return OnCancel();
  }
  if (!_itemImages.empty()) Items::ShowIcon(_itemImages[0], itemKey);
  if (!_itemTexts.empty()) ShowCount(*_itemTexts[0], itemKey, itemCount);
  if (AudioManager::Exists()) {
    AudioManager::Instance()->GlobalMusicPlayer()->PlayMusicThenMapMusic(
        AudioIdentifier::PROGRESSION_CHEST_INTRO);
  }
  _itemTitleText->SetText(Localize(_titleKey, Localize(_namePrefix + itemKey)));
  _itemDescrText->SetTerm(_descPrefix + itemKey);
  PopupController::Init();
}

void ExplicitRewardsPopup::ShowCount(Text& label, const std::string& itemKey, int itemCount) {
  bool isCoins = itemKey == Constants::HardCurrencyId;
  label.SetText(
      Items::AmountText(itemKey, itemCount, Items::Duration::LongMinutes, isCoins ? "" : "x"));
  // Coins show their amount without a prefix, even a single one. Other items need more than one: 1
  // hides the label, 3 gives "x3".
  label.Object()->SetActive(isCoins || itemCount > 1);
}

void ExplicitRewardsPopup::OnCancel() {
  for (const Ref<Particles>& effect : _itemPfx) effect->Stop(true);
  ClosePopup([] { Events::Raise(ProgressionBonusPopupClosedEvent()); });
}

void ExplicitRewardsPopup::OnDestroyed() {
  // The member is emptied before the call, so the callback cannot run twice.
  if (auto callback = std::exchange(_callback, nullptr)) callback();
  PopupController::OnDestroyed();
}
