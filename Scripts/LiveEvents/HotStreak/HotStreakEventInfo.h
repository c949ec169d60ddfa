#pragma once

#include "Scripts/LiveEvents/HotStreak/HotStreakSign.h"
#include "Scripts/LiveEvents/Hub/EventInfoPanel.h"

class InfoEventHandler;

/// The hot streak's panel before a level, with a stack of pancakes.
class HotStreakEventInfo : public EventInfoPanel {
  FIELDS(EventInfoPanel, _sign)

 public:
  void Init(InfoEventHandler* handler);

 private:
  Ref<HotStreakSign> _sign;
};

/// The hot streak's panel with a bell jar of five tiers.
class HotStreak5LevelsEventInfo : public HotStreakEventInfo {
  FIELDS(HotStreakEventInfo)
};
