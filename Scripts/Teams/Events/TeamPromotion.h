#pragma once

struct TeamEventData;

/// Whether a team changes its tier after an event. The first of a group rise; the last fall, and
/// all without points.
struct TeamPromotion {
  /// The game and the back end use this rule. `event` gives the group's size and tier.
  static TeamPromotion Of(const TeamEventData& event, int rank, int score);

  bool isPromoted = false, isDemoted = false;
  int newTier = 0;
};
