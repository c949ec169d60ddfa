#pragma once

#include <optional>

#include "Scripts/Store/Sales/BackendHolidaySalesConfig.h"
#include "Scripts/UI/Notices/TimerNotice.h"

class Text;

/// Counts down to the end of a timed sale and opens it. Each theme has its own template. The
/// notices of other offers derive from this class.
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
  /// Uses the format of all offers.
  void ShowTimeRemaining();
  /// While wanted, the notice moves now and then.
  void CallAttention(bool isWanted);
  /// Shows "Ended" for long enough to be read.
  Task<> ShowEnd();

 private:
  std::optional<BackendHolidaySalesConfig> SaleConfig() const;
  Task<> OpenSale();

  Ref<Text> _timeLeft;
  Ref<Animator> _noticeAttentionAnimator;
  Ref<SceneObject> _pfxObject;
};
