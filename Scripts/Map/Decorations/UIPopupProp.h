#pragma once

#include "Scripts/Map/Characters/InteractiveProp.h"

/// A thing on the map that shows the player a picture when he taps it, such as a letter box.
class UIPopupProp : public InteractiveProp {
  FIELDS(InteractiveProp, popupItemKey)

 public:
  void PropSelected(const std::string& moverName, bool useAnimation,
                    std::function<void()> onMoveComplete) override;

 private:
  std::string popupItemKey;  // the picture's content id
};
