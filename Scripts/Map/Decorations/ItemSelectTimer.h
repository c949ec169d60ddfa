#pragma once

#include <functional>

#include "Scripts/UI/Framework/ComponentController.h"

/// Fills a ring where a finger rests on something that can be chosen.
class ItemSelectTimer : public ComponentController {
  FIELDS(ComponentController)

 public:
  void Init(Vector2 screenPosition, std::function<void()> callback) {}
};
