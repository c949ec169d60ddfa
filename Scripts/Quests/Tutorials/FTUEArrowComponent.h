#pragma once

#include "Scripts/App/Core/Events.h"
#include "Scripts/UI/Framework/ComponentController.h"

struct PopupEvent;

/// Removes every pointing arrow.
struct DestroyFTUEArrowEvent : GameEvent {};

/// An arrow that shows something until the player has found it. `PointerPlace` keeps it in place.
class FTUEArrowComponent : public ComponentController {
  FIELDS(ComponentController)

 public:
  void Init() override;

 private:
  void OnDestroyArrow(const DestroyFTUEArrowEvent& event) { Object()->Destroy(); }
  void OnPopupEvent(const PopupEvent& event);
};
