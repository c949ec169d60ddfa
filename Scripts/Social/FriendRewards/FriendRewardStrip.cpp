#include "Scripts/Social/FriendRewards/FriendRewardStrip.h"

#include <algorithm>
#include <iterator>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Engine/Time/Timers.h"
#include "Scripts/App/Commands/SequenceCommands.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Quests/TaskManager/TaskManagerEvents.h"
#include "Scripts/Social/FriendsPage/FriendListAddon.h"
#include "Scripts/Social/SocialManager.h"
#include "Scripts/UI/Kit/ProgressBarAddon.h"
#include "Scripts/UI/Tooltips/ToolTipAddon.h"

REGISTER(FriendRewardStrip)

void FriendRewardStrip::Show() {
  const SocialManager& social = *SocialManager::Instance();
  auto quest = social.GetNextFriendQuest();
  _progressBarAddon->Object()->SetActive(quest.has_value());
  _allEarned->SetActive(!quest);
  _progressDescriptionText->SetText(quest ? Localize("Msg_Earn_Decorations") : "");
  _toolTipAddon->Init(quest.has_value(),
                      quest ? GetViralRewardDescription(quest->QuestRewardItem) : "");
  if (quest) ShowWay(quest->FriendsRequired, social.GetTotalFriendsCount(), quest->QuestRewardItem);
}

/// Moves the bar from the last seen number of friends to the present one, at most to its end.
void FriendRewardStrip::ShowWay(int required, int friends, const std::string& rewardItem) {
  int seen = std::min(SocialManager::Instance()->GetLastSeenFriendsCount(), required);
  int reached = std::min(friends, required);
  bool isDue = friends >= required && IsFtueCompleted(FriendListAddon::VIRAL_FTUE_NAME);
  if (isDue) Events::Raise(TaskManagerInteractableEvent{.Enable = false});
  _progressBarAddon->Init(required, seen, rewardItem);
  if (seen == reached && !isDue) return;
  _progressBarAddon->TweenTo(reached, false, Bind([this, isDue] {
                               constexpr float Pause = 1;
                               if (isDue)
                                 Timers::After(Pause, Bind([this] { StartVanityQuest(); }));
                             }));
}

/// Plays the scene through the command queue, so that nothing else is shown beside it.
void FriendRewardStrip::StartVanityQuest() {
  Events::Raise(CloseTaskManagerPopupEvent{.callback = [scene = _vanityRewardSequence] {
    CommandQueue::Instance().AddCommand(
        Make<CommonSequenceCommand>(scene, nullptr,
                                    CommandQueue::CommandType::USER_DRIVEN_HIGH_PRIORITY),
        true);
  }});
}

void FriendRewardStrip::Cleanup() { _progressBarAddon->ClearParticles(); }

std::string FriendRewardStrip::GetViralRewardDescription(const std::string& rewardItem) {
  static constexpr std::string_view Presents[] = {"V1_BENCH", "V1_PLANTS", "V1_GARDEN", "V1_TREES",
                                                  "V1_FOUNTAIN"};
  const auto* found = std::ranges::find(Presents, rewardItem);
  auto number = found == std::end(Presents) ? 1 : found - std::begin(Presents) + 1;
  return Format("Vanity_{0}_Description", number);
}
