/*
 * Shows a stack's first parts and drops in further ones. Show sets the starting number without
 * animation, and Grow adds the next part from there.
 */
#include "Scripts/UI/Kit/GrowingStack.h"

#include <algorithm>

#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Rectangle.h"
#include "Scripts/App/Audio/AudioManager.h"

REGISTER(GrowingStack)

void GrowingStack::Show(int count) {
  // With 5 parts, a count of 7 shows 5 and a negative one shows none.
  _shown = std::clamp(count, 0, PartCount());
  for (int i = 0; i < PartCount(); ++i) _parts[i]->SetActive(i < _shown);
}

void GrowingStack::Grow() {
  if (_shown >= PartCount()) return;
  constexpr float FallSeconds = 0.32f, SquashSeconds = 0.35f;
  // The number shown is also the index of the next part: with 2 shown, part 2 drops in.
  const Ref<SceneObject>& part = _parts[_shown++];
  Ref<Rectangle> place = part->Get<Rectangle>();
  // Read before the part is lifted, since the fall has to end here.
  Vector2 rest = place->AnchoredPosition();
  part->SetActive(true);
  place->SetAnchoredPosition(rest + Vector2{0, _dropHeight});
  Motions::MoveAnchoredTo(part, rest, FallSeconds).Ease(Easing::InQuad).OnEnd([stack = Object()] {
    // The stack may be gone by the time the part lands.
    if (stack) Motions::PunchScale(stack, {0.05f, -0.06f, 0}, SquashSeconds);
  });
  AudioManager::TryPlaySound(AudioIdentifier::PROGRESSION_COOKIE_STACK_INCREMENT, FallSeconds);
}
