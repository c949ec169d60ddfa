#pragma once

#include <cstdint>
#include <string>
#include <string_view>

/// What ids and secrets are made of: nobody can foresee it, but for a test or a tour, which has it
/// repeat itself.
namespace Entropy {

/// So many of these letters. From any thread.
std::string Text(std::size_t length, std::string_view letters);

/// The same texts each time, up to the engine's end.
void UseSeed(std::uint32_t seed);

}  // namespace Entropy
