#include "Scripts/UI/Items/BundleItemComponent.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/UI/Items/Items.h"

REGISTER(BundleItemComponent)

constexpr float ProfileTextY = -45, ProfileTextHeight = 30;

void BundleItemComponent::Init(const std::string& itemId, int itemQuantity,
                               bool assignCurrencySprite) {
  _itemId = itemId;
  _quantity = itemQuantity;
  if (assignCurrencySprite || itemId != Constants::HardCurrencyId)
    Items::ShowIcon(_itemImage, itemId);
  if (_quantityText) {
    _quantityText->SetText(
        Items::AmountText(itemId, itemQuantity, Items::Duration::ShortMinutes, _labelPrefix));
  }
}

void BundleItemComponent::Init(const std::string& key, const std::string& text) {
  Items::ShowIcon(_itemImage, key);
  if (_quantityText) _quantityText->SetText(text);
}

void BundleItemComponent::InitLives(int time) {
  _itemId = Constants::UnlimitedLivesItemId;
  _quantity = time;
  Init(_itemId, Items::AmountText(_itemId, time, Items::Duration::Hours));
}

void BundleItemComponent::InitProfile(const std::string& profileKey, const std::string& frameKey) {
  if (!_profileFrame || !_profileImage) return;
  if (!profileKey.starts_with(Constants::PROFILE_SPRITE_PREFIX)) return;
  if (_itemImage) _itemImage->Object()->SetActive(false);
  _profileFrame->Object()->SetActive(true);
  _profileImage->Object()->SetActive(true);
  Items::ShowIcon(_profileImage, profileKey);
  if (!frameKey.empty()) Items::ShowIcon(_profileFrame, frameKey);
  if (!_quantityText) return;
  _quantityText->SetTerm("Battle_Pass_Picture");
  _quantityText->Get<Rectangle>()->SetHeight(ProfileTextHeight);
  const Ref<SceneObject>& label = _quantityText->Object();
  label->SetLocalPosition({label->LocalPosition().x, ProfileTextY, 0});
}

void BundleItemComponent::SetTextMat(const std::string& style) {
  if (_quantityText) _quantityText->SetStyle(style);
}

void BundleItemComponent::InitMany(const RewardMap& rewards,
                                   const std::vector<Ref<BundleItemComponent>>& items,
                                   bool assignCurrencySprite) {
  std::size_t next = rewards.contains(Constants::HardCurrencyId) ? 1 : 0;
  for (const auto& [itemId, amount] : rewards) {
    std::size_t view = itemId == Constants::HardCurrencyId ? 0 : next++;
    if (view < items.size()) items[view]->Init(itemId, amount, assignCurrencySprite);
  }
  for (std::size_t view = 0; view < items.size(); ++view)
    items[view]->Object()->SetActive(view < next);
}

void BundleItemComponent::InitAny(const RewardMap& rewards, const Ref<BundleItemComponent>& item,
                                  bool assignCurrencySprite) {
  if (item && !rewards.empty())
    item->Init(rewards.begin()->first, rewards.begin()->second, assignCurrencySprite);
}
