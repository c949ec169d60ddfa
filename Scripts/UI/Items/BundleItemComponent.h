#pragma once

#include <string>
#include <vector>

#include "Engine/Interface/Text.h"
#include "Scripts/App/Core/RewardMap.h"

/// One item of a reward or an offer: its icon, and below it a count or a duration.
class BundleItemComponent : public Component {
  FIELDS(Component, _itemImage, _quantityText, _profileFrame, _profileImage, _labelPrefix)

 public:
  /// Without `assignCurrencySprite`, coins keep the template's picture.
  void Init(const std::string& itemId, int itemQuantity, bool assignCurrencySprite);
  void Init(const std::string& key, const std::string& text);
  /// Shows unlimited lives, in hours.
  void InitLives(int time);
  void InitProfile(const std::string& profileKey, const std::string& frameKey);
  /// `style` is a row of Data/TextStyles.json.
  void SetTextMat(const std::string& style);

  /// Shows coins in the first view and other items in the next ones, as far as the views reach.
  /// Hides unused views.
  static void InitMany(const RewardMap& rewards, const std::vector<Ref<BundleItemComponent>>& items,
                       bool assignCurrencySprite);
  /// Shows the first of the rewards.
  static void InitAny(const RewardMap& rewards, const Ref<BundleItemComponent>& item,
                      bool assignCurrencySprite);

  const Ref<Image>& GetImage() const { return _itemImage; }
  const Ref<Image>& GetProfileImage() const { return _profileImage; }
  Ref<Rectangle> GetRect() const { return _itemImage->Get<Rectangle>(); }
  Vector3 GetImageLocation() const { return _itemImage->Object()->Position(); }
  const std::string& GetItemId() const { return _itemId; }
  int GetQuantity() const { return _quantity; }

 private:
  Ref<Image> _itemImage, _profileFrame, _profileImage;
  Ref<Text> _quantityText;
  std::string _labelPrefix = "x";

  std::string _itemId;
  int _quantity = 0;
};
