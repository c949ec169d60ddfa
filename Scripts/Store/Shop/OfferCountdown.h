#pragma once

#include <functional>

#include "Scripts/App/Core/TimeSpan.h"
#include "Scripts/UI/Framework/ComponentController.h"

class Text;

/// Shows an offer's remaining time, on its cell or popup. In the last chance, a ribbon appears, and
/// the last seconds are counted one by one.
class OfferCountdown : public Component {
  FIELDS(Component, _timeLeft, _lastChanceRibbon, _lastChanceTimer)

 public:
  struct Offer {
    std::function<TimeSpan()> TimeLeft;
    std::function<bool()> IsOn;          ///< by default as long as time is left
    std::function<bool()> IsLastChance;  ///< after its end; empty for no last chance
    std::function<void()> OnEnded;       ///< the text already says "Ended"
  };
  /// Runs until the offer has ended, the last chance was counted down, or the component is hidden.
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
