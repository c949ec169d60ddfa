#pragma once

#include <string>

#include "Engine/Scene/SceneObject.h"

/// A named place on the map whose look the player chooses.
class CustomPropGroup : public Component {
  FIELDS(Component, PropName)

 public:
  virtual void Init() {}
  virtual void Refresh(bool setupAnimation) {}
  /// Opens the choice of looks; `free` for the reward of a quest.
  virtual void EnablePropSelection(bool free, int selectIdx) {}
  bool isOwned() const { return false; }

  std::string PropName;
};
