/*
 * Sets the pictures, bar and text of a progress display from one pair of numbers.
 */
#include "Scripts/UI/Kit/GenericProgressBarComponent.h"

#include <algorithm>

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Scripts/App/Core/DebugLog.h"

REGISTER(GenericProgressBarComponent)

void GenericProgressBarComponent::Init(const Asset<Sprite>& objective,
                                       const Asset<Sprite>& completion, int progress, int total) {
  _progressObjective->SetSprite(objective);
  _progressReward->SetSprite(completion);
  if (total == 0) DebugLog::LogError("Invalid progress in genericprogressbarcomponent.");
  // Progress beyond the total is cut: 12 of 10 shows "10 / 10" and a full bar.
  int shown = std::min(progress, total);
  // A total of 0 gives an empty bar instead of a division by zero.
  _progressBar->SetValue(total ? static_cast<float>(shown) / static_cast<float>(total) : 0, false);
  _fractionCompletedText->SetText(Format("{0} / {1}", shown, total));
  ComponentController::Init();
}
