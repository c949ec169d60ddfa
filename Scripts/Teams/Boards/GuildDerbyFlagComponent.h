#pragma once

#include "Engine/Content/Template.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/UI/Framework/ComponentController.h"

struct DerbyFlagReachedEvent;

/// A flag on the derby's track. All members of a team that passes it get a present.
class GuildDerbyFlagComponent : public ComponentController {
  FIELDS(ComponentController, _scoreText, _completedScoreText, _milestoneTooltipTemplate,
         _ribbonRectTrans, _animator, _lastFlagAnimator)
  METHODS(OnTooltipPressed)

 public:
  struct Milestone {
    int score = 0;
    RewardMap rewards = {};
    bool isLast = false;
    int reachedScore = 0;  ///< how far the truck has visibly driven
  };
  /// Moves the ribbon to `ribbonContent`, where all ribbons lie below the trucks.
  void Init(Milestone milestone, const Ref<SceneObject>& ribbonContent);
  void OnTooltipPressed();

 protected:
  void OnCreated() override;
  void OnActivated() override;

 private:
  void OnFlagReached(const DerbyFlagReachedEvent& event);
  void Claim(const char* trigger);
  Task<> MoveRibbon(Ref<SceneObject> ribbonContent);

  Ref<Text> _scoreText, _completedScoreText;
  Asset<Template> _milestoneTooltipTemplate;
  Ref<Rectangle> _ribbonRectTrans;
  Ref<Animator> _animator;
  Asset<AnimatorData> _lastFlagAnimator;

  Milestone _milestone;
  bool _isClaimed = false;
};
