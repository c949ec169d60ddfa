#pragma once

#include "Scripts/LiveEvents/Hub/FamilyNotice.h"

class TallyingEventCollection;
class Text;
struct InfiniteStreakLeagueEventUpdate;
struct TallyCollection;

/// The notice of the Jelly Bean League.
class InfiniteStreakLeagueNotice : public FamilyNotice {
  FIELDS(FamilyNotice, _timeLeftQualification, _tallyEventCollection)
  METHODS(OnButtonPressed)

 public:
  void OnButtonPressed();

 protected:
  void OnActivated() override;
  void SetTimerText(const std::string& text) override;
  Ref<EventFamily> Family() const override;

 private:
  void OnEventUpdate(const InfiniteStreakLeagueEventUpdate& event);
  void OnTallyCollection(const TallyCollection& event);

  Ref<Text> _timeLeftQualification;
  Ref<TallyingEventCollection> _tallyEventCollection;
};
