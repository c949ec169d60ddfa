#include "Scripts/CakeDecorator/Collection/CakeDecoratorNavigationMenu.h"

#include <utility>

#include "Engine/Animation/Animator.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Controls.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/CakeDecorator/Cakes.h"
#include "Scripts/CakeDecorator/Collection/CakeDecoratorNavigationButton.h"
#include "Scripts/CakeDecorator/Episodes/CakeDecoratorEventConfig.h"
#include "Scripts/CakeDecorator/Episodes/CakeIcons.h"

REGISTER(CakeDecoratorNavigationMenu)

void CakeDecoratorNavigationMenu::Init() {
  for (const auto& button : std::exchange(_buttons, {})) button->Object()->Destroy();
  _cakes.clear();
  for (int episode = 1; episode <= Cakes().LastValidDessert().EpisodeIndex; ++episode) {
    for (int cake = 0; cake < Cakes().Config()->CakesIn(episode); ++cake)
      AddButton({episode, cake});
  }
  ShowIcons();
  const DessertReference shown = Cakes().LastValidDessert();
  int requested = Cakes().CakeCollectionModeRequestedIndex;
  _currentIndices.EpisodeIndex = shown.EpisodeIndex;
  _currentIndices.DessertIndex = requested >= 0 ? requested : shown.DessertIndex;
  if (auto selected = ButtonOf(_currentIndices)) selected->SetSelectedState();
  navBtnScrollRect->SetPlace({1, 0});
}

void CakeDecoratorNavigationMenu::AddButton(const DessertReference& cake) {
  Ref<SceneObject> row = navBtnScrollRect->Content()->Object();
  auto button =
      Templates::Make<CakeDecoratorNavigationButton>(_navigationButtonTemplate.Key(), row);
  if (!button) return;
  int number = static_cast<int>(_buttons.size());
  _buttons.push_back(button);
  _cakes.push_back(cake);
  button->Object()->SetName(Format("Nav Btn {0}", number));
  button->SetCakeName(CakeDecoratorEventManager::GetDessertShortName(cake));
  if (number > Cakes().CountCompletedCakes())
    button->SetLockedState();
  else
    button->SetNormalState();
  button->Get<Button>()->OnClick([this, cake] { OnNavMenuClick(cake); });
}

void CakeDecoratorNavigationMenu::ShowIcons() {
  for (std::size_t i = 0; i < _buttons.size(); ++i) {
    Cakes().LoadTrackerIcons(
        [button = _buttons[i], cake = _cakes[i]] {
          const CakeDecoratorIconsConfig* icons = Cakes().GetTrackerIconAssets(cake.EpisodeIndex);
          if (button && icons) button->SetSprite(icons->GetIcon(cake.DessertIndex, false));
        },
        _cakes[i].EpisodeIndex);
  }
}

Ref<CakeDecoratorNavigationButton> CakeDecoratorNavigationMenu::ButtonOf(
    const DessertReference& cake) const {
  int number = cake.EpisodeAgnosticDessertIndex();
  return number >= 0 && number < std::ssize(_buttons) ? _buttons[number] : nullptr;
}

void CakeDecoratorNavigationMenu::OnNavMenuClick(const DessertReference& cake) {
  if (Cakes().LastValidDessert() >= cake) return SetDessertIndex(cake);
  auto button = ButtonOf(cake);
  if (auto animator = button ? button->Object()->GetBelow<Animator>() : nullptr)
    animator->SetTrigger("Locked");
}

void CakeDecoratorNavigationMenu::SetDessertIndex(const DessertReference& cake) {
  if (cake == _currentIndices || !OnClick || !OnClick(cake)) return;
  if (auto former = ButtonOf(_currentIndices)) former->SetNormalState();
  _currentIndices = cake;
  if (auto selected = ButtonOf(cake)) selected->SetSelectedState();
}
