#include "Scripts/LiveEvents/DailyLogin/DailyPrizeComponent.h"

#include <algorithm>

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Particles.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/UI/Items/Items.h"

REGISTER(DailyPrizeComponent)

void DailyPrizeComponent::Init(const RewardMap& prizeItems) {
  constexpr int MostPrizes = 6;
  int given = static_cast<int>(prizeItems.size());
  if (given == 0) return DebugLog::LogError("No prizes defined for daily spin");
  if (given > MostPrizes) {
    DebugLog::LogError(Format("Only support 6 prizes right now, given prizes are {0}", given));
  }
  _prizeItems = prizeItems;
  _numPrizes = std::min(given, MostPrizes);
  _jackpot->SetEnabled(_numPrizes > 1);
  if (_numPrizes == 1) {
    ShowPrize(0);
    const auto& [itemId, amount] = *_prizeItems.begin();
    _prizeTexts[0]->Object()->SetActive(amount > 1);
    _singlePrizeCanvasGroup->SetAlpha(1);
  }
  ComponentController::Init();
}

void DailyPrizeComponent::ShowPrize(std::size_t place) {
  const auto& [itemId, amount] = _prizeItems.begin()[place];
  Items::ShowIcon(_prizeImages[place], itemId);
  const char* prefix = itemId == Constants::HardCurrencyId ? "" : "x";
  _prizeTexts[place]->SetText(
      Items::AmountText(itemId, amount, Items::Duration::ShortMinutes, prefix));
}

void DailyPrizeComponent::PresentPrize() {
  if (_numPrizes == 0) return;
  for (int place = 0; _numPrizes > 1 && place < _numPrizes; ++place) ShowPrize(place);
  _animator->SetEnabled(true);
  _animator->SetTrigger(_numPrizes > 1 ? "Prize_6" : "Prize_1");
}

void DailyPrizeComponent::ClearParticles() {
  for (const Ref<Particles>& particles : _particleSystems) particles->Stop(true);
}
