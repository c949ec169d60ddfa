#pragma once

#include "Scripts/UI/Notices/TimerNotice.h"

class TallyingEventCollection;
class Text;
struct InfiniteStreakLeagueEventUpdate;
struct TallyCollection;

/// The league of winning streaks, among the map's notices.
class InfiniteStreakLeagueNotice : public TimerNotice {
  FIELDS(TimerNotice, _timeLeftQualification, _tallyEventCollection)
  METHODS(OnButtonPressed)

 public:
  void OnButtonPressed();

 protected:
  void OnActivated() override;
  void SetTimerText(const std::string& text) override;
  TimeSpan GetTimeRemaining() const override;
  bool IsNoticeValid() const override;

 private:
  void OnEventUpdate(const InfiniteStreakLeagueEventUpdate& event);
  void OnTallyCollection(const TallyCollection& event);

  Ref<Text> _timeLeftQualification;
  Ref<TallyingEventCollection> _tallyEventCollection;
};
