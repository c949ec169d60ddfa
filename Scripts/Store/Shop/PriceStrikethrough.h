#pragma once

#include <optional>

#include "Engine/Math/Decimal.h"
#include "Engine/Math/Easing.h"
#include "Engine/Scene/SceneObject.h"

class Rectangle;
class Text;
struct StoreProduct;

/// A sale price that tells what it was before: the old price is struck through and drops below,
/// and the new one counts down from it.
class PriceStrikethrough : public Component {
  FIELDS(Component, _priceText, _basePriceText, _strikeThrough)

 public:
  /// How long the steps take, in seconds, and how far the old price drops.
  struct Pace {
    float untilStrike, struckRed, struckWhite, rise, drop, dropTo, untilSalePrice, appear;
    float countSteps, swell;
    Easing dropEasing;
  };
  static const Pace OfferPace;  ///< a whole popup waits for it
  static const Pace CellPace;   ///< one of several cells

  /// Shows the price as the region writes it, and plays. One in another currency stays as the store
  /// wrote it, and nothing is struck.
  void Init(const StoreProduct* product, int salesPercentage, const Pace& pace = OfferPace);
  /// The old price goes, as when the offer has been bought.
  void HideBasePrice();

  /// None for a price that is not in the region's currency.
  static std::optional<Decimal> RegionalPrice(const StoreProduct& product);
  /// None for a discount that leaves nothing to pay.
  static std::optional<Decimal> PriceBeforeSale(Decimal salePrice, int salesPercentage);

 private:
  Task<> Play(Decimal salePrice, Decimal basePrice, Pace pace);
  Task<> Strike(Pace pace);
  Task<> DropBasePrice(Pace pace);
  Task<> CountDown(Decimal salePrice, Decimal basePrice, Pace pace);

  Ref<Text> _priceText, _basePriceText;
  Ref<Rectangle> _strikeThrough;
  Task<> _playing;
};
