#include "Scripts/LiveEvents/DailyLogin/WelcomeBackFeature.h"

#include "Engine/Content/ContentForm.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Analytics/LiveEvents/DailyLoginAnalytics.h"
#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/App/Core/LastDone.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Rewards/ShowReward.h"
#include "Scripts/LiveEvents/DailyLogin/WelcomeBackPopupController.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/UI/Framework/UIManager.h"

namespace {

const ContentForm<WelcomeBackFeature::Config> welcomeBackForm("remote/welcomeBack");

constexpr const char* Absence = "absenceMs";

}  // namespace

WelcomeBackFeature& WelcomeBackFeature::Instance() {
  return GameManager::Instance()->WelcomeBackFeature();
}

WelcomeBackFeature::WelcomeBackFeature() {
  Events::AddListener(this, &WelcomeBackFeature::OnAuthEvent);
  Events::AddListener(this, &WelcomeBackFeature::OnRestart);
  Events::AddListener(this, &WelcomeBackFeature::OnRecordTakenOver);
}

std::optional<WelcomeBackFeature::Config> WelcomeBackFeature::CurrentConfig() {
  const Value& config = ExperimentManager::Instance().WelcomeBack();
  return config.IsNone() ? std::optional<Config>() : ToRecord<Config>(config);
}

bool WelcomeBackFeature::IsAvailable() const {
  return PlayerPersistenceManager::IsPlayerLoaded() && CurrentConfig() &&
         IsFeatureOn(FeatureGates::FeatureType::WELCOME_BACK) && !GameManager::IsGameOffline();
}

bool WelcomeBackFeature::IsEligible() {
  using enum PlayerKeyValue::Key;
  auto config = CurrentConfig();
  auto lastCheck = PlayerKeyValue::GetLongValue(LastWelcomeBackCheckTime);
  if (!config || !lastCheck) return false;
  std::int64_t now = PlayerClockManager::CurrentEpoch();
  std::int64_t lastClaim =
      LastDone(PlayerKeyValue::GetLongValue(LastWelcomeBackRewardClaimTime).value_or(0), now);
  _inactiveDurationMs = now - *lastCheck;
  return *lastCheck > 0 && PlayerRecord().maxLevelId >= config->requiredLevel &&
         _inactiveDurationMs >= config->inactiveDurationMs &&
         now >= lastClaim + config->inactiveCooldownMs;
}

void WelcomeBackFeature::Refresh() {
  using enum PlayerKeyValue::Key;
  if (!IsAvailable()) return;
  if (IsEligible()) _present.Keep(ValueMap{{Absence, _inactiveDurationMs}});
  bool isOwed = !_present.Kept().IsNone();
  PlayerKeyValue::SetBoolValue(WelcomeBackRewardReadyToClaim, isOwed);
  NoteVisit();
  if (isOwed && !std::exchange(_isOffered, true)) ShowPopup();
}

void WelcomeBackFeature::NoteVisit() {
  PlayerKeyValue::SetLongValue(PlayerKeyValue::Key::LastWelcomeBackCheckTime,
                               PlayerClockManager::CurrentEpoch());
  PlayerKeyValue::Save();
}

void WelcomeBackFeature::ShowPopup() {
  auto onClaim = [self = Ref<WelcomeBackFeature>(this)] {
    if (self) self->OnClaim();
  };
  CommandQueue::Instance().AddCommand(MakeOpenPopupCommand<WelcomeBackPopupController>(
      {.name = "OpenWelcomeBackPopupCommand",
       .type = CommandQueue::CommandType::SERVER_DRIVEN_ACTION,
       .waitsForPlayer = true},
      [onClaim](WelcomeBackPopupController& popup) { popup.Init(onClaim); }));
}

void WelcomeBackFeature::OnAuthEvent(const AuthEvent& event) {
  if (event.EventType == AuthEvent::Type::BackendIdentityChange) _isOffered = false;
}

void WelcomeBackFeature::OnClaim() {
  using enum PlayerKeyValue::Key;
  _isOffered = false;
  auto config = CurrentConfig();
  const Value present = _present.Kept();
  if (!config || present.IsNone()) return;
  PlayerKeyValue::SetBoolValue(WelcomeBackRewardReadyToClaim, false);
  PlayerKeyValue::SetLongValue(LastWelcomeBackRewardClaimTime, PlayerClockManager::CurrentEpoch());
  PlayerKeyValue::SaveNow();  // before paying, or the next absence might pay too soon
  _present.Pay([&] { ThePlayer().ApplyRewardFromMap(config->rewards); });
  AnalyticsManager::RecordWelcomeBackReward({present[Absence].ToLong()},
                                            {config->inactiveCooldownMs}, config->rewards);
  if (!UIManager::Exists() || config->rewards.empty()) return;
  ShowReward(config->rewards, {.occasion = {.type = RewardType::CustomNoSecondLine,
                                            .custom = Localize("Title_Welcome_Back")}});
}
