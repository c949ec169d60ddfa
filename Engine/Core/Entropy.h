#pragma once

#include <cstdint>
#include <string>
#include <string_view>

/// Random texts for ids and secrets. They cannot be foreseen, unless a test or a tour sets a seed.
namespace Entropy {

/// `length` random letters out of `letters`. Any thread may call it.
std::string Text(std::size_t length, std::string_view letters);

/// Makes the texts the same in every run, until the engine ends.
void UseSeed(std::uint32_t seed);

}  // namespace Entropy
