#pragma once

#include "Scripts/LiveEvents/HotStreak/HotStreakSign.h"
#include "Scripts/LiveEvents/Hub/EventInfoPanel.h"

class InfoEventHandler;

/// The hot streak in the popup before a level: stacks pancakes.
class HotStreakEventInfo : public EventInfoPanel {
  FIELDS(EventInfoPanel, _sign)

 public:
  void Init(InfoEventHandler* handler);

 private:
  Ref<HotStreakSign> _sign;
};

/// The same with a bell jar of five tiers.
class HotStreak5LevelsEventInfo : public HotStreakEventInfo {
  FIELDS(HotStreakEventInfo)
};
