#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>

/// Which bundles the hosting site has, each with the hash of its bytes. It is hosted as a bundle.
class BundleManifest {
 public:
  /// None if the bytes are no manifest; `isBundle` tells whether they are a bundle at least.
  static std::optional<BundleManifest> Open(const std::string& bytes, bool* isBundle = nullptr);
  std::string Pack() const;
  /// 32 hexadecimal digits.
  static std::string HashOf(std::string_view bytes);

  std::optional<std::string> Find(const std::string& bundleName) const;
  void List(const std::string& bundleName, std::string_view bytes);

 private:
  std::map<std::string, std::string> _hashes;
};
