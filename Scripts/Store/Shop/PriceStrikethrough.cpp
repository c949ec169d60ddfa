#include "Scripts/Store/Shop/PriceStrikethrough.h"

#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Rectangle.h"
#include "Engine/Interface/Text.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Money.h"
#include "Scripts/Store/Purchases/StoreProduct.h"

REGISTER(PriceStrikethrough)

// clang-format off
const PriceStrikethrough::Pace
    PriceStrikethrough::OfferPace{.untilStrike = 0.5f, .struckRed = 0.12f, .struckWhite = 0.16f, .rise = 0.08f,
                                  .drop = 0.5f, .dropTo = -50, .untilSalePrice = 0.25f, .appear = 0.35f,
                                  .countSteps = 20, .swell = 1, .dropEasing = Easing::InOutBack},
    PriceStrikethrough::CellPace{.untilStrike = 0.3f, .struckRed = 0.1f, .struckWhite = 0.12f, .rise = 0.07f,
                                 .drop = 0.5f, .dropTo = -55, .untilSalePrice = 0.2f, .appear = 0.3f,
                                 .countSteps = 20, .swell = 0.9f, .dropEasing = Easing::InBack};
// clang-format on

namespace {

constexpr Color Struck{1, 0, 0, 1}, Plain{1, 1, 1, 1}, Faded{0.44f, 0.31f, 0.13f, 1};
constexpr float TintSeconds = 0.08f, StrikeSeconds = 0.1f, RiseBy = 22, CountStepSeconds = 0.02f;

}  // namespace

std::optional<Decimal> PriceStrikethrough::RegionalPrice(const StoreProduct& product) {
  if (product.CurrencyCode != Money::Currency()) return std::nullopt;
  return product.PriceDecimal;
}

std::optional<Decimal> PriceStrikethrough::PriceBeforeSale(Decimal salePrice, int salesPercentage) {
  if (salesPercentage <= 0 || salesPercentage >= 100) return std::nullopt;
  return salePrice * 100 / (100 - salesPercentage);
}

void PriceStrikethrough::Init(const StoreProduct* product, int salesPercentage, const Pace& pace) {
  if (!product || !_priceText) return;
  _playing.Stop();
  HideBasePrice();
  std::optional<Decimal> price = RegionalPrice(*product);
  _priceText->SetText(price ? Money::Write(*price) : product->Price);
  auto before = price ? PriceBeforeSale(*price, salesPercentage) : std::nullopt;
  if (before && _basePriceText && _strikeThrough)
    _playing = StartRoutine(&PriceStrikethrough::Play, *price, *before, pace);
}

void PriceStrikethrough::HideBasePrice() {
  for (const Ref<SceneObject>& part : {_basePriceText ? _basePriceText->Object() : nullptr,
                                       _strikeThrough ? _strikeThrough->Object() : nullptr}) {
    if (part) part->SetActive(false);
  }
}

Task<> PriceStrikethrough::Play(Decimal salePrice, Decimal basePrice, Pace pace) {
  _priceText->Object()->SetActive(false);
  for (const Ref<Text>& text : {_priceText, _basePriceText}) text->SetText(Money::Write(basePrice));
  _basePriceText->Object()->SetActive(true);
  co_await Seconds(pace.untilStrike);
  co_await Strike(pace);
  co_await DropBasePrice(pace);
  co_await CountDown(salePrice, basePrice, pace);
}

Task<> PriceStrikethrough::Strike(Pace pace) {
  Ref<SceneObject> base = _basePriceText->Object(), strike = _strikeThrough->Object();
  Vector2 full = _strikeThrough->Size();
  _strikeThrough->SetWidth(full.x * 0.3f);
  strike->SetActive(true);
  Motions::SizeTo(strike, full, StrikeSeconds).Ease(Easing::OutBack);
  Motions::ColorTo(base, Struck, TintSeconds);
  co_await Seconds(pace.struckRed);
  Motions::ColorTo(base, Plain, TintSeconds);
  co_await Seconds(pace.struckWhite);
}

Task<> PriceStrikethrough::DropBasePrice(Pace pace) {
  Ref<SceneObject> base = _basePriceText->Object();
  Vector3 start = base->LocalPosition();
  Motions::MoveLocalTo(base, start + Vector3{0, RiseBy, 0}, pace.rise).Ease(Easing::InQuart);
  co_await Seconds(pace.rise);
  Motions::MoveLocalTo(base, start + Vector3{0, pace.dropTo, 0}, pace.drop).Ease(pace.dropEasing);
  Motions::ScaleTo(base, {0.5f, 0.5f, 1}, pace.drop).Ease(pace.dropEasing);
  Motions::ColorTo(base, Faded, pace.drop).Ease(Easing::InQuart);
  co_await Seconds(pace.untilSalePrice);
  _basePriceText->SetStyle("priceBefore");  // without an outline
}

Task<> PriceStrikethrough::CountDown(Decimal salePrice, Decimal basePrice, Pace pace) {
  Ref<SceneObject> price = _priceText->Object();
  price->SetActive(true);
  Motions::ScaleTo(price, {1, 1, 1}, pace.appear)
      .From(Vector3{0.25f, 0.25f, 1})
      .Ease(Easing::OutElastic);
  Decimal step = (basePrice - salePrice) / static_cast<int>(pace.countSteps);
  for (Decimal shown = basePrice; shown > salePrice && step > 0; shown = shown - step) {
    _priceText->SetText(Money::Write(shown));
    co_await Seconds(CountStepSeconds);
  }
  _priceText->SetText(Money::Write(salePrice));
  Motions::ScaleTo(price, {1.25f, 1.25f, 1}, pace.swell).Ease(Easing::OutElastic);
  co_await Seconds(pace.swell);
  Motions::ScaleTo(price, {1, 1, 1}, 0.5f).Ease(Easing::InOutQuart);
}
