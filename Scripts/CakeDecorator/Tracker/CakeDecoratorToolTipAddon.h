#pragma once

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
  /// An empty bundle shows no items; no cake leaves the text as it is.
  void Init(const std::string& rewardBundleId, const DessertReference& cake);

  /// Shows the prize of a cake beside an element, above it unless told otherwise.
  static void ShowPrizeOf(const DessertReference& cake, const Asset<Template>& tooltip,
                          const Ref<Rectangle>& anchor, bool below = false);

 private:
  Ref<ItemDisplayAddon> _displayAddon;
  Ref<Text> _message;
};
