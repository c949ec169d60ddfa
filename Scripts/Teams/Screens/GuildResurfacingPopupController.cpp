#include "Scripts/Teams/Screens/GuildResurfacingPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Rewards/ProgressionBonusPopup.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Framework/ShowPopup.h"

REGISTER(GuildResurfacingPopupController)

void GuildResurfacingPopupController::Init() {
  TeamManager::Instance().StartTeamResurfacingPopupTimer(true);
  PopupController::Init();
}

void GuildResurfacingPopupController::OnJoinButton() {
  PlayerRecord().AutoJoinTeamAttempted = true;
  // Paid even if no team is found, and before the reply: the player will not be asked again.
  const RewardMap reward = Pay();
  SetWaiting(true);
  TeamManager::Instance().TeamAutoJoin(Bind([this, reward](bool) {
    SetWaiting(false);
    Show(reward);
    TeamManager::Instance().TryPlaySequence("FTUE_Team_Intro", true,
                                            CommandQueue::CommandType::USER_DRIVEN_HIGH_PRIORITY);
    ClosePopup();
  }));
}

RewardMap GuildResurfacingPopupController::Pay() {
  std::int64_t lives = TeamManager::Instance().TeamRemoteConfig().TeamResurfacingUnlimitedLivesMs;
  ThePlayer().ActivateUnlimitedLives({.milliseconds = lives});
  return {{Constants::UnlimitedLivesItemId, static_cast<int>(lives)}};
}

void GuildResurfacingPopupController::Show(const RewardMap& reward) {
  ShowPopup<ProgressionBonusPopup>(
      reward, RewardPresentation{.occasion = {.type = RewardType::Custom,
                                              .custom = Localize("Reward_Event_Unlimited_Lives")}});
  if (Ref<MapHUD> display = UIManager::Instance()->MapHUD()) display->UpdateHUD(true);
}
