#pragma once

#include "Engine/Content/Template.h"
#include "Engine/Interface/Canvas.h"

struct ProgressEventConfig;

/// A gauge of the won levels, with a present at each number that brings one.
class ProgressRewards : public Component {
  FIELDS(Component, _fill, _present)

 public:
  void Show(const ProgressEventConfig& event, int won);

 private:
  void AddPresent(int level, float height, bool isWon);

  Ref<Image> _fill;
  Asset<Template> _present;
};
