#include "Scripts/Quests/Chapters/EndOfDayPopupController.h"

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/UI/Items/Items.h"

REGISTER(EndOfDayPopupController)

void EndOfDayPopupController::Init(const RewardMap& rewards) {
  int most = static_cast<int>(_rewardImages.size());
  int given = static_cast<int>(rewards.size());
  if (given > most)
    DebugLog::LogError(
        Format("Only support {0} rewards right now, given rewards are {1}", most, given));
  _numRewards = std::min(given, most);
  for (int i = 0; i < _numRewards; ++i) {
    const auto& [itemId, amount] = *(rewards.begin() + i);
    Items::ShowIcon(_rewardImages[i], itemId);
    _rewardTexts[i]->SetText(Items::AmountText(itemId, amount, Items::Duration::ShortMinutes));
  }
  PopupController::Init();
}

void EndOfDayPopupController::OnConfirm() {
  if (int revealed = std::exchange(_numRewards, 0)) {
    _rewardAnimator->SetBool(Format("Reward_{0}", revealed), true);
    _btnText->SetText(Localize("Continue"));
    if (AudioManager::Exists())
      AudioManager::Instance()->GlobalMusicPlayer()->PlayMusicThenMapMusic(
          AudioIdentifier::END_OF_DAY_JINGLE);
    return;
  }
  ClosePopup();
  for (const Ref<Particles>& effect : _rewardPfx) effect->Stop(true);
}
