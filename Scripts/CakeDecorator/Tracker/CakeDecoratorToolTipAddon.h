#pragma once

#include "Engine/Content/Asset.h"
#include "Scripts/CakeDecorator/DessertReference.h"
#include "Scripts/UI/Kit/CommonAddonController.h"

class ItemDisplayAddon;
class Rectangle;
class Template;
class Text;

/// The bubble that shows the prize of a cake or an episode.
class CakeDecoratorToolTipAddon : public CommonAddonController {
  FIELDS(CommonAddonController, _displayAddon, _message)

 public:
  /// Without a bundle there are no items; without a cake the text stays as it is.
  void Init(const std::string& rewardBundleId, const DessertReference& cake);

  // `tooltip` is the template of a bubble that is shown beside `anchor`. A touch closes it.

  static void ShowPrizeOf(const DessertReference& cake, const Asset<Template>& tooltip,
                          const Ref<Rectangle>& anchor, bool below = false);
  /// The current episode's prize.
  static void ShowFinalPrize(const Asset<Template>& tooltip, const Ref<Rectangle>& anchor);

 private:
  Ref<ItemDisplayAddon> _displayAddon;
  Ref<Text> _message;
};
