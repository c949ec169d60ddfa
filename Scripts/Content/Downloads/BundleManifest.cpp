#include "Scripts/Content/Downloads/BundleManifest.h"

#include "Engine/Content/Bundle.h"
#include "Engine/Content/Checksum.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Data/Json.h"

std::optional<BundleManifest> BundleManifest::Open(const std::string& bytes, bool* isBundle) {
  std::shared_ptr<Bundle> bundle = Bundle::Open("manifest", bytes);
  if (isBundle) *isBundle = bundle != nullptr;
  auto file = bundle ? ContentFiles::Read("Data", "AssetBundleManifest") : std::nullopt;
  const Value hashes = file ? file->ParseJson() : Value();
  if (!hashes.IsMap()) return std::nullopt;
  BundleManifest manifest;
  for (const auto& [name, hash] : hashes.Entries()) manifest._hashes[name] = hash.ToText();
  return manifest;
}

std::string BundleManifest::Pack() const {
  ValueMap hashes;
  for (const auto& [name, hash] : _hashes) hashes[name] = hash;
  return Bundle::Pack({{"Data/AssetBundleManifest.json", WriteJson(hashes)}});
}

std::string BundleManifest::HashOf(std::string_view bytes) {
  return ChecksumOf(bytes).substr(0, 32);
}

std::optional<std::string> BundleManifest::Find(const std::string& bundleName) const {
  auto found = _hashes.find(bundleName);
  return found == _hashes.end() ? std::nullopt : std::optional(found->second);
}

void BundleManifest::List(const std::string& bundleName, std::string_view bytes) {
  _hashes[bundleName] = HashOf(bytes);
}
