#pragma once

#include <cstdint>
#include <string_view>

/// The layers that Content/Data/Layers.json names. Sorting layers order what is drawn. Render
/// layers decide which cameras see an object and which touches reach it.
namespace Layers {

/// The number of a layer. An unknown name is logged and counts as 0 ("Default"). Higher sorting
/// layers are drawn over lower ones.
int Sorting(std::string_view name);
int Render(std::string_view name);
std::string_view SortingName(int layer);

constexpr std::uint32_t Everything = ~std::uint32_t(0);
constexpr std::uint32_t Bit(int renderLayer) { return std::uint32_t(1) << renderLayer; }

}  // namespace Layers
