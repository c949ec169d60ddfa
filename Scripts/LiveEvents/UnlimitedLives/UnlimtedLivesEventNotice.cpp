#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Hub/FamilyNotice.h"
#include "Scripts/LiveEvents/UnlimitedLives/UnlimitedEventManager.h"
#include "Scripts/UI/Framework/UIManager.h"

namespace {

/// On the map: lives without end are to be had.
class UnlimtedLivesEventNotice : public FamilyNotice {
  FIELDS(FamilyNotice, _timeLeft)
  METHODS(OnButtonPressed)

 public:
  void OnButtonPressed() {
    if (UIManager::Instance()->IsHUDClear() && Lives()) Lives()->OpenPopup();
  }

 protected:
  void OnActivated() override {
    FamilyNotice::OnActivated();
    StartTimer();
  }
  void SetTimerText(const std::string& text) override { _timeLeft->SetText(text); }
  Ref<EventFamily> Family() const override { return Lives(); }
  bool IsNoticeValid() const override { return GetTimeRemaining().milliseconds > 0; }

 private:
  static Ref<UnlimitedEventManager> Lives() {
    return PlayerEventManager::Get<UnlimitedEventManager>();
  }

  Ref<Text> _timeLeft;
};

}  // namespace

REGISTER(UnlimtedLivesEventNotice)
