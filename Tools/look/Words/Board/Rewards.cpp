#include <ranges>

#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Rewards/ProgressionBonusPopup.h"
#include "Scripts/UI/Items/BundleItemsAddon.h"
#include "Scripts/UI/Items/ExplicitRewardsPopup.h"
#include "Scripts/UI/Items/ItemDisplayAddon.h"
#include "Scripts/UI/Items/RewardPopupController.h"
#include "Tools/look/Opening.h"
#include "Tools/look/Visit.h"

namespace {

/// Reads "HARD_CURRENCY=50,X_BREAKER=2".
RewardMap RewardsOf(const Argument& list) {
  RewardMap rewards;
  for (auto part : std::views::split(list.text, ',')) {
    std::string entry(part.begin(), part.end());
    std::size_t sign = entry.find('=');
    if (sign == std::string::npos) list.Refuse("no list of ITEM=AMOUNT");
    rewards[entry.substr(0, sign)] = Argument{entry.substr(sign + 1)}.Whole();
  }
  return rewards;
}

template <class Popup>
void PayAndPresent(Visit& visit, Arguments words) {
  Ref<Popup> popup = Open<Popup>(visit);
  RewardMap rewards = RewardsOf(words[1]);
  ThePlayer().ApplyRewardFromMap(rewards);
  Events::Raise(PlayerInventoryUpdatedEvent());
  popup->Init(rewards, {.occasion = {words[0].As<RewardType>(), 12}});
}

/// Shows the rows of items that other screens use, in place of a reward popup's own contents.
void OpenItemRows(Visit& visit, Arguments words) {
  Ref<RewardPopupController> popup = Open<RewardPopupController>(visit);
  popup->Init("", "", {}, {});
  for (const char* part : {"Message", "Items"}) popup->Object()->Find(part)->SetActive(false);
  auto row = [&](const char* key, float y) {
    Ref<SceneObject> made = Templates::Make(key, popup->Object());
    made->SetLocalPosition({0, y, 0});
    made->SetLocalScale({0.8f, 0.8f, 1});
    return made;
  };
  RewardMap rewards = RewardsOf(words[0]);
  row("BundleItems", 260)->Get<BundleItemsAddon>()->Init(rewards, false, true);
  row("ItemDisplay", 85)->Get<ItemDisplayAddon>()->Init(rewards, true);
  row("ItemDisplayWithChecks", -90)
      ->Get<ItemDisplayAddon>()
      ->Init(ItemMap<std::string>{{"RED_PIECE", "12/40"}, {"BLUE_PIECE", ""}}, true);
}

const Words rewardWords("Rewards; ITEMS is a list such as HARD_CURRENCY=50,X_BREAKER=2",
                        {
                            {"open present OCCASION ITEMS", "pays them, and shows the reward popup",
                             PayAndPresent<ProgressionBonusPopup>},
                            {"open chest OCCASION ITEMS", "the same with a chest",
                             PayAndPresent<ProgressionBonusPopup_TreasureChest>},
                            {"open reward ITEMS", "the plain popup with a message",
                             [](Visit& v, Arguments a) {
                               Open<RewardPopupController>(v)->Init("", "", RewardsOf(a[0]), {});
                             }},
                            {"open new-item ITEM COUNT", "",
                             [](Visit& v, Arguments a) {
                               Open<ExplicitRewardsPopup>(v)->Init(a[0].text, a[1].Whole());
                             }},
                            {"open item-rows ITEMS", "each display of items", OpenItemRows},
                        });

}  // namespace
