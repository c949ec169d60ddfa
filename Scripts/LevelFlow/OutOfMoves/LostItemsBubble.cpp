#include "Scripts/LevelFlow/OutOfMoves/LostItemsBubble.h"

#include "Engine/Animation/Motion.h"
#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Scripts/Analytics/Level/LevelAnalytics.h"
#include "Scripts/Data/Record/LifeAtStake.h"
#include "Scripts/LevelFlow/OutOfMoves/PreFailLostItemComponent.h"

REGISTER(LostItemsBubble)

namespace {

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
  bool costsLife = LifeAtStake::Exists();
  _life->SetTerm(costsLife ? "Pre_Fail_Costs_Life" : "Pre_Fail_Costs_No_Life");
  _life->SetStyle(costsLife ? "loss" : "noLoss");
  Fill(lostItems);
  GrowTails();
}

void LostItemsBubble::Fill(const std::vector<PreFailManager::LostItem>& lostItems) {
  // Five items lie on nine cells like the pips of a die, the most important in the middle.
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
