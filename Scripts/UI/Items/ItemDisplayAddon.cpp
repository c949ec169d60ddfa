/*
 * Fills parallel lists of slot parts from a reward, a list of texts or a bundle, and later sends
 * the shown items flying. The Init versions for bundles end in the one for rewards, which
 * remembers what it shows for TweenItems. Text goes through the virtual ShowText, where the
 * variant with check marks steps in.
 */
#include "Scripts/UI/Items/ItemDisplayAddon.h"

#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Scripts/App/Core/Handler.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/LevelFlow/Rewards/TweenItemsToHUD.h"
#include "Scripts/UI/Items/Items.h"

REGISTER(ItemDisplayAddon)
REGISTER(ItemDisplayAddonWithChecks)

namespace {

constexpr float SecondsBetweenItems = 0.25f;

/// None beyond the end of the list.
template <class T>
Ref<T> InSlot(const std::vector<Ref<T>>& parts, std::size_t slot) {
  return slot < parts.size() ? parts[slot] : nullptr;
}

}  // namespace

void ItemDisplayAddon::Init(const RewardMap& rewards, bool reset) {
  if (reset) Reset();
  // TweenItems pairs these entries with the icons by slot, so they must match what is on display.
  _shown = rewards;
  auto duration = _hoursOnly ? Items::Duration::Hours : Items::Duration::ShortMinutes;
  for (std::size_t slot = 0; const auto& [itemId, amount] : rewards) {
    ShowItem(slot, itemId);
    ShowText(slot, Items::AmountText(itemId, amount, duration));
    // This has to follow ShowText, which switches the label on. An unlimited item keeps its label
    // even for 0.
    if (amount == 0 && !Items::IsUnlimited(itemId)) HideText(slot);
    ++slot;
  }
  ToggleList(true);
}

void ItemDisplayAddon::Init(const ItemMap<std::string>& rewardMap, bool reset) {
  if (reset) Reset();
  // Texts carry no amounts, so TweenItems has nothing to fly after this.
  _shown.clear();
  for (std::size_t slot = 0; const auto& [key, text] : rewardMap) {
    ShowItem(slot, key);
    ShowText(slot++, text);
  }
  ToggleList(true);
}

void ItemDisplayAddon::Init(const std::string& bundleId, bool reset) {
  Init(EconomyManager::Instance().GetBundleInfo(bundleId), reset);
}

void ItemDisplayAddon::Init(const StoreItem* storeItem, bool reset) {
  if (reset) Reset();
  // The reset is already done above, so the inner call gets false. With no item or an empty
  // reward, the display stays cleared if a reset was asked for, and otherwise unchanged.
  if (storeItem && !storeItem->Reward.empty()) Init(storeItem->Reward, false);
}

// A slot shows either a profile picture, on the avatar image with its frame, or a plain icon.
void ItemDisplayAddon::ShowItem(std::size_t slot, const std::string& itemId) {
  bool isProfile = Items::IsProfilePicture(itemId);
  if (auto frame = InSlot(_frameImages, slot)) frame->SetEnabled(isProfile);
  Ref<Image> icon = InSlot(_itemImages, slot), avatar = InSlot(_avatarImages, slot);
  // Without a reset the slot may still show the other kind of picture, so that image is switched
  // off.
  if (Ref<Image> unused = isProfile ? icon : avatar) unused->SetEnabled(false);
  Items::ShowIcon(isProfile ? avatar : icon, itemId);
  // ShowIcon only enables the image. Its object may still be inactive from Reset.
  if (icon && !isProfile) icon->Object()->SetActive(true);
  if (auto item = InSlot(_items, slot)) item->SetActive(true);
}

void ItemDisplayAddon::ShowText(std::size_t slot, const std::string& text) {
  if (auto count = InSlot(_itemCountTexts, slot)) {
    count->Object()->SetActive(true);
    count->SetText(text);
  }
}

void ItemDisplayAddon::HideText(std::size_t slot) {
  if (auto count = InSlot(_itemCountTexts, slot)) count->Object()->SetActive(false);
}

void ItemDisplayAddon::Reset() {
  _shown.clear();
  ToggleList(false);
  for (const Ref<SceneObject>& item : _items) {
    if (item) item->SetActive(false);
  }
  for (const Ref<Image>& icon : _itemImages) {
    // Icon objects are switched off only in a template without item objects. ShowItem switches
    // them on again.
    if (icon && _items.empty()) icon->Object()->SetActive(false);
  }
  for (const auto* images : {&_avatarImages, &_frameImages}) {
    for (const Ref<Image>& image : *images) {
      if (image) image->SetEnabled(false);
    }
  }
}

void ItemDisplayAddon::ToggleList(bool active) {
  if (_itemsRoot) _itemsRoot->SetActive(active);
}

void ItemDisplayAddon::TweenItems(const Ref<SceneObject>& parent,
                                  std::function<void()> onComplete) {
  Handler<> all(std::move(onComplete));
  // This hold belongs to the loop itself. It keeps the callback from coming while flights are
  // still being set up, and its release below lets the callback come even if no flight was made.
  all.Retain();
  for (std::size_t slot = 0; _tweenItemsTemplate && slot < _shown.size(); ++slot) {
    Ref<Image> icon = InSlot(_itemImages, slot);
    // The icon gives the flight its starting point, so a slot without one is passed over.
    if (!icon) continue;
    auto flight = Templates::Make<TweenItemsToHUD>(_tweenItemsTemplate.Key(),
                                                   parent ? parent : Object()->Parent());
    if (!flight) continue;
    const auto& [itemId, amount] = _shown.begin()[slot];
    flight->Object()->SetPosition(icon->Object()->Position());
    flight->onComplete.Add([all = all.Retain()] { all.Release(); });
    // Starts are staggered by slot: slot 0 at 0 s, slot 1 at 0.25 s, slot 2 at 0.5 s. A slot
    // passed over still takes up its step.
    flight->TweenItems(itemId, amount, slot * SecondsBetweenItems, 1, slot == 0, true);
  }
  all.Release();
}

void ItemDisplayAddonWithChecks::ShowText(std::size_t slot, const std::string& text) {
  ItemDisplayAddon::ShowText(slot, text);
  // The base version has just switched the label on, so an empty text must hide it afterwards. The
  // check mark takes its place.
  if (text.empty()) HideText(slot);
  if (auto check = InSlot(_itemCheckImages, slot)) check->Object()->SetActive(text.empty());
}
