#pragma once

#include "Scripts/UI/ComponentController.h"

/// One objective on the head-up display: its picture and how many are left.
class ObjectiveItemComponent : public ComponentController {
  FIELDS(ComponentController)
};
