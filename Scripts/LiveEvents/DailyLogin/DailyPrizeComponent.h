#pragma once

#include <vector>

#include "Engine/Animation/Animator.h"
#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/UI/Framework/ComponentController.h"

class CanvasGroup;
class Image;
class Particles;
class Text;

/// Shows what a spin has won: one prize, or a jackpot of up to six. Not used yet.
class DailyPrizeComponent : public ComponentController {
  FIELDS(ComponentController, _jackpot, _singlePrizeCanvasGroup, _animator, _prizeImages,
         _prizeTexts, _particleSystems)

 public:
  using ComponentController::Init;
  void Init(const RewardMap& prizeItems);
  void PresentPrize();
  void ClearParticles();

 private:
  void ShowPrize(std::size_t place);

  Ref<Image> _jackpot;
  Ref<CanvasGroup> _singlePrizeCanvasGroup;
  Ref<Animator> _animator;  // off until there is something to present
  std::vector<Ref<Image>> _prizeImages;
  std::vector<Ref<Text>> _prizeTexts;
  std::vector<Ref<Particles>> _particleSystems;

  int _numPrizes = 0;
  RewardMap _prizeItems;
};
