#include "Scripts/Data/Record/StoredDocument.h"

#include <stdexcept>

#include "Engine/Data/Json.h"

namespace {

constexpr std::string_view Digits =
    "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

std::string ToBase64(std::string_view bytes) {
  std::string text;
  unsigned bits = 0;
  int count = 0;
  for (unsigned char byte : bytes) {
    bits = bits << 8 | byte;
    for (count += 8; count >= 6; count -= 6) text += Digits[bits >> (count - 6) & 63];
  }
  if (count > 0) text += Digits[bits << (6 - count) & 63];
  text.append((4 - text.size() % 4) % 4, '=');
  return text;
}

std::string FromBase64(std::string_view text) {
  std::string bytes;
  unsigned bits = 0;
  int count = 0;
  for (char letter : text.substr(0, text.find_last_not_of("= \r\n") + 1)) {
    std::size_t digit = Digits.find(letter);
    if (digit == Digits.npos) throw std::invalid_argument("the text is not Base64");
    bits = bits << 6 | static_cast<unsigned>(digit);
    for (count += 6; count >= 8; count -= 8) bytes += static_cast<char>(bits >> (count - 8));
  }
  return bytes;
}

}  // namespace

std::string StoredDocument::Write(const Value& map) { return ToBase64(WriteBinaryJson(map)); }

Value StoredDocument::Read(std::string_view text) {
  Value document = ParseBinaryJson(FromBase64(text));
  if (!document.IsMap()) throw std::invalid_argument("the bytes are no whole document");
  return document;
}
