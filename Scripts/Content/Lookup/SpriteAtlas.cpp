#include "Scripts/Content/Lookup/SpriteAtlas.h"

#include "Engine/Content/Bundle.h"
#include "Engine/Content/ContentFiles.h"
#include "Scripts/Content/Lookup/ContentCollection.h"

std::shared_ptr<const SpriteAtlas> SpriteAtlas::Of(std::shared_ptr<Bundle> bundle,
                                                   const std::string& atlasName) {
  const std::string tag = AssetKeyOf(atlasName);
  auto file =
      bundle && bundle->Has("Atlases", tag) ? ContentFiles::Read("Atlases", tag) : std::nullopt;
  const Value index = file ? file->ParseJson() : Value();
  if (!index.IsMap()) return nullptr;
  SpriteAtlas atlas{.tag = tag, .bundle = std::move(bundle)};
  for (const auto& [name, place] : index["sprites"].Entries()) atlas.sprites.insert(name);
  return std::make_shared<SpriteAtlas>(std::move(atlas));
}
