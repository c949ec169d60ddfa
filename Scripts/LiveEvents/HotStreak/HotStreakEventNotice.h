#pragma once

#include "Scripts/LiveEvents/HotStreak/HotStreakSign.h"
#include "Scripts/LiveEvents/Hub/LevelEventNotice.h"

struct HotStreakEventUpdate;

/// The hot streak's notice, with a stack of pancakes.
class HotStreakEventNotice : public LevelEventNotice {
  FIELDS(LevelEventNotice, _sign)

 protected:
  void OnActivated() override;
  Ref<EventFamily> Family() const override;
  void Refresh() override;
  void OpenPopup() override;

 private:
  void OnEventUpdate(const HotStreakEventUpdate& event);

  Ref<HotStreakSign> _sign;
};

/// The hot streak's notice with a bell jar of five tiers.
class HotStreak5LevelsEventNotice : public HotStreakEventNotice {
  FIELDS(HotStreakEventNotice)
};
