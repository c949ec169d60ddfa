#pragma once

#include <functional>
#include <string>

#include "Engine/Scene/SceneObject.h"

/// A thing that characters can use, such as a bench or a stove.
class InteractiveProp : public Component {
  FIELDS(Component)

 public:
  /// Sends a character to it: the one of this object's name, or one who fits.
  virtual void PropSelected(const std::string& moverName, bool useAnimation,
                            std::function<void()> onMoveComplete) {}
};
