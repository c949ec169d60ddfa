#pragma once

#include <optional>

#include "Engine/Math/Decimal.h"
#include "Engine/Math/Easing.h"
#include "Engine/Scene/SceneObject.h"

class Rectangle;
class Text;
struct StoreProduct;

/// Shows a sale price and the price before: that one is struck through and drops below, and the
/// sale price counts down from it.
class PriceStrikethrough : public Component {
  FIELDS(Component, _priceText, _basePriceText, _strikeThrough)

 public:
  /// How long the steps take, in seconds, and how far the old price drops.
  struct Pace {
    float untilStrike, struckRed, struckWhite, rise, drop, dropTo, untilSalePrice, appear;
    float countSteps, swell;
    Easing dropEasing;
  };
  static const Pace OfferPace;  ///< for an offer's own popup
  static const Pace CellPace;   ///< for one of several cells

  /// Shows the price in the region's format, and plays. A price in another currency stays as the
  /// store wrote it, and nothing is struck through.
  void Init(const StoreProduct* product, int salesPercentage, const Pace& pace = OfferPace);
  void HideBasePrice();

  /// None if the price is not in the region's currency.
  static std::optional<Decimal> RegionalPrice(const StoreProduct& product);
  /// None if there is no discount, or nothing left to pay.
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
