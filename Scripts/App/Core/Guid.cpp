#include "Scripts/App/Core/Guid.h"

#include <random>

std::string NewGuid() {
  std::random_device chance;
  std::string id = "xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx";
  for (char& digit : id) {
    if (digit == 'x') digit = "0123456789abcdef"[chance() % 16];
    if (digit == 'y') digit = "89ab"[chance() % 4];
  }
  return id;
}
