#include "Scripts/SeasonPass/Track/SeasonPassProgressLevelIcon.h"

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Scripts/SeasonPass/SeasonPassEventConfig.h"

REGISTER(SeasonPassProgressLevelIcon)

void SeasonPassProgressLevelIcon::Init(const SeasonPassEventConfig& season, int level) {
  Init(level, season.GetTierIndex(level));
}

void SeasonPassProgressLevelIcon::Init(int level, int tierIndex) {
  bool hasNumber = level >= 1;
  _levelLabel->Object()->SetActive(hasNumber);
  _levelLabel->SetText(ToText(level));
  if (_starIcon) _starIcon->Object()->SetActive(!hasNumber);
  if (tierIndex < 0 || tierIndex >= std::ssize(_tiers)) return;
  const Tier& tier = _tiers[tierIndex];
  _tierIcon->SetSprite(tier.Icon);
  Vector2 middle{0, tier.Middle * _tierIcon->Get<Rectangle>()->Height()};
  _levelLabel->Get<Rectangle>()->SetAnchoredPosition(middle);
  if (_starIcon) _starIcon->Get<Rectangle>()->SetAnchoredPosition(middle);
}
