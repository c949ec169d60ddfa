// The pictures of what the tiers give.

#include <algorithm>

#include "Engine/Content/ContentCheck.h"
#include "Engine/Content/Template.h"
#include "Engine/Core/Format.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakLayout.h"

namespace {

constexpr int MostPictures = 5;
constexpr std::size_t ThreeTiers = 3, FiveTiers = 5;

std::string PictureOfMoves(int moves) { return Format("PLUS_MOVES_BLOCKER_{0}", moves); }

int PicturesOf(HotStreakTierBonus bonus) {
  auto boosters = static_cast<int>(bonus.GetBoostersList().size());
  return std::min(MostPictures, boosters + (bonus.ExtraMoves != 0 ? 1 : 0));
}

Task<> AddLayout(HotStreakTierBonus bonus, Ref<SceneObject> holder, float scale) {
  int pictures = PicturesOf(bonus);
  if (pictures == 0) co_return;  // such a tier gives nothing
  std::string key = Format("HotStreak{0}ItemLayout", pictures);
  if (!co_await Assets::Load<Template>(key) || !holder) co_return;
  auto layout = Templates::Make<HotStreakLayout>(key, holder);
  if (!layout) co_return;
  layout->Init(std::move(bonus));
  layout->Object()->SetLocalScale({scale, scale, scale});
}

}  // namespace

/// The first look shows as many boosters as the tier's number, and nothing else. With fewer
/// boosters, it would show some twice.
void HotStreakEventManager::CheckConfig(ContentCheck& check, const BaseEventConfig& event,
                                        const Value& written) const {
  const bool isFirstLook = event.EventVariant != 1;
  const std::size_t shown = isFirstLook ? ThreeTiers : FiveTiers;
  auto tiers = static_cast<const HotStreakEventConfig&>(event).Tiers;
  if (tiers.size() < shown)
    check.Complain(written, Format("this look of the hot streak shows {0} tiers", shown));
  for (std::size_t i = 0; i < std::min(tiers.size(), shown); ++i) {
    const Value& tier = written["Tiers"][i];
    if (!isFirstLook) {
      if (int moves = tiers[i].ExtraMoves)
        check.Expect("picture", Value(PictureOfMoves(moves)).WrittenAt(tier.Origin()));
    } else if (tiers[i].GetBoostersList().size() != i + 1 || tiers[i].ExtraMoves != 0) {
      check.Complain(tier,
                     Format("this look of the hot streak shows tier {0} with {0} boosters, and "
                            "no extra moves",
                            i + 1));
    }
  }
}

void HotStreakEventManager::SetRewardStageImages(const std::vector<Ref<Image>>& images,
                                                 HotStreakTierBonus bonus) {
  const std::vector<BoosterType>& boosters = bonus.GetBoostersList();
  for (std::size_t i = 0; i < images.size(); ++i) {
    images[i]->SetEnabled(!boosters.empty());
    if (boosters.empty()) continue;
    images[i]->SetKeepAspect(true);
    images[i]->SetSprite(ContentSprite(ToText(boosters[i % boosters.size()])));
  }
}

void HotStreakEventManager::SetRewardRows(const std::vector<std::vector<Ref<Image>>>& rows,
                                          const HotStreakEventConfig& event) {
  if (event.Tiers.size() < rows.size()) return;
  for (std::size_t i = 0; i < rows.size(); ++i) SetRewardStageImages(rows[i], event.Tiers[i]);
}

Task<> HotStreakEventManager::SetRewardStageImages5Levels(HotStreakEventConfig config,
                                                          std::vector<Ref<SceneObject>> holders,
                                                          float customScale) {
  if (config.Tiers.size() < FiveTiers) co_return;
  std::vector<Task<>> layouts;
  for (std::size_t i = 0; i < std::min(holders.size(), config.Tiers.size()); ++i)
    layouts.push_back(AddLayout(config.Tiers[i], holders[i], customScale));
  co_await All(std::move(layouts));
}
