#pragma once

#include <cstdint>
#include <string_view>

/// The names behind layer numbers, from Content/Data/Layers.json: sorting layers order what is
/// drawn, render layers say which cameras see it and which touches reach it.
namespace Layers {

/// Later ones are drawn over earlier ones; 0 ("Default") for an unknown name, after a log line.
int Sorting(std::string_view name);
int Render(std::string_view name);
std::string_view SortingName(int layer);

constexpr std::uint32_t Everything = ~std::uint32_t(0);
constexpr std::uint32_t Bit(int renderLayer) { return std::uint32_t(1) << renderLayer; }

}  // namespace Layers
