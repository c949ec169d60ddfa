#pragma once

#include <vector>

#include "Engine/Interface/Canvas.h"

struct HotStreakEventConfig;

/// Shows the player's tier and what it gives, on the map's notice and on the panel before a level.
class HotStreakSign : public Component {
  FIELDS(Component)

 public:
  void Show();

 protected:
  virtual void ShowTier(const HotStreakEventConfig& event, int tier) = 0;
};

/// A stack of pancakes with the boosters of the player's tier. Without a tier, an empty table.
class PancakeSign : public HotStreakSign {
  FIELDS(HotStreakSign, _iconObject, _iconEmptyObject, _tiers, _rewardStages)

 protected:
  void ShowTier(const HotStreakEventConfig& event, int tier) override;

 private:
  Ref<SceneObject> _iconObject, _iconEmptyObject;
  std::vector<Ref<SceneObject>> _tiers;
  std::vector<std::vector<Ref<Image>>> _rewardStages;  // the pictures of each tier
};

/// A bell jar with what the player's tier gives.
class BellJarSign : public HotStreakSign {
  FIELDS(HotStreakSign, _iconObject, _iconLidObject, layoutHolders)

 protected:
  void ShowTier(const HotStreakEventConfig& event, int tier) override;

 private:
  Ref<SceneObject> _iconObject, _iconLidObject;
  std::vector<Ref<SceneObject>> layoutHolders;
  bool _isFilled = false;
};
