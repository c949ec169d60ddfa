// What a hit shows, as the template lists it.

#include <algorithm>

#include "Scripts/Board/Model/Objects/BoardObject.h"
#include "Scripts/Effects/Manager/EffectTable.h"
#include "Scripts/Effects/Manager/VFXManager.h"

void BoardObject::PlayStages(const StageCue& cue) {
  for (const HitStage& stage : _stages) {
    bool fitsLayers = stage.layers.empty() || std::ranges::count(stage.layers, cue.layers) > 0;
    if (stage.on == cue.on && fitsLayers) PlayStage(stage, cue);
  }
}

void BoardObject::PlayStage(const HitStage& stage, const StageCue& cue) {
  float delay = cue.delay + stage.delay;
  if (stage.picture) DelayCall([this, left = cue.layers - 1] { ShowLayersLeft(left); }, delay);
  if (VFXManager::IsSilent()) return;
  if (!stage.trigger.empty()) TriggerAfter(stage.trigger, delay, stage.animator);
  if (stage.sound != AudioIdentifier::INVALID_AUDIO_ID) PlaySound(stage.sound, delay);
  if (stage.effect.empty()) return;
  VFXManager::Instance()->StartBoardPieceBreakingEffect(
      WithColor(stage.effect, cue.color), stage.at ? stage.at->Position() : PlaceOfBreaking(),
      delay, stage.turned ? Object()->Rotation() : Quaternion(), -1, nullptr, cue.color);
}
