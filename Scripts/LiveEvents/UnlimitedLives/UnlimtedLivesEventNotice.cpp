#include "Engine/Data/Register.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Hub/LevelEventNotice.h"
#include "Scripts/LiveEvents/UnlimitedLives/UnlimitedEventManager.h"

namespace {

/// The notice of the Endless Lives.
class UnlimtedLivesEventNotice : public LevelEventNotice {
  FIELDS(LevelEventNotice)

 protected:
  Ref<EventFamily> Family() const override {
    return PlayerEventManager::Get<UnlimitedEventManager>();
  }
  void Refresh() override {}
  void OpenPopup() override { PlayerEventManager::Get<UnlimitedEventManager>()->OpenPopup(); }
};

}  // namespace

REGISTER(UnlimtedLivesEventNotice)
