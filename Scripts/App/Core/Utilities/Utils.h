#pragma once

#include <algorithm>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

/// Natural order, and links that the device opens.
namespace Utils {

/// Fills up numbers in the texts with zeros, so that they compare by value.
std::vector<std::string> NaturalKeys(std::vector<std::string> keys);

/// Sorts "a2" before "a10". `selector` returns the text of an item.
template <class T, class Selector>
std::vector<T> OrderByAlphaNumeric(const std::vector<T>& source, Selector selector) {
  std::vector<std::string> keys;
  for (const T& item : source) keys.push_back(selector(item));
  keys = NaturalKeys(std::move(keys));
  std::vector<std::pair<std::string, const T*>> order;
  for (std::size_t i = 0; i < source.size(); ++i)
    order.emplace_back(std::move(keys[i]), &source[i]);
  std::ranges::stable_sort(order, {}, &std::pair<std::string, const T*>::first);
  std::vector<T> ordered;
  for (const auto& [key, item] : order) ordered.push_back(*item);
  return ordered;
}

/// Percent-encodes a part of a link.
std::string EscapeURL(std::string_view text);
void SendEmail(std::string_view address, std::string_view subject, std::string_view body);
void SendSMS(std::string_view phoneNumber, std::string_view body);

}  // namespace Utils
