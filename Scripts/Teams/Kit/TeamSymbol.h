#pragma once

#include <string>

#include "Engine/Interface/Canvas.h"

/// The pictures that teams choose.
namespace TeamSymbol {

constexpr int Count = 20;
std::string IdOf(int index);
/// Shows the first one for an unknown symbol.
void Show(const Ref<Image>& image, const std::string& symbolId);

}  // namespace TeamSymbol
