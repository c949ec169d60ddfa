#pragma once

#include "Engine/Content/Asset.h"
#include "Scripts/CakeDecorator/DessertReference.h"
#include "Scripts/UI/Kit/CommonAddonController.h"

class ItemDisplayAddon;
class Rectangle;
class Template;
class Text;

/// The bubble that shows what a finished cake pays, or a finished episode.
class CakeDecoratorToolTipAddon : public CommonAddonController {
  FIELDS(CommonAddonController, _displayAddon, _message)

 public:
  /// Without a bundle there are no items; without a cake the text stays as it is.
  void Init(const std::string& rewardBundleId, const DessertReference& cake);

  // Both make a bubble of this template beside an element. A touch takes it away.

  static void ShowPrizeOf(const DessertReference& cake, const Asset<Template>& tooltip,
                          const Ref<Rectangle>& anchor, bool below = false);
  /// Of the current episode.
  static void ShowFinalPrize(const Asset<Template>& tooltip, const Ref<Rectangle>& anchor);

 private:
  Ref<ItemDisplayAddon> _displayAddon;
  Ref<Text> _message;
};
