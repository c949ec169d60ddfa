#pragma once

#include "Scripts/UI/Notices/TimerNotice.h"

class Image;
class TallyingEventCollection;
class Text;
struct CakeDecoratorEventUpdate;
struct CakeDecoratorJustCompletedDessertIndexValueChanged;
struct TallyCollection;

/// The notice on the map: the current cake with the player's sugar, or the way back to finished
/// cakes. Counts up what the last level paid.
class CakeDecoratorEventNotice : public TimerNotice {
  FIELDS(TimerNotice, _timeLeftQualification, _tallyEventCollection, _infoBar,
         _alternativeCurrencyPanel, _icon)
  METHODS(OnButtonPressed)

 public:
  void Init() override;
  void OnButtonPressed();
  /// Uses the layer of another object if one is given.
  void ScrimAlternativeCurrencyCounter(bool scrim, const Ref<SceneObject>& objectToAttachTo);
  const Ref<SceneObject>& GetAltCurrencyCounterObject() const { return _alternativeCurrencyPanel; }

 protected:
  void OnActivated() override;
  void SetTimerText(const std::string& timeLeft) override;
  TimeSpan GetTimeRemaining() const override;
  bool IsNoticeValid() const override;

 private:
  void UpdateHudIcon();
  void UpdateHudIconSprite(int dessertIndex);
  void UpdateBottomBar();
  void OnUpdate(const CakeDecoratorEventUpdate& event);
  void OnNextCakeSeen(const CakeDecoratorJustCompletedDessertIndexValueChanged& event);
  void OnTally(const ::TallyCollection& event);

  Ref<Text> _timeLeftQualification;  // also says what the info bar is for
  Ref<TallyingEventCollection> _tallyEventCollection;
  Ref<SceneObject> _infoBar, _alternativeCurrencyPanel;
  Ref<Image> _icon;
};
