#include "Scripts/UI/Kit/TabAddon.h"

#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Material.h"

REGISTER(TabAddon)
REGISTER(TabButtons)

void TabAddon::OnCreated() {
  if (_tabButton) _tabButton->OnClick([this] { Wiggle(); });
}

void TabAddon::ToggleTab(bool active) {
  _active = active;
  SetTabVisuals();
}

void TabAddon::SetOrientation(TabOrientation orientation) {
  _orientation = orientation;
  SetTabVisuals();
}

void TabAddon::SetTabVisuals() {
  const std::vector<Asset<Sprite>>& sprites = _active ? _activeSprites : _inactiveSprites;
  if (sprites.size() > 1)
    _tabImage->SetSprite(sprites[static_cast<std::size_t>(_orientation)]);
  else if (!sprites.empty())
    _tabImage->SetSprite(sprites[0]);
  const std::string& style = _active ? _activeStyle : _inactiveStyle;
  if (_tabText && !style.empty()) _tabText->SetStyle(style);
  if (_activeImage) _activeImage->SetEnabled(_active);
}

void TabAddon::ToggleTabButtonInteractive(bool active) {
  _tabButton->SetInteractable(active);
  for (const Ref<Image>& image : _disableImages)
    image->SetMaterial(active ? nullptr : Assets::Get<Material>(_disableMaterial));
  if (_tabIcon) _tabIcon->SetColor(active ? _activeColor : _inactiveColor);
}

void TabAddon::ToggleFloatyToolTip(bool active) {
  if (_floatyTipButton) _floatyTipButton->SetActive(active);
}

void TabAddon::UpdateBadge(bool hasNewItems) {
  if (_newBadge) _newBadge->SetActive(hasNewItems && !_active);
}

void TabAddon::Wiggle() {
  if (!_selectWiggle) return;
  Motions::StopAllOf(_selectWiggle);
  Motions::ScaleTo(_selectWiggle, {0.85f, 0.85f, 1}, 0.25f).OnEnd([object = _selectWiggle] {
    Motions::ScaleTo(object, {1, 1, 1}, 0.45f).Ease(Easing::OutElastic);
  });
}
