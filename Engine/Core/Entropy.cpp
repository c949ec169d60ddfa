#include "Engine/Core/Entropy.h"

#include <mutex>
#include <optional>
#include <random>

#include "Engine/Core/Reset.h"

namespace {

std::mutex turn;
std::optional<std::mt19937> seeded;
const Reset resetEntropy([] {
  std::scoped_lock lock(turn);
  seeded.reset();
});

}  // namespace

std::string Entropy::Text(std::size_t length, std::string_view letters) {
  std::scoped_lock lock(turn);
  std::random_device system;
  std::string text;
  while (text.size() < length) text += letters[(seeded ? (*seeded)() : system()) % letters.size()];
  return text;
}

void Entropy::UseSeed(std::uint32_t seed) {
  std::scoped_lock lock(turn);
  seeded.emplace(seed);
}
