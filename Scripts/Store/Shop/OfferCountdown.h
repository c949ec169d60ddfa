#pragma once

#include <functional>

#include "Scripts/App/Core/TimeSpan.h"
#include "Scripts/UI/Framework/ComponentController.h"

class Text;

/// The time that is left of an offer, on its cell or popup. In the offer's last chance a ribbon
/// springs in, and the last seconds are counted down one by one.
class OfferCountdown : public Component {
  FIELDS(Component, _timeLeft, _lastChanceRibbon, _lastChanceTimer)

 public:
  struct Offer {
    std::function<TimeSpan()> TimeLeft;
    std::function<bool()> IsOn;          ///< by default as long as time is left
    std::function<bool()> IsLastChance;  ///< after its end; none: it has none
    std::function<void()> OnEnded;       ///< the text says so already
  };
  /// Runs until the offer has ended, the last chance has been counted down, or this is hidden.
  void Init(Offer offer);
  void StopTimer() { _counting.Stop(); }
  bool IsInLastChance() const { return _offer.IsLastChance && _offer.IsLastChance(); }

 private:
  Task<> Count();
  void ShowLastChance();
  void ShowLastSeconds(int seconds);

  Ref<Text> _timeLeft, _lastChanceTimer;
  Ref<SceneObject> _lastChanceRibbon;
  Offer _offer;
  Task<> _counting;
};
