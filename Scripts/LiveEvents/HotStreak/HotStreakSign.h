#pragma once

#include <vector>

#include "Engine/Interface/Canvas.h"

struct HotStreakEventConfig;

/// The player's tier and what it gives, on the map's notice and on the panel before a level.
class HotStreakSign : public Component {
  FIELDS(Component)

 public:
  void Show();

 protected:
  virtual void ShowTier(const HotStreakEventConfig& event, int tier) = 0;
};

/// A stack of pancakes, with the boosters of the one tier that is reached. Without a tier the table
/// is only laid.
class PancakeSign : public HotStreakSign {
  FIELDS(HotStreakSign, _iconObject, _iconEmptyObject, _tiers, _rewardStages)

 protected:
  void ShowTier(const HotStreakEventConfig& event, int tier) override;

 private:
  Ref<SceneObject> _iconObject, _iconEmptyObject;
  std::vector<Ref<SceneObject>> _tiers;
  std::vector<std::vector<Ref<Image>>> _rewardStages;  // the pictures of each tier
};

/// A bell jar, with what the reached one of five tiers gives.
class BellJarSign : public HotStreakSign {
  FIELDS(HotStreakSign, _iconObject, _iconLidObject, layoutHolders)

 protected:
  void ShowTier(const HotStreakEventConfig& event, int tier) override;

 private:
  Ref<SceneObject> _iconObject, _iconLidObject;
  std::vector<Ref<SceneObject>> layoutHolders;
  bool _isFilled = false;
};
