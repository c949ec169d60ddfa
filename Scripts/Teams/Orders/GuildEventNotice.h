#pragma once

#include "Scripts/LiveEvents/Hub/FamilyNotice.h"

class OrderSign;
class TallyingEventCollection;
struct TallyCoins;
struct TallyCollection;
struct TallyLives;
struct TallyQuests;
struct TeamEventDataUpdate;

/// The team event on the map: the progress of the player's order, and what has just counted for it.
class GuildEventNotice : public FamilyNotice {
  FIELDS(FamilyNotice, _sign, _tallyingEventCollection)
  METHODS(OnButtonPressed)

 public:
  void OnButtonPressed();

 protected:
  void OnActivated() override;
  Ref<EventFamily> Family() const override;
  TimeSpan GetTimeRemaining() const override;
  bool IsNoticeValid() const override;
  Task<> UpdateEventPanel() override;

 private:
  void OnEventUpdate(const TeamEventDataUpdate& event);
  void OnTally(const ::TallyCollection& event);
  void OnTallyCoins(const ::TallyCoins& event);
  void OnTallyLives(const ::TallyLives& event);
  void OnTallyQuests(const ::TallyQuests& event);
  /// Only while the player has an order. Otherwise, progress is shown later.
  bool CanTally() const;
  void TallyUndisplayed(const std::string& objective);
  void Tally(const std::string& objective, int count);

  Ref<OrderSign> _sign;
  Ref<TallyingEventCollection> _tallyingEventCollection;
};
