#include "Scripts/CakeDecorator/Episodes/CakeIcons.h"

#include "Engine/Content/ContentCheck.h"
#include "Engine/Content/JsonAsset.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Records.h"
#include "Engine/Drawing/Sprite.h"
#include "Scripts/App/Core/DebugLog.h"

namespace {

template <class Icons>
std::shared_ptr<const Icons> ReadIcons(const Value& file, const std::string& place) {
  return std::make_shared<const Icons>(ToRecord<Icons>(file, place));
}

/// Checks that the cakes of all released episodes are drawn.
const ContentUse openCakes("remote/maxAvailableCakeSet", [](const Value& last) {
  ContentCheck& check = *ContentCheck::Running();
  for (int episode = last.ToInt(); episode > 0; --episode) {
    auto icons =
        ContentFiles::Read("Data", Format("CakeDecoratorIconsConfig_Bundled_{0}", episode));
    const Value cakes = icons ? icons->ParseJson()["trackerBigIcons"] : Value();
    bool areDrawn = std::ranges::all_of(
        cakes.Items(), [&](const Value& cake) { return check.Knows("sprite", cake.ToText()); });
    if (!cakes.Items().empty() && areDrawn) continue;
    return check.Complain(last,
                          Format("it opens episode {0}, whose cakes nobody has drawn", episode));
  }
});

const JsonAssetKind<CakeDecoratorAssetsConfig> patternIcons("Data",
                                                            ReadIcons<CakeDecoratorAssetsConfig>);
const JsonAssetKind<CakeDecoratorIconsConfig> cakeIcons("Data",
                                                        ReadIcons<CakeDecoratorIconsConfig>);

template <class T>
bool Has(const std::vector<T>& list, int index) {
  return index >= 0 && index < std::ssize(list);
}

template <class... Args>
Asset<Sprite> NoIcon(const char* problem, const Args&... args) {
  DebugLog::LogError("[CakeDecoratorAssetsConfig] " + Format(problem, args...));
  return {};
}

}  // namespace

Asset<Sprite> CakeDecoratorAssetsConfig::GetSelectionIcon(int cakeIndex, int layerIndex,
                                                          int choiceIndex) const {
  if (!Has(_cakes, cakeIndex)) return NoIcon("Wrong cakeIndex = {0}", cakeIndex);
  const std::vector<LayerSetup>& layers = _cakes[cakeIndex].Layers;
  if (layers.empty()) return NoIcon("Cake setup is empty for cakeIndex = {0}", cakeIndex);
  if (!Has(layers, layerIndex))
    return NoIcon("Wrong layerIndex = {0}, cakeIndex = {1}", layerIndex, cakeIndex);
  const std::vector<Asset<Sprite>>& icons = layers[layerIndex].IconChoices;
  if (icons.empty()) {
    return NoIcon("Layer setup is empty for layerIndex = {0}, cakeIndex = {1}", layerIndex,
                  cakeIndex);
  }
  if (!Has(icons, choiceIndex)) {
    return NoIcon("Wrong choiceIndex = {0}, layerIndex = {1}, cakeIndex = {2}", choiceIndex,
                  layerIndex, cakeIndex);
  }
  return icons[choiceIndex];
}

Asset<Sprite> CakeDecoratorIconsConfig::GetIcon(int cakeIndex, bool bigIcon) const {
  const std::vector<Asset<Sprite>>& icons = bigIcon ? trackerBigIcons : trackerSmallIcons;
  if (Has(icons, cakeIndex)) return icons[cakeIndex];
  DebugLog::LogError(Format("[CakeDecorator] There's no icon for cake:{0}", cakeIndex));
  return {};
}
