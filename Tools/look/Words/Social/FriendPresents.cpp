#include "Engine/Core/Format.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Social/FriendsPage/FriendListAddon.h"
#include "Scripts/Social/Popups/SocialHubPopupController.h"
#include "Scripts/Social/SocialManager.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Tools/look/Visit.h"

namespace {

/// The friends page then shows no tutorial, and closes only if another present is due.
void HavePresents(Visit&, Arguments words) {
  PlayerData& player = PlayerRecord();
  player.completedFtues.push_back(FriendListAddon::VIRAL_FTUE_NAME);
  for (int i = 0; i < words[0].Whole(); ++i) {
    auto quest = SocialManager::Instance()->GetNextFriendQuest();
    if (!quest) words[0].Refuse("more than there are");
    player.completedQuests.push_back(quest->QuestName);
  }
}

const Words presentWords(
    "What friends bring",
    {
        {"presents COUNT", "the player knows the friends page, and has had so many", HavePresents},
        {"open accounts", "the hub of the player's accounts",
         [](Visit&, Arguments) { ShowPopup<SocialHubPopupController>("Tour"); }},
    });

}  // namespace
