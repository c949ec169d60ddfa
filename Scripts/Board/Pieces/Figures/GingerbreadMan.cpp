#include "Scripts/Board/Pieces/Figures/GingerbreadMan.h"

#include "Engine/Animation/Figure.h"
#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/UI/Scrim/ScrimController.h"

REGISTER(GingerbreadMan)

using enum GingerbreadMan::GingerbreadManAnimationType;

namespace {

GingerbreadMan::Names NamesOf(const std::vector<GingerbreadMan::Animation>& animations) {
  GingerbreadMan::Names names;
  for (GingerbreadMan::Animation animation : animations) names.push_back(ToText(animation));
  return names;
}

}  // namespace

void GingerbreadMan::Init(Ref<BoardBaseObject> piece, const std::vector<Animation>& idles) {
  SkeletonAnimatedBoardObject::Init(std::move(piece), NamesOf(idles));
  if (!idles.empty()) return;
  SetIdleAnimations(NamesOf({GB_Idle, GB_Idle_Wave, GB_Idle_Jump, GB_Idle_Blink, GB_Idle_Poke,
                             GB_Idle_LookDown, GB_Idle_Lean, GB_Blocker_Idle_02}));
}

void GingerbreadMan::SkeletonAnimate(Animation type, bool loop, bool append) {
  SkeletonAnimatedBoardObject::SkeletonAnimate(ToText(type), loop, append);
}

void GingerbreadMan::PlayTapAnimation() {
  Exclaim();
  PlayOnce(ToText(GB_Idle_Poke));
}

bool GingerbreadMan::IsHighlighted() const {
  return SkeletonAnimatedBoardObject::IsHighlighted() ||
         (ScrimController::Exists() &&
          ScrimController::Instance()->IsSceneObjectInAnyScrimLayer(_ownerPiece->Object()));
}
