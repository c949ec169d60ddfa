#pragma once

#include "Scripts/Map/Characters/InteractiveProp.h"

/// A thing on the map that shows a picture when it is tapped, such as a letter box.
class UIPopupProp : public InteractiveProp {
  FIELDS(InteractiveProp, popupItemKey)

 public:
  void PropSelected(const std::string& moverName, bool useAnimation,
                    std::function<void()> onMoveComplete) override;

 private:
  std::string popupItemKey;  // the picture's content id
};
