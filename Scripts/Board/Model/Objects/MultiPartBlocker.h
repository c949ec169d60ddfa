#pragma once

#include "Scripts/Board/Model/Objects/MultiLayeredBlocker.h"

/// Base of layered blockers with an animator, on one cell or several. Their template says how they
/// burst and when they count for their objective.
class MultiPartBlocker : public MultiLayeredBlocker {
 public:
  INNER_ENUM(CollectOptions, Never, OnLayerBreak, OnFinalBreak)
  struct BlockerDestroyOptions {
    float DestroyDelay = 0;  ///< it is seen, and holds its cells, so much longer
    std::string BurstEffectName;
    float BurstEffectDuration = 1;
    bool BurstWhenCollected = false;
    RECORD(DestroyDelay, BurstEffectName, BurstEffectDuration, BurstWhenCollected)
  };

 private:
  FIELDS(MultiLayeredBlocker, _rootAnimator, DestroyOptions, _collectObjective)

 public:
  static constexpr const char* MatchTrigger = "Match";

  void RaiseCollectionEvent(float delay) override;

 protected:
  void OnCreated() override;
  void OnActivated() override {}
  /// Without stages in its template, it only sets the trigger.
  void MatchedEffect(float delay) override;
  Task<> RemoveLastLayer(float visualDelay) override;
  virtual void BurstEffect(float delay);
  bool CanSpawnBurstEffect() const;

  Ref<Animator> _rootAnimator;
  BlockerDestroyOptions DestroyOptions;
  CollectOptions _collectObjective = CollectOptions::OnFinalBreak;
};
