#include "Scripts/CakeDecorator/Kitchen/CakeChoices.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Controls.h"
#include "Scripts/CakeDecorator/Cakes.h"
#include "Scripts/CakeDecorator/Episodes/CakeIcons.h"
#include "Scripts/CakeDecorator/Kitchen/CakeDecoratorToolTipPatternAddon.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/UI/Tooltips/TooltipController.h"

REGISTER(CakeChoices)

namespace {

constexpr float TailOffset = 36;

}  // namespace

void CakeChoices::SetChoiceIndex(int choiceIndex) {
  _choiceIndex = choiceIndex;
  for (int i = 0; i < std::ssize(_selectionStates); ++i)
    _selectionStates[i]->SetActive(i == choiceIndex);
  _choiceApplyButton->SetActive(choiceIndex >= 0);
}

void CakeChoices::SetInteractable(bool interactable) {
  for (const Ref<Image>& icon : _selectionImages)
    icon->Object()->GetAbove<Button>()->SetHeld(!interactable);
}

/// Hosted icons come with the cakes' bundle, whose absence is already logged.
const CakeDecoratorAssetsConfig* CakeChoices::IconsOf(int episodeIndex) const {
  if (episodeIndex == 0) return _assets.Get().get();
  return Cakes().IsAssetBundleAtHand() ? Cakes().GetSelectionIconAssets(episodeIndex) : nullptr;
}

/// The icons of regular episodes count cakes from 1.
void CakeChoices::ShowPatternsOf(const DessertReference& cake, int layerIndex) {
  const CakeDecoratorAssetsConfig* icons = IconsOf(cake.EpisodeIndex);
  int number = cake.DessertIndex + (cake.EpisodeIndex > 0 ? 1 : 0);
  for (int i = 0; i < std::ssize(_selectionImages); ++i) {
    Asset<Sprite> icon = icons ? icons->GetSelectionIcon(number, layerIndex, i) : Asset<Sprite>();
    _selectionImages[i]->SetEnabled(static_cast<bool>(icon));
    _selectionImages[i]->SetSprite(icon);
  }
}

void CakeChoices::ShowTooltip(const DessertReference& cake, int layerIndex, bool isFinished) {
  CakePatternChoice pattern{cake.EpisodeIndex, cake.DessertIndex, layerIndex, _choiceIndex};
  auto fill = [=](const Ref<SceneObject>& tooltip) {
    auto bubble = tooltip->Get<CakeDecoratorToolTipPatternAddon>();
    bubble->Init(cake.IndexForAssets(Cakes().Config()), layerIndex, pattern.ChoiceIndex);
    if (isFinished) {
      std::string item = Cakes().GetPatternChoiceInventoryName(pattern);
      bubble->DisplayBottomRow(ThePlayer().GetItemBalance(item) > 0, -1);
    }
    bubble->OnSharedToolTip("");
  };
  Ref<TooltipController> tooltips = TooltipController::Instance();
  tooltips->ShowTooltipAtPlaceholderPosition(
      TooltipController::TooltipLocation::Top, _tooltipTemplate,
      _selectionImages.at(_choiceIndex)->Get<Rectangle>(),
      [=, this](const Ref<SceneObject>& tooltip) {
        _currentToolTip = tooltip;
        fill(tooltip);
        tooltips->SetDestroyOnTap(false);
      },
      TailOffset, true, -1);
}

void CakeChoices::CloseTooltip() {
  if (std::exchange(_currentToolTip, nullptr) && TooltipController::Exists())
    TooltipController::Instance()->DestroyExistingTooltips();
}
