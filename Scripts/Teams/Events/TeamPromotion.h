#pragma once

struct TeamEventData;

/// Whether a team changes its tier after an event: the first of a group rise, the last fall, and
/// with them all who have no points.
struct TeamPromotion {
  /// Game and back end go by this rule. `event` says how large the group is, and in which tier.
  static TeamPromotion Of(const TeamEventData& event, int rank, int score);

  bool isPromoted = false, isDemoted = false;
  int newTier = 0;
};
