#include "Scripts/Content/Lookup/ContentCollection.h"

#include "Engine/Content/ContentCheck.h"
#include "Engine/Content/JsonAsset.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Records.h"

namespace {

/// Null if the file is something else.
template <class Entry>
std::shared_ptr<const ContentCollection<Entry>> ReadCollection(const Value& file,
                                                               const std::string& place) {
  const Value& items = file["ContentItems"];
  if (!items.IsList()) return nullptr;
  auto collection = std::make_shared<ContentCollection<Entry>>();
  for (const Value& item : items.Items()) {
    collection->ContentItems.push_back(
        item.IsMap() ? std::make_shared<Entry>(ToRecord<Entry>(item, place)) : nullptr);
  }
  return collection;
}

/// Members that neither kind of collection reads are reported.
const ContentRule collections("Collections", [](ContentCheck& check) {
  for (const auto& [key, file] : ContentCheck::Files("Data")) {
    for (const Value& item : file["ContentItems"].Items()) {
      if (item["characterName"].IsNone())
        ToRecord<ItemEntry>(item);
      else
        ToRecord<CharacterItemEntry>(item);
    }
  }
});

const JsonAssetKind<UIContentCollection> itemCollections("Data", ReadCollection<ItemEntry>);
const JsonAssetKind<CharacterContentCollection> characterCollections(
    "Data", ReadCollection<CharacterItemEntry>);

}  // namespace

std::string CharacterItemEntry::ContentKey() const { return ToText(characterName); }

void ContentCollectionBase::MergeFrom(const ContentCollectionBase& collection) {
  ContentItems.insert(ContentItems.end(), collection.ContentItems.begin(),
                      collection.ContentItems.end());
}

std::string AssetKeyOf(const std::string& assetName) {
  return assetName.substr(0, assetName.find('.'));
}
