#include "Scripts/Map/Hud/MapLivesPanel.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Record/PlayerEvents.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/CakeParty/LadderEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Social/MailManager.h"

REGISTER(MapLivesPanel)

namespace {

constexpr float SecondsBetweenUpdates = 0.1f;

bool IsInLadder() { return HasAny(MetaGameModeUtils::CurrentMode(), MetaGameMode::LADDER); }

/// Empty if none is active.
std::string ActiveLadderId() {
  Ref<LadderEventManager> ladder = PlayerEventManager::Get<LadderEventManager>();
  return ladder && ladder->IsEventActive() ? ladder->CurrentEvent()->Id : "";
}

bool HasLivesInMail() {
  return GameManager::Exists() && MailManager::Instance().GetAvailableMailWithLives() != nullptr;
}

}  // namespace

void MapLivesPanel::OnActivated() {
  _unlimitedLives->Object()->SetActive(false);
  _lifeLifter->Object()->SetActive(false);
  _localizedFullText = Localize("Full");
  UpdateLivesHUD();
  Events::AddListenerWhileActive(this, &MapLivesPanel::OnUpdate<PlayerDataLoadedEvent>);
  Events::AddListenerWhileActive(this, &MapLivesPanel::OnUpdate<PlayerLivesUpdatedEvent>);
  Events::AddListenerWhileActive(this, &MapLivesPanel::OnUpdate<MetaGameModeUpdatedEvent>);
  Events::AddListenerWhileActive(this, &MapLivesPanel::OnUpdate<MailUpdatedEvent>);
  Events::AddListenerWhileActive(this, &MapLivesPanel::OnResetPlayer);
  _timerRoutine = StartRoutine(&MapLivesPanel::UpdateLivesPanel);
}

void MapLivesPanel::OnResetPlayer(const ResetPlayerEvent&) {
  _timerRoutine.Stop();
  Events::RemoveListener(this, &MapLivesPanel::OnUpdate<PlayerLivesUpdatedEvent>);
}

void MapLivesPanel::UpdateLivesHUD() {
  if (isWaitingForReward || !PlayerPersistenceManager::IsPlayerLoaded()) return;
  auto showMail = [this](bool isShown) {
    if (_liveInboxIndicator) _liveInboxIndicator->Object()->SetActive(isShown);
  };
  if (IsInLadder()) {
    std::string ladder = ActiveLadderId();
    if (ladder.empty()) return;
    _lives->SetText(ToText(ThePlayer().GetEventLives(ladder)));
    return showMail(false);
  }
  bool isUnlimited = ThePlayer().HasInfiniteLives();
  _lives->SetText(isUnlimited ? "" : ToText(ThePlayer().CurrentLives()));
  _unlimitedLives->Object()->SetActive(isUnlimited);
  _lifeLifter->Object()->SetActive(!isUnlimited && ThePlayer().HasLifeBooster());
  showMail(!isUnlimited && ThePlayer().CurrentLives() < 1 && HasLivesInMail());
}

Task<> MapLivesPanel::UpdateLivesPanel() {
  for (;; co_await Seconds(SecondsBetweenUpdates)) {
    if (PlayerPersistenceManager::IsPlayerLoaded()) _timer->SetText(TimerText());
  }
}

std::string MapLivesPanel::TimerText() const {
  auto left = [](std::int64_t end) {
    return PlayerClockManager::GetFormattedTimeLeftForLives(end);
  };
  if (IsInLadder()) {
    std::string ladder = ActiveLadderId();
    if (ladder.empty()) return "";
    bool isFull = ThePlayer().GetEventLives(ladder) == ThePlayer().GetMaxEventLives(ladder);
    return isFull ? _localizedFullText
                  : left(PlayerEventData::GetEventData(ladder).nextEventLifeMs);
  }
  if (ThePlayer().HasInfiniteLives()) return left(PlayerRecord().unlimitedLivesMs);
  return ThePlayer().HasMaxLives() ? _localizedFullText : left(PlayerRecord().nextLifeMs);
}
