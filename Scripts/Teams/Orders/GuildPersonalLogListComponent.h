#pragma once

#include "Scripts/UI/Framework/ComponentController.h"

class Text;
struct TeamEventData;
struct TeamEventTask;

/// An order that the player has filled, and its points.
class GuildPersonalLogListComponent : public ComponentController {
  FIELDS(ComponentController, _taskName, _taskPoints)

 public:
  void Init(const TeamEventData& event, const TeamEventTask& order);

 private:
  Ref<Text> _taskName, _taskPoints;
};
