#include "Scripts/Store/Purchases/StoreProduct.h"

#include "Engine/Core/Format.h"

std::string StoreProduct::ToString() const {
  return Format(
      "[StoreProduct] ProductId: {0}, Title: {1}, Price: {2}, Description: {3}, CurrencyCode: {4}, "
      "PriceDecimal: {5}",
      ProductId, Title, Price, Description, CurrencyCode, PriceDecimal.ToText());
}
