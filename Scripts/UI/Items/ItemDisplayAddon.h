#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Core/RewardMap.h"

class Template;
struct StoreItem;

/// A fixed set of slots that show a reward, and can let it fly to the head-up display. The lists
/// are indexed by slot; a template leaves out those that it does not need.
class ItemDisplayAddon : public Component {
  FIELDS(Component, _hoursOnly, _tweenItemsTemplate, _itemsRoot, _items, _itemImages, _frameImages,
         _avatarImages, _itemCountTexts)

 public:
  void Init(const RewardMap& rewards, bool reset);
  /// Shows texts instead of amounts.
  void Init(const ItemMap<std::string>& rewardMap, bool reset);
  void Init(const std::string& bundleId, bool reset);
  void Init(const StoreItem* storeItem, bool reset);
  void Reset();
  void ToggleList(bool active);

  /// Lets the shown items fly, below `parent` or else beside the display. Calls back once, after
  /// the last item.
  void TweenItems(const Ref<SceneObject>& parent, std::function<void()> onComplete);

 protected:
  virtual void ShowText(std::size_t slot, const std::string& text);
  void HideText(std::size_t slot);

 private:
  void ShowItem(std::size_t slot, const std::string& itemId);

  bool _hoursOnly = false;  // for unlimited items
  Asset<Template> _tweenItemsTemplate;
  Ref<SceneObject> _itemsRoot;
  std::vector<Ref<SceneObject>> _items;
  std::vector<Ref<Image>> _itemImages, _frameImages, _avatarImages;
  std::vector<Ref<Text>> _itemCountTexts;

  RewardMap _shown;
};

/// Shows how much of each item is still wanted, and a check mark for an empty text.
class ItemDisplayAddonWithChecks : public ItemDisplayAddon {
  FIELDS(ItemDisplayAddon, _itemCheckImages)

 protected:
  void ShowText(std::size_t slot, const std::string& text) override;

 private:
  std::vector<Ref<Image>> _itemCheckImages;
};
