/*
 * Greys a button's images and texts while the component is active, and restores them when it is
 * not. Images keep the grey effect throughout and only its amount changes, while texts swap their
 * style and get the saved one back.
 */
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Material.h"
#include "Engine/Interface/Text.h"

namespace {

/// Greys its images and texts while it is switched on.
class GrayscaleButtonAddon : public Component {
  FIELDS(Component, _grayscaleAmount, _images, _grayscaleTextStyle, _textComponents)

 protected:
  void OnCreated() override {
    for (const Ref<Image>& image : _images) image->OwnMaterial().effect = DrawEffect::Grey;
    SetAmount(0);
  }
  void OnActivated() override {
    SetAmount(_grayscaleAmount);
    // Saved afresh on each activation. Otherwise old entries would pile up and no longer match the
    // texts by index.
    _cachedTextStyles.clear();
    for (const Ref<Text>& text : _textComponents) {
      // The name must be read before the grey style replaces it.
      _cachedTextStyles.push_back(text->StyleName());
      text->SetStyle(_grayscaleTextStyle);
    }
  }
  void OnDeactivated() override {
    SetAmount(0);
    // Runs over the saved styles, so nothing is restored if none were saved.
    for (std::size_t i = 0; i < _cachedTextStyles.size(); ++i) {
      if (_textComponents[i]) _textComponents[i]->SetStyle(_cachedTextStyles[i]);
    }
  }

 private:
  void SetAmount(float amount) {
    for (const Ref<Image>& image : _images) {
      if (image) image->OwnMaterial().amount = amount;
    }
  }

  float _grayscaleAmount = 1;
  std::vector<Ref<Image>> _images;
  std::string _grayscaleTextStyle = "buttonGrey";
  std::vector<Ref<Text>> _textComponents;
  std::vector<std::string> _cachedTextStyles;
};

}  // namespace

REGISTER(GrayscaleButtonAddon)
