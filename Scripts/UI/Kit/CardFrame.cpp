#include "Scripts/UI/Kit/CardFrame.h"

#include "Engine/Content/Asset.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Sprite.h"
#include "Engine/Interface/Rectangle.h"

namespace {

/// Keeps what is on a card off its frame, at the same distance on all cards.
class CardInside : public Component {
  FIELDS(Component, _card)

  void OnCreated() override {
    constexpr float Margin = 6;
    Ref<Image> card = _card ? _card : Object()->Parent()->Get<Image>();
    if (!card) return;
    std::optional<Rect> inside = CardFrame::Inside(*card);
    if (!inside) return;
    Rect free = inside->Grown(-Margin), whole = card->Get<Rectangle>()->Area();
    Get<Rectangle>()->SetMargins({free.x - whole.x, free.y - whole.y, whole.Right() - free.Right(),
                                  whole.Top() - free.Top()});
  }

  Ref<Image> _card;  // by default the parent
};

}  // namespace

REGISTER(CardInside)

std::optional<Rect> CardFrame::Inside(const Image& card) {
  auto frames = Assets::Get<Value>("CardFrames");
  const Sprite* sprite = card.GetSprite() ? card.GetSprite().Get().get() : nullptr;
  const Value* frame = frames && sprite ? frames->Entries().Find(card.GetSprite().Key()) : nullptr;
  if (!frame) return std::nullopt;
  Rect area = card.Get<Rectangle>()->Area();
  // A picture that does not stretch in nine parts stretches with its frame.
  Vector2 scale{1, 1};
  if (!sprite->IsSliced()) scale = {area.width / sprite->size.x, area.height / sprite->size.y};
  float side = (*frame)[0].ToFloat() * scale.x;
  float top = (*frame)[1].ToFloat() * scale.y, bottom = (*frame)[2].ToFloat() * scale.y;
  return Rect::Between({area.x + side, area.y + bottom}, {area.Right() - side, area.Top() - top});
}
