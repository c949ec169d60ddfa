// Effects of one piece: it breaks, glows, lands, passes a portal, or is pointed out.

#include "Engine/Animation/Animator.h"
#include "Engine/Drawing/Renderer.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Portal.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Effects/Manager/EffectTable.h"
#include "Scripts/Effects/Manager/VFXManager.h"
#include "Scripts/Effects/Pieces/PieceFader.h"

namespace {

void MarkActivated(BoardBaseObject& piece) {
  piece.IsActivated = true;
  piece.AnimationPlay(Constants::PieceActivatedAnimationName);
}

void PassThrough(const Ref<Portal>& portal) {
  if (!portal) return;
  portal->Open();
  portal->Emit();
}

}  // namespace

void VFXManager::StartPieceBreakingEffect(const Vector3& position, Color color, float delay,
                                          bool isObjective) {
  if (IsSilent() || (isObjective && !BoardManager::Instance()->IsEssenceTweenEnabled())) return;
  StartBoardPieceBreakingEffect(Constants::PieceBreakingEffectName, position, delay, {}, -1,
                                nullptr, color);
}

void VFXManager::InitSlotActivationFlash(const Positions& positions, float delay) {
  for (const Vector3& position : positions)
    StartBoardPieceBreakingEffect(Constants::SlotActivatedEffectName, position, delay);
}

void VFXManager::InitTransformationFlash(const Vector3& position, float delay) {
  StartBoardPieceBreakingEffect(Constants::PieceTransformationFlashName, position, delay);
}

void VFXManager::TransformPieceColorBurst(Piece obj, float delay, Color effectColor) {
  Color color = effectColor == Color::NoColor ? obj->Info.Color : effectColor;
  StartBoardPieceBreakingEffect(WithColor(Constants::Match6TransformationSplat, color),
                                obj->Object()->Position(), delay);
}

void VFXManager::ActivatePiece(Piece piece, const std::string& specialActivationEffect,
                               Color color) {
  if (!piece || piece->IsActivated) return;
  std::string name = specialActivationEffect.empty() ? Constants::PieceActivatedEffectName
                                                     : specialActivationEffect;
  if (Attach(piece, name, color) || IsSilent()) MarkActivated(*piece);
}

void VFXManager::ActivateMatchSix(Piece piece, float delay) {
  auto activate = [piece] {
    if (!Attach(piece, Constants::Match6PieceActivation) && !IsSilent()) return;
    piece->ShowSprite(true);
    MarkActivated(*piece);
  };
  DelayCall(piece, activate, delay);
}

void VFXManager::MatchFiveOrSixInitiation(Piece obj, Color color, bool isGolden,
                                          bool isSecondTime) {
  if (!obj || IsSilent()) return;
  obj->AnimationStop();
  PlaySound(isGolden ? AudioIdentifier::MATCH_6_GLOW : AudioIdentifier::MATCH_5_GLOW);
  if (!isGolden) {
    obj->AnimatorTrigger("Match5Effect");
    Attach(obj, Constants::Match5ShakerEffect, color);
  } else if (!isSecondTime) {
    Attach(obj, Constants::Match6PieceActivation, color);
  }
}

void VFXManager::ActivatePieceWithBeamBurst(Piece obj, float delay, bool isMatchSix) {
  if (!obj) return;
  Color color =
      BoardPieceUtilities::IsRegularColor(obj->Info.Color) ? obj->Info.Color : Color::Blue;
  auto strike = [=, this, slot = obj->ShownIn()] {
    if (obj->ShownIn() != slot) return;
    Spawn(isMatchSix ? Constants::Match6BeamHitBurst : Constants::Match5BeamHitBurst,
          obj->Object()->Position());
    if (isMatchSix)
      ActivatePiece(obj, Constants::M6PieceHitActivationEffect);
    else
      ActivatePiece(obj, Constants::M5PieceActivationEffect, color);
  };
  DelayCall(obj, strike, delay);
}

void VFXManager::BonusCreatorEffect(Piece oldObj, const BoardPieceInfo& pieceToCreate,
                                    Ref<Slot> parentSlot) {
  float leaving = 0;
  if (oldObj) {
    leaving = oldObj->AnimationPlay(Constants::BonusCreatorOutAnimationName);
    BoardManager::Instance()->CurrentBoard()->DestroyPiece(oldObj, leaving);
  }
  auto create = [pieceToCreate, parentSlot] {
    Spawn(Constants::BonusCreatorEffectName, parentSlot->Object()->Position());
    Piece piece = BoardManager::Instance()->CreatePiece(pieceToCreate);
    if (!piece) return;
    BoardManager::LayoutPiece(piece, parentSlot);
    piece->AnimationPlay(Constants::BonusCreatorInAnimationName);
  };
  DelayCall(create, leaving);
}

float VFXManager::TurnColorOff(Ref<SpriteRenderer> renderer, Ref<Animator> animator,
                               const std::string& trigger, float delay, Color color) {
  StartBoardPieceBreakingEffect(Constants::DualColorMatchingEffect, renderer->Object()->Position(),
                                delay, {}, -1, nullptr, color);
  if (animator && !IsSilent())
    DelayCall(animator->BindActive([=] { animator->SetTrigger(trigger); }), delay);
  DelayCall(renderer->BindActive([=] { renderer->SetSprite({}); }),
            delay + Constants::DualColorEffectDuration);
  return Constants::DualColorEffectDuration;
}

std::string VFXManager::Landing(Piece piece) {
  static const std::string clip =
      WithSide(Constants::PieceSoftLandingAnimationName, ToText(Gravity::Down));
  piece->AnimationPlay(clip);
  return clip;
}

void VFXManager::Teleport(Piece obj, Ref<Portal> entryPortal, Ref<Portal> exitPortal,
                          Ref<Slot> destination, Side inletDirection, Side outletDirection,
                          Done onComplete) {
  auto moveOver = [=] {
    obj->ComeInto(destination);
    obj->Object()->SetPosition(
        BoardManager::GetOffsetPiecePosition(obj->Info, destination->Object()->Position()));
  };
  if (!obj->HasAnimation()) {
    moveOver();
    return DelayCall(std::move(onComplete), 0);
  }
  auto comeOut = [=, this] {
    PlaySound(AudioIdentifier::PORTAL);
    moveOver();
    PassThrough(exitPortal);
    DelayCall(obj, onComplete,
              obj->AnimationPlay(WithSide(Constants::PortalOutAnimName, ToText(outletDirection))));
  };
  PassThrough(entryPortal);
  DelayCall(obj, comeOut,
            obj->AnimationPlay(WithSide(Constants::PortalInAnimName, ToText(inletDirection))));
}

void VFXManager::HintPiece(Piece pieceToHint) {
  if (!pieceToHint || IsSilent()) return;
  _hintedPieces.push_back(pieceToHint->Object()->GetOrAdd<PieceFader>());
  _hintedPieces.back()->Pulse();
}

void VFXManager::StopHintPieces() {
  for (const Ref<PieceFader>& fader : std::exchange(_hintedPieces, {})) {
    if (fader) fader->Restore();
  }
}

void VFXManager::FadeOutPiece(Piece pieceToFade) {
  if (pieceToFade && !IsSilent()) pieceToFade->Object()->GetOrAdd<PieceFader>()->FadeOut();
}
