#pragma once

#include "Scripts/LiveEvents/Hub/FamilyNotice.h"

class Image;
class TallyingEventCollection;
class Text;
struct SeasonPassDoubleBadgeEventEnd;
struct SeasonPassDoubleBadgeEventStart;
struct SeasonPassThemeUpdatedEvent;
struct TallyCollection;

/// The notice of the season pass. Counts up the badges that a level has brought, and beats while a
/// prize waits.
class SeasonPassEventNotice : public FamilyNotice {
  FIELDS(FamilyNotice, _noticeIcon, _badgeMultiplier, _alertAnimator, _tallyEventCollection)
  METHODS(OnButtonPressed)

 public:
  void OnButtonPressed();

 protected:
  void OnActivated() override;
  Ref<EventFamily> Family() const override;

 private:
  void UpdateDoubleBadgeEvent();
  void OnThemeUpdated(const SeasonPassThemeUpdatedEvent&) { UpdateDoubleBadgeEvent(); }
  void OnDoubleBadges(const SeasonPassDoubleBadgeEventStart&) { UpdateDoubleBadgeEvent(); }
  void OnDoubleBadgesOver(const SeasonPassDoubleBadgeEventEnd&) { UpdateDoubleBadgeEvent(); }
  void OnTally(const ::TallyCollection& event);
  Task<> WatchPrizes();

  Ref<Text> _badgeMultiplier;
  Ref<Image> _noticeIcon;
  Ref<Animator> _alertAnimator;
  Ref<TallyingEventCollection> _tallyEventCollection;
};
