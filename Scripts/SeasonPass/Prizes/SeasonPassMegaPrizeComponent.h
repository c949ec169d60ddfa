#pragma once

#include <vector>

#include "Scripts/SeasonPass/Prizes/SeasonPassPrizeComponent.h"

/// The chest at the end of the track. It opens whenever badges earned on the last level have filled
/// the bar: first for the season's grand prize, then for one out of several.
class SeasonPassMegaPrizeComponent : public SeasonPassPrizeComponent {
  FIELDS(SeasonPassPrizeComponent, _prize)

 public:
  void Init(const ShownSeason& season);
  void RefreshUi();
  void OnClick() override;

  /// The next prize. After the first one, it is random.
  RewardMap Reward() const override;
  /// All prizes that can come after the first one.
  std::vector<RewardMap> RewardPool() const;
  Ref<Rectangle> GetPrizeItemRect() const override { return _prize; }
  void PlayUnlockAnimation(float) override { RefreshUi(); }

 protected:
  void OnActivated() override;

 private:
  void ClaimMegaReward();

  Ref<Rectangle> _prize;
};
