#include "Scripts/Teams/Screens/GuildResurfacingPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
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
  PlayerPersistenceManager::Instance()->PlayerData().AutoJoinTeamAttempted = true;
  SetWaiting(true);
  // Also for one for whom there was no team.
  TeamManager::Instance().TeamAutoJoin(Bind([this](bool) {
    SetWaiting(false);
    Reward();
    TeamManager::Instance().TryPlaySequence("FTUE_Team_Intro", true,
                                            CommandQueue::CommandType::USER_DRIVEN_HIGH_PRIORITY);
    ClosePopup();
  }));
}

void GuildResurfacingPopupController::Reward() {
  std::int64_t lives = TeamManager::Instance().TeamRemoteConfig().TeamResurfacingUnlimitedLivesMs;
  Ref<PlayerPersistenceManager> player = PlayerPersistenceManager::Instance();
  player->ActivateUnlimitedLives({.milliseconds = lives});
  RewardMap reward{{Constants::UnlimitedLivesItemId, static_cast<int>(lives)}};
  ShowPopup<ProgressionBonusPopup>(
      reward, RewardPresentation{.occasion = {.type = RewardType::Custom,
                                              .custom = Localize("Reward_Event_Unlimited_Lives")}});
  if (Ref<MapHUD> display = UIManager::Instance()->MapHUD()) display->UpdateHUD(true);
}
