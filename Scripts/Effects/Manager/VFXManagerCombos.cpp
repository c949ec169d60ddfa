// Effects of two bonuses that fire together.

#include "Engine/Animation/Motion.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Effects/Bursts/ComboVisuals.h"
#include "Scripts/Effects/Manager/VFXManager.h"

using namespace Constants;

namespace {

/// How long two colour bonuses stay over their cells before they leave for the middle.
constexpr float DoubleSprinkleWait = 0.5f;
/// How long their particles stay after the board is free again.
constexpr float DoubleSprinkleAfterglow = 5;

constexpr const char* MergeEffect = "Bonus_Combo_Merge";
/// Ends before the trails leave.
constexpr float MergeDuration = 0.36f;

Vector3 BoardCenter() { return BoardManager::Instance()->BoardCenterPosition; }

}  // namespace

void VFXManager::InitBonusPieceComboCenter(const Vector3& position,
                                           const std::vector<std::string>& contentIds,
                                           const std::string& trigger, float duration,
                                           const Quaternion& rotation) {
  auto pair = Spawn<ComboPair>(BonusComboCenterEffect, position,
                               {.rotation = rotation, .destroyDelay = duration});
  if (!pair) return;
  pair->Show(contentIds, trigger);
  ShakeCameraEffect(BonusComboCenterEffectDuration);
}

void VFXManager::InitBombBombEffect(const Vector3& position,
                                    const std::vector<std::string>& contentIds,
                                    const std::string& trigger, float duration) {
  if (auto pair = Spawn<ComboPair>(BonusComboBombBombEffect, position, {.destroyDelay = duration}))
    pair->Show(contentIds, trigger);
}

void VFXManager::MergeIntoColorBonus(const std::string& contentId, const Vector3& start,
                                     const Vector3& destination) {
  auto partner = Spawn<SpriteRenderer>(MergeEffect, start, {.destroyDelay = MergeDuration});
  if (!partner) return;
  partner->SetSprite(ContentSprite(contentId));
  Motions::MoveTo(partner->Object(), destination, MergeDuration).Ease(Easing::InBack, 2);
  StartBoardPieceBreakingEffect(Tier1BonusPieceCreationEffectName, destination, MergeDuration);
}

void VFXManager::FiveAndFive(const Vector3& originPosition, const Vector3& secondPosition,
                             bool isHorizontal, const std::vector<std::string>& contentIds) {
  auto pair = Spawn<DoubleSprinkle>(Match5x2Intro, Lerp(originPosition, secondPosition, 0.5f),
                                    {.destroyDelay = PieceM5x2Duration + DoubleSprinkleAfterglow});
  if (!pair) return;
  pair->Init(BoardCenter(), DoubleSprinkleWait, PieceM5x2IntroTweenDuration - DoubleSprinkleWait,
             isHorizontal, contentIds);
  ShakeCameraEffect(PieceM5x2ExplodeDelay);
  for (const Vector3& cell : {originPosition, secondPosition})
    StartBoardPieceBreakingEffect(Match5x2SlotCover, cell, 0, {}, PieceM5x2ExplodeDelay);
  PlaySound(AudioIdentifier::MATCH_5_AND_5);
}

void VFXManager::FiveAndSix(const Vector3& originPosition, const Vector3& secondPosition,
                            bool isHorizontal, Color sprinkleColor, Color gumballColor,
                            const std::string& triggerName) {
  if (auto pair =
          Spawn<SprinkleAndGumball>(Match5x6Intro, Lerp(originPosition, secondPosition, 0.5f),
                                    {.destroyDelay = Match5x6Duration})) {
    pair->Init(BoardCenter(), 1, originPosition, 1, 4, isHorizontal, ToText(sprinkleColor),
               ToText(gumballColor));
    if (auto animator = pair->Get<Animator>()) animator->SetTrigger(triggerName);
  }
  for (const Vector3& cell : {originPosition, secondPosition})
    StartBoardPieceBreakingEffect(Match5x2SlotCover, cell, 0, {}, Match5x6Duration);
  PlaySound(AudioIdentifier::MATCH_5_AND_6);
  StartBoardPieceBreakingEffect(Match5x2End, BoardCenter(), Match5x6Duration);
  ShakeCameraEffect(Match5x6Duration);
}

void VFXManager::SixAndSix(bool isSecondRound, const std::vector<std::string>& spriteIds) {
  auto pair = Spawn<GumballAndGumball>(Match6x2Intro, BoardCenter(),
                                       {.destroyDelay = Match6x2TotalDuration});
  if (!pair) return;
  if (isSecondRound)
    pair->Play("Stage2");
  else
    pair->Init(spriteIds);
  PlaySound(isSecondRound ? AudioIdentifier::MATCH_6_AND_6_ROUND2 : AudioIdentifier::MATCH_6_AND_6);
  ShakeCameraEffect(isSecondRound ? Match6x2Explosion2Delay : Match6x2Explosion1Delay);
}
