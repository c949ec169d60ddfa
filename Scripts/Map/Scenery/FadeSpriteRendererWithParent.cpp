#include "Scripts/Map/Scenery/FadeSpriteRendererWithParent.h"

#include "Engine/Data/Register.h"
#include "Engine/Drawing/Renderer.h"

REGISTER(FadeSpriteRendererWithParent)

void FadeSpriteRendererWithParent::Init(const Ref<SpriteRenderer>& source,
                                        const Ref<SpriteRenderer>& target) {
  _sourceSpriteRenderer = source;
  _targetSpriteRenderer = target;
  if (source && target)
    _baseOpacity = target->GetColor().a;
  else
    RemoveComponent();
}

void FadeSpriteRendererWithParent::Tick() {
  const Ref<SpriteRenderer>&source = _sourceSpriteRenderer, &target = _targetSpriteRenderer;
  if (source && target && source->Object()->IsActive() && target->Object()->IsActive())
    target->SetAlpha(source->GetColor().a * _baseOpacity);
}
