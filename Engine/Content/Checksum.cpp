#include "Engine/Content/Checksum.h"

#include <array>

#include <openssl/sha.h>

std::string ChecksumOf(std::string_view bytes) {
  std::array<unsigned char, SHA256_DIGEST_LENGTH> digest;
  SHA256(reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size(), digest.data());
  std::string text;
  for (unsigned char byte : digest) {
    constexpr const char* Digits = "0123456789abcdef";
    text += {Digits[byte >> 4], Digits[byte & 15]};
  }
  return text;
}
