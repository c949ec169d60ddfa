#include "Engine/Time/Clock.h"
#include "Scripts/Data/Record/OverwritePlayerProgressController.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelEditor/LevelEditorEndPopup.h"
#include "Scripts/LevelFlow/Lose/LevelLossBoosterPopupController.h"
#include "Scripts/Quests/Tutorials/FTUEDialoguePopup.h"
#include "Scripts/UI/Popups/ClientUpdatePopupController.h"
#include "Scripts/UI/Popups/NotEnoughStarsPopupController.h"
#include "Scripts/UI/Popups/PendingActionController.h"
#include "Tools/look/Opening.h"
#include "Tools/look/Visit.h"

namespace {

void OpenByClass(Visit& visit, Arguments words) {
  const Class* type = Class::Find(words[0].text);
  if (!type || !type->Is(Class::Of<PopupController>())) words[0].Refuse("no class of a popup");
  OpenPopup(visit, *type)->Init();
}

void OpenProgressChoice(Visit& visit, Arguments) {
  PlayerCloudData account;
  account.playerName = "Wilhelmina Wren";
  account.maxLevelId = 148;
  account.inventory = {{Constants::HardCurrencyId, 128'400}, {Constants::EnergyItemId, 17}};
  account.lastLoginTime = account.lastSeen = Clock::Utc() - TimeSpan::Days(12).milliseconds;
  Open<OverwritePlayerProgressController>(visit)->Init(PlayerRecord(), account, [](bool) {});
}

const Words popupWords(
    "Popups, opened without the way to them",
    {
        {"open CLASS", "any popup whose Init takes nothing", OpenByClass},
        {"open update", "",
         [](Visit& v, Arguments) {
           Open<ClientUpdatePopupController>(v)->Init("", "market://details?id=brindlewick", false);
         }},
        {"open missing-stars", "",
         [](Visit& v, Arguments) { Open<NotEnoughStarsPopupController>(v)->Init(nullptr); }},
        {"open pending TERM", "the spinner that says this",
         [](Visit& v, Arguments a) { Open<PendingActionController>(v)->Init(a[0].text); }},
        {"open remark TERM", "what a tutorial says over a screen that is not darkened",
         [](Visit& v, Arguments a) {
           Ref<FTUEDialogueNoScrimPopupController> box =
               Open<FTUEDialogueNoScrimPopupController>(v);
           box->Init(a[0].text, true, false);
           box->SetPosition({}, {});
         }},
        {"open progress-choice", "", OpenProgressChoice},
        {"open loss-advice BOOSTER", "",
         [](Visit& v, Arguments a) {
           Open<LevelLossBoosterPopupController>(v)->Init(a[0].As<BoosterType>(), [](bool) {});
         }},
        {"open test-play-end TEXT", "",
         [](Visit& v, Arguments a) { Open<LevelEditorEndPopup>(v)->Init(a[0].text, [] {}); }},
    });

}  // namespace
