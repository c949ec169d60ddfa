#pragma once

#include "Scripts/UI/Framework/InteractableUIElement.h"

class Image;
class LadderEventManager;
class Text;
struct MailUpdatedEvent;
struct MetaGameModeUpdatedEvent;
struct PlayerDataLoadedEvent;
struct PlayerLivesUpdatedEvent;
struct ResetPlayerEvent;

/// The lives in the map's top bar, and when the next one comes. In an event's scene, the event's
/// lives.
class MapLivesPanel : public InteractableUIElement {
  FIELDS(InteractableUIElement, _lives, _timer, _unlimitedLives, _lifeLifter, _liveInboxIndicator)

 public:
  void UpdateLivesHUD();

  bool isWaitingForReward = false;  ///< lives are flying here, and show when they have landed

 protected:
  void OnActivated() override;

 private:
  template <class Event>
  void OnUpdate(const Event&) {
    UpdateLivesHUD();
  }
  void OnResetPlayer(const ResetPlayerEvent& event);
  Task<> UpdateLivesPanel();
  std::string TimerText() const;

  Ref<Text> _lives, _timer;
  Ref<Image> _unlimitedLives, _lifeLifter;
  Ref<Image> _liveInboxIndicator;  // may be none
  std::string _localizedFullText;
  Task<> _timerRoutine;
};
