#include "Scripts/App/Core/Guid.h"

#include "Engine/Core/Entropy.h"

std::string NewGuid() {
  auto digits = [](std::size_t count) { return Entropy::Text(count, "0123456789abcdef"); };
  return digits(8) + "-" + digits(4) + "-4" + digits(3) + "-" + Entropy::Text(1, "89ab") +
         digits(3) + "-" + digits(12);
}
