#include "Scripts/LiveEvents/HotStreak/HotStreakLayout.h"

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Scripts/Content/ContentSprite.h"

REGISTER(HotStreakLayout)

namespace {

std::vector<std::string> NamesByTurns(std::map<BoosterType, int> counts) {
  std::vector<std::string> names;
  for (bool isOver = false; !std::exchange(isOver, true);) {
    for (auto& [type, count] : counts) {
      if (count-- < 1) continue;
      names.push_back(ToText(type));
      isOver = false;
    }
  }
  return names;
}

}  // namespace

void HotStreakLayout::Init(HotStreakTierBonus bonus) {
  std::vector<std::string> names = NamesByTurns(bonus.GetBoostersMap());
  for (std::size_t i = 0; i < _rewardImages.size(); ++i) {
    const Ref<Image>& image = _rewardImages[i];
    image->SetKeepAspect(true);
    if (i + 1 == _rewardImages.size() && bonus.ExtraMoves > 0)
      image->SetSprite(ContentSprite(Format("PLUS_MOVES_BLOCKER_{0}", bonus.ExtraMoves)));
    else if (!names.empty())
      image->SetSprite(ContentSprite(names[i % names.size()]));
  }
}
