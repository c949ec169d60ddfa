#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Data/Fields.h"
#include "Scripts/Content/Lookup/Character2D.h"

class Material;
class Template;

/// What the game finds by a content id.
struct ContentEntry {
  virtual ~ContentEntry() = default;
  virtual std::string ContentKey() const = 0;
};

struct ContentItemEntry : ContentEntry {
  std::string ItemID, ItemName;
  RECORD(ItemID, ItemName)

  std::string ContentKey() const override { return ItemID; }
};

/// How an item looks.
struct ItemEntry : ContentItemEntry {
  Asset<Sprite> ItemSprite;
  Asset<Template> Model;
  Asset<::Material> Material;
  RECORD_OF(ContentItemEntry, ItemSprite, Model, Material)
};

/// How a character looks, on the map and in dialogues.
struct CharacterItemEntry : ContentEntry {
  Characters characterName = Characters::None;
  Asset<Template> characterAsset;
  Asset<Character2D> characterAsset2D;
  std::vector<std::string> questDependencies;
  std::string vanityID;
  RECORD(characterName, characterAsset, characterAsset2D, questDependencies, vanityID)

  std::string ContentKey() const override;
};

/// Entries that are loaded and removed together: a file below Content/Data, packaged or of a
/// bundle.
///   { "ContentItems": [{ "ItemID": "HARD_CURRENCY", "ItemSprite": "coin" }] }
struct ContentCollectionBase {
  virtual ~ContentCollectionBase() = default;
  virtual void MergeFrom(const ContentCollectionBase& collection);
  virtual void OnContentAdded() const {}
  virtual void UnloadContent() const {}

  std::vector<std::shared_ptr<const ContentEntry>> ContentItems;
};

template <class Entry>
struct ContentCollection : ContentCollectionBase {};

using UIContentCollection = ContentCollection<ItemEntry>;
using CharacterContentCollection = ContentCollection<CharacterItemEntry>;

/// The engine's key of an asset that is named with an ending: "SharedElements.asset".
std::string AssetKeyOf(const std::string& assetName);
