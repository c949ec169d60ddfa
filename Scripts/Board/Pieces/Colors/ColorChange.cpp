#include "Scripts/Board/Pieces/Colors/ColorChange.h"

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/Effects/Manager/VFXManager.h"

REGISTER(ColorChange)

void ColorChange::Show(Asset<Sprite> picture) {
  StopRoutines();
  _maskSpriteRenderer->Object()->SetActive(false);
  if (picture) _spriteRenderer->SetSprite(std::move(picture));
}

void ColorChange::Begin(Asset<Sprite> picture, std::function<void()> onChanged) {
  if (VFXManager::IsSilent()) return;
  Finish();
  _onChanged = std::move(onChanged);
  _maskSpriteRenderer->SetSprite(std::move(picture));
  _maskSpriteRenderer->Object()->SetActive(true);
  StartRoutine(&ColorChange::UpdateSpriteAfterWait);
}

Task<> ColorChange::UpdateSpriteAfterWait() {
  co_await Seconds(_updateSpriteDelay);
  Finish();
}

void ColorChange::Finish() {
  if (!IsChangingColor()) return;
  Show(_maskSpriteRenderer->GetSprite());
  if (_onChanged) _onChanged();
}
