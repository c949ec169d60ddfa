#include "Scripts/LevelFlow/OutOfMoves/LostItemsBubble.h"

#include "Engine/Animation/Motion.h"
#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Scripts/Analytics/Level/LevelAnalytics.h"
#include "Scripts/LevelFlow/OutOfMoves/PreFailLostItemComponent.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"

REGISTER(LostItemsBubble)

namespace {

using LossKind = PreFailManager::ObjectiveType;

/// An event's key may take the variant of the hot streak.
constexpr struct {
  LossKind type;
  const char *eventKey, *objectiveKey;
} Footers[] = {
    {LossKind::Streak, "Pre_Fail_Hot_Streak_{0}", "Pre_Fail_Boosters"},
    {LossKind::Guild, "Pre_Fail_Guild", "Pre_Fail_Progress"},
    {LossKind::Collection, "Pre_Fail_Single_Player_League", "Pre_Fail_Progress"},
    {LossKind::FirstAttempt, "Pre_Fail_First_Attempt", "Pre_Fail_Bonus"},
    {LossKind::BakingPass, "Battle_Pass_Prefail_Title", "Battle_Pass_Prefail_Subtitle"},
    {LossKind::FirstTryTreasures, "Pre_Fail_First_Try_Treasures", "Pre_Fail_Progress"},
    {LossKind::InfiniteStreakLeague, "Pre_Fail_Infinite_Streak_League", "Pre_Fail_Progress"},
    {LossKind::CakeDecorator, "Pre_Fail_Cake_Decorator", "Pre_Fail_Progress"},
};

int HotStreakVariant() {
  const auto& config = PlayerEventManager::Get<HotStreakEventManager>()->CurrentEvent();
  return config ? config->EventVariant : 0;
}

void AddEntry(const PreFailManager::LostItem& item, const Ref<SceneObject>& layout) {
  if (auto entry = Templates::Make<PreFailLostItemComponent>("PreFailLostItemComponent", layout))
    entry->Init(item);
}

}  // namespace

void LostItemsBubble::Show(std::vector<PreFailManager::LostItem> lostItems) {
  int variant = PreFailManager::Instance().PreFailConfig().Variant;
  std::vector<std::string> images;
  for (const auto& item : lostItems) images.push_back(ToText(item.Type()));
  AnalyticsManager::OnShowOutOfMovesPopup(ToText(variant), images);

  lostItems.resize(variant == 1 ? 1 : std::min(lostItems.size(), _bubbleLayouts.size()));
  Object()->SetActive(true);
  _room->SetActive(true);
  for (std::size_t i = 0; i < _thinker.size(); ++i) _thinker[i]->SetParent(_seats[i], false);
  Fill(lostItems);
  if (lostItems.size() == 1) Describe(0, lostItems[0].Type());
  if (lostItems.size() == 2) {
    Describe(1, lostItems[0].Type());
    Describe(2, lostItems[1].Type());
  }
  GrowTails();
}

void LostItemsBubble::Fill(const std::vector<PreFailManager::LostItem>& lostItems) {
  // Five lie on nine cells like the pips of a die, the most important one in the middle.
  constexpr int Gap = -1, Pips[] = {1, Gap, 2, Gap, 0, Gap, 3, Gap, 4};
  const Ref<SceneObject>& layout = _bubbleLayouts[lostItems.size() - 1];
  layout->SetActive(true);
  if (lostItems.size() != 5) {
    for (const auto& item : lostItems) AddEntry(item, layout);
    return;
  }
  for (int index : Pips) {
    if (index == Gap)
      SceneObject::Make("Empty", layout)->Add<Rectangle>();
    else
      AddEntry(lostItems[index], layout);
  }
}

void LostItemsBubble::Describe(std::size_t footer, LossKind type) {
  for (const auto& keys : Footers) {
    if (keys.type != type) continue;
    _footers_EventText[footer]->SetTerm(Format(keys.eventKey, HotStreakVariant()));
    _footers_ObjectiveText[footer]->SetTerm(keys.objectiveKey);
  }
}

void LostItemsBubble::GrowTails() {
  for (const Ref<SceneObject>& tail : _bubbleTails) {
    for (int i = 0; i < tail->ChildCount(); ++i) {
      float size = 1 + 0.5f * i;
      tail->Child(i)->SetLocalScale({0, 0, 1});
      Motions::ScaleTo(tail->Child(i), {size, size, 1}, 0.15f)
          .Ease(Easing::OutBack)
          .Delay(0.1f * i);
    }
  }
}
