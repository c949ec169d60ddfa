#include "Scripts/Teams/Boards/GlobalFoodTruckTopPlaceDisplay.h"

#include <cmath>

#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Teams/Boards/ShowOtherTeam.h"
#include "Scripts/Teams/Boards/TruckComponent.h"
#include "Scripts/Teams/Events/TeamGlobalLeaderboardEventManager.h"
#include "Scripts/Teams/Screens/GuildTeamInfoPopupController.h"

REGISTER(GlobalFoodTruckTopPlaceDisplay)

namespace {

constexpr float FadeSeconds = 0.25f, GrowSeconds = 0.75f;

}  // namespace

void GlobalFoodTruckTopPlaceDisplay::Refresh(const GlobalEventLeaderboardEntry& entry, bool isInit,
                                             Spinner spinner) {
  _entry = entry;
  _showLoadingSpinner = std::move(spinner);
  _tipObject->SetActive(entry.Score >= 0);
  _tipText->SetText(GetScoreStringSimplified(entry.Score));

  auto championship = PlayerEventManager::Get<TeamGlobalLeaderboardEventManager>();
  if (championship && !championship->FreeTruckColorMapping.contains(entry.UserId))
    championship->FreeTruckColorMapping[entry.UserId] = championship->GetNextFreeTruckColor();
  if (!entry.TeamData)
    return DebugLog::LogError(
        Format("[GlobalFoodTruckTopPlaceDisplay][Refresh] entry.TeamData is null. "
               "entry.UserId={0}, name={1}",
               entry.UserId, entry.Name));
  _truckComponent->Init({.rank = entry.TeamData->LatestGlobalEventRank,
                         .teamId = entry.UserId,
                         .forceUpdate = isInit,
                         .onUpdated =
                             [=, this] {
                               if (!isInit) FadeOut();
                             },
                         .alreadyCompleted = [this] { ShowWhole(); }});
  _isInitialized |= isInit;
}

void GlobalFoodTruckTopPlaceDisplay::ShowWhole() {
  if (!_isComplete) return;
  Get<CanvasGroup>()->SetAlpha(1);
  _truckComponent->Object()->SetLocalScale({1, 1, 1});
}

void GlobalFoodTruckTopPlaceDisplay::AnimateIn(float delay) {
  Get<CanvasGroup>()->SetAlpha(0);
  Motions::FadeTo(Object(), 1, FadeSeconds).From(0.f).Delay(delay);
  Motions::ScaleTo(_truckComponent->Object(), {1, 1, 1}, GrowSeconds)
      .From({0.75f, 0.75f, 1})
      .Delay(delay)
      .Ease(Easing::OutElastic)
      .OnEnd([this] { _isComplete = true; });
}

void GlobalFoodTruckTopPlaceDisplay::FadeOut() {
  Motions::FadeTo(Object(), 0, FadeSeconds).From(1.f).OnEnd([this] { AnimateIn(); });
}

void GlobalFoodTruckTopPlaceDisplay::OnEntryTapped() {
  AudioManager::TryPlaySound(AudioIdentifier::BUTTON_CLICK);
  if (_entry.UserId.empty() || _entry.UserId == TeamManager::Instance().TeamId()) return;
  Spinner spinner = _showLoadingSpinner;
  spinner(true);
  ShowOtherTeam<GuildTeamInfoPopupControllerExtended>(this, _entry.UserId, [=] { spinner(false); });
}

std::string GlobalFoodTruckTopPlaceDisplay::GetScoreStringSimplified(int score) {
  constexpr int Thousand = 1000, Million = 1'000'000;
  constexpr int LastThousands = 999'998, LastMillions = 999'999'998;
  if (score < Thousand || score > LastMillions) return ToText(score);
  bool isMillions = score > LastThousands;
  float shown = static_cast<float>(score) / static_cast<float>(isMillions ? Million : Thousand);
  return Format("{0:0.#}", std::nearbyint(static_cast<double>(shown) * 10) / 10) +
         Localize(isMillions ? "m_million" : "k_thousand");
}
