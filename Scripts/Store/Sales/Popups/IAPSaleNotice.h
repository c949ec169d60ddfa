#pragma once

#include <optional>

#include "Scripts/Store/Sales/BackendHolidaySalesConfig.h"
#include "Scripts/UI/Notices/TimerNotice.h"

class Text;

/// Counts down to the end of a timed sale and opens it. Each theme has a template of it; the
/// notices of other offers derive from it.
class IAPSaleNotice : public TimerNotice {
  FIELDS(TimerNotice, _timeLeft, _noticeAttentionAnimator, _pfxObject)
  METHODS(OnButtonPressed)

 public:
  std::string SaleId;

  virtual void OnButtonPressed();

 protected:
  Task<> UpdateEventPanel() override;
  void SetTimerText(const std::string& text) override;
  TimeSpan GetTimeRemaining() const override;
  bool IsNoticeValid() const override;
  void EnableParticles() override;
  void DisableParticles() override;
  virtual void CloseNotice();

  const Ref<Text>& TimeLeftText() const { return _timeLeft; }
  /// Shows what is left in the form that all offers have.
  void ShowTimeRemaining();
  /// It moves now and then, until it is told to rest.
  void CallAttention(bool isWanted);
  /// "Ended", for long enough to be read.
  Task<> ShowEnd();

 private:
  std::optional<BackendHolidaySalesConfig> SaleConfig() const;
  Task<> OpenSale();

  Ref<Text> _timeLeft;
  Ref<Animator> _noticeAttentionAnimator;
  Ref<SceneObject> _pfxObject;
};
