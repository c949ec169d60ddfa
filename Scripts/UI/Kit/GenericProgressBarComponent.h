/*
 * Declares a progress display with a bar, a fraction text and two pictures. It keeps no numbers of
 * its own, so a change in progress needs another Init.
 */
#pragma once

#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Text.h"
#include "Scripts/UI/Framework/ComponentController.h"

/// How much of something is collected, and what that will bring.
class GenericProgressBarComponent : public ComponentController {
  FIELDS(ComponentController, _progressBar, _progressObjective, _progressReward,
         _fractionCompletedText)

 public:
  void Init(const Asset<Sprite>& objective, const Asset<Sprite>& completion, int progress,
            int total);

 private:
  Ref<Slider> _progressBar;
  Ref<Image> _progressObjective, _progressReward;
  Ref<Text> _fractionCompletedText;
};
