#pragma once

#include "Scripts/Board/Model/Objects/MultiLayeredBlocker.h"

/// Base of layered blockers with an animator, on one cell or several. Their template says how they
/// burst and when they count for their objective.
class MultiPartBlocker : public MultiLayeredBlocker {
 public:
  INNER_ENUM(CollectOptions, Never, OnLayerBreak, OnFinalBreak)
  struct BlockerDestroyOptions {
    float DestroyDelay = 0;  ///< how much longer the piece is seen and locks its cells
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
  /// If the template has no stages, sets the trigger "Match".
  void MatchedEffect(float delay) override;
  Task<> RemoveLastLayer(float visualDelay) override;
  virtual void BurstEffect(float delay);
  bool CanSpawnBurstEffect() const;

  Ref<Animator> _rootAnimator;
  BlockerDestroyOptions DestroyOptions;
  CollectOptions _collectObjective = CollectOptions::OnFinalBreak;
};
