#include "Scripts/App/Core/Utilities/Utils.h"

#include <cctype>

#include "Engine/App/Device.h"
#include "Engine/Core/Format.h"

namespace {

bool IsDigit(char letter) { return letter >= '0' && letter <= '9'; }

/// Calls `call` with the start and end of each number.
template <class F>
void ForEachNumber(const std::string& text, F call) {
  for (auto at = text.begin(); at != text.end();) {
    auto start = std::find_if(at, text.end(), IsDigit);
    at = std::find_if_not(start, text.end(), IsDigit);
    if (start != at) call(start - text.begin(), at - text.begin());
  }
}

}  // namespace

std::vector<std::string> Utils::NaturalKeys(std::vector<std::string> keys) {
  std::ptrdiff_t longest = 0;
  for (const std::string& key : keys)
    ForEachNumber(key, [&](auto from, auto to) { longest = std::max(longest, to - from); });
  for (std::string& key : keys) {
    std::string filled;
    std::ptrdiff_t done = 0;
    ForEachNumber(key, [&](auto from, auto to) {
      filled.append(key, done, from - done).append(longest - (to - from), '0');
      filled.append(key, from, to - from);
      done = to;
    });
    key = filled.append(key, done);
  }
  return keys;
}

std::string Utils::EscapeURL(std::string_view text) {
  std::string escaped;
  for (unsigned char letter : text) {
    bool isPlain =
        letter < 0x80 &&
        (std::isalnum(letter) || std::string_view("-_.~").find(letter) != std::string_view::npos);
    escaped += isPlain ? std::string(1, static_cast<char>(letter)) : Format("%{0:x2}", letter);
  }
  return escaped;
}

void Utils::SendEmail(std::string_view address, std::string_view subject, std::string_view body) {
  Device::OpenLink(
      Format("mailto:{0}?subject={1}&body={2}", address, EscapeURL(subject), EscapeURL(body)));
}

void Utils::SendSMS(std::string_view phoneNumber, std::string_view body) {
  Device::OpenLink(Format("sms:{0}?body={1}", phoneNumber, EscapeURL(body)));
}
