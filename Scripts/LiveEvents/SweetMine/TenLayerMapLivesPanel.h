#pragma once

#include "Scripts/UI/Framework/InteractableUIElement.h"

class Text;
struct MetaGameModeUpdatedEvent;
struct PlayerDataLoadedEvent;
struct PlayerLivesUpdatedEvent;

/// The lanterns left in the Sweet Mine, or the time until they are back.
class TenLayerMapLivesPanel : public InteractableUIElement {
  FIELDS(InteractableUIElement, _lanternsOn, _lanternsOff, _timer, _timerPanel)

 protected:
  void OnActivated() override;

 private:
  void OnPlayerDataLoaded(const PlayerDataLoadedEvent&) { UpdateLivesHUD(false); }
  void OnModeUpdated(const MetaGameModeUpdatedEvent&) { UpdateLivesHUD(false); }
  void OnLivesUpdated(const PlayerLivesUpdatedEvent&) { UpdateLivesHUD(true); }
  Task<> DrawSoon();
  Task<> UpdateTimer();
  void UpdateLivesHUD(bool animated);
  void Show(int lantern, bool isOn);
  Task<> LightUp(int lantern);

  std::vector<Ref<SceneObject>> _lanternsOn, _lanternsOff;  // a pair for each lantern
  Ref<Text> _timer;
  Ref<SceneObject> _timerPanel;
  int _previousEventLives = 0;
};
