#include "Scripts/LevelFlow/OutOfMoves/ContinueOfferView.h"

#include "Engine/Data/Register.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/UI/Items/BundleItemsAddon.h"

REGISTER(ContinueOfferView)

void ContinueOfferView::ShowForm(const Ref<SceneObject>& form, const Ref<Text>& label, int moves) {
  Object()->SetActive(true);
  form->SetActive(true);
  label->SetText(Format("+{0}", moves));
  _plusMovesLocation_purchase = label->Object();
}

void ContinueOfferView::ShowMoves(int moves) { ShowForm(_buyTheseBonusesOld, _oldMoves, moves); }

void ContinueOfferView::ShowBonus(int moves, const RewardMap& boosters) {
  constexpr float MovesXByKinds[] = {0, -110, -164, -130};
  ShowForm(_bonusBoostersRoot, _bonusBoosterMoves, moves);
  _bonusBoosterMsg->SetText(
      Localize(boosters.empty() ? "OOM_Boosters_Text1" : "OOM_Boosters_Text2", moves));
  if (boosters.empty()) return;
  _bonusBoosterPlus->SetActive(true);
  _bonusBoosterBundleItems->Init(boosters, true, false);
  _bonusBoosterMovesLoc->SetAnchoredPosition(
      {MovesXByKinds[boosters.size()], _bonusBoosterMovesLoc->AnchoredPosition().y});
}

void ContinueOfferView::ShowDeal(const OutOfCoinsSpecialDealConfig& deal) {
  ShowForm(_outOfCoinsRoot, _dealMovesAddition, deal.BonusMoves);
  std::size_t shown = 0;
  int most = 0;
  for (const auto& [type, count] : deal.BonusBoosters) {
    most = std::max(most, count);
    if (shown == _boosterBonuses.size()) continue;
    _boosterBonuses[shown]->SetSprite(ContentSprite(ToText(type)));
    _boosterBonuses[shown++]->Object()->SetActive(true);
  }
  _boosterMultiplier->SetText(most > 0 ? Format("x{0}", most) : "");
}

Vector3 ContinueOfferView::MovesPosition() const {
  return (_plusMovesLocation_purchase ? _plusMovesLocation_purchase : Object())->Position();
}
