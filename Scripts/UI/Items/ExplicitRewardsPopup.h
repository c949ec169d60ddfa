#pragma once

#include "Engine/Drawing/Particles.h"
#include "Engine/Interface/Text.h"
#include "Scripts/UI/Framework/PopupController.h"

/// Presents one item that the player has got, usually a booster, with its name and use.
class ExplicitRewardsPopup : public PopupController {
  FIELDS(PopupController, _itemImages, _itemTexts, _itemPfx, _itemTitleText, _itemDescrText,
         _namePrefix, _descPrefix, _titleKey)

 public:
  /// Calls back when the popup is destroyed.
  void Init(const std::string& itemKey, int itemCount, std::function<void()> callback = {});
  void OnCancel() override;

 protected:
  void OnDestroyed() override;

 private:
  void ShowCount(Text& label, const std::string& itemKey, int itemCount);

  std::vector<Ref<Image>> _itemImages;
  std::vector<Ref<Text>> _itemTexts;
  std::vector<Ref<Particles>> _itemPfx;
  Ref<Text> _itemTitleText, _itemDescrText;
  std::string _namePrefix = "BOOSTER_NAME_", _descPrefix = "BOOSTER_DESC_";
  std::string _titleKey = "Msg_Explicit_Title";

  std::function<void()> _callback;
};
