#pragma once

#include "Scripts/UI/Framework/InteractableUIElement.h"

class Text;

/// The lives in the map's top bar.
class MapLivesPanel : public InteractableUIElement {
  FIELDS(InteractableUIElement, _lives)

 public:
  void UpdateLivesHUD();

  bool isWaitingForReward = false;  ///< lives are flying here, and show when they have landed

 private:
  Ref<Text> _lives;
};
