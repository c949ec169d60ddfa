#pragma once

#include <string>

#include "Engine/Interface/Canvas.h"

/// The pictures by which teams are known.
namespace TeamSymbol {

constexpr int Count = 20;  ///< of those to choose from
std::string IdOf(int index);
/// The first one stands in for a symbol that the game does not have.
void Show(const Ref<Image>& image, const std::string& symbolId);

}  // namespace TeamSymbol
