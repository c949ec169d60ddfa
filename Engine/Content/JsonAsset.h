#pragma once

#include <string>
#include <string_view>
#include <utility>

#include "Engine/Content/Asset.h"
#include "Engine/Content/ContentFiles.h"

/// Describes assets that are one JSON file each, in a folder below Content/:
///   static const JsonAssetKind<ClipData> clips("Clips", [](const Value& file, const std::string&
///       place) { return std::make_shared<ClipData>(ToRecord<ClipData>(file, place)); });
/// They are small, so they stay loaded.
template <class T>
class JsonAssetKind : public AssetKind<T> {
 public:
  template <class F>
  JsonAssetKind(std::string_view folder, F read)
      : AssetKind<T>(
            folder,
            [folder = std::string(folder), read](const std::string& key) {
              std::shared_ptr<const T> made;
              if (auto file = ContentFiles::Read(folder, key)) {
                if (Value value = file->ParseJson(); !value.IsNone())
                  made = read(value, file->place);
              }
              return made;
            },
            AssetTraits{
                .has = [folder = std::string(folder)](
                           const std::string& key) { return ContentFiles::Has(folder, key); },
                .kept = true,
                .anyThread = true}) {}
};
