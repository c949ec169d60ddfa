#include "Scripts/Teams/Boards/GuildDropdownMenu.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Rectangle.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/Content/AtlasLoader.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Teams/Events/TeamEventData.h"
#include "Scripts/Teams/Service/TeamManager.h"

REGISTER(GuildDropdownMenuTrophy)
REGISTER(GuildDropdownMenu)

namespace {

constexpr const char* Trophies = Constants::GuildTrophiesAtlas;

std::string ShortNameOf(int tier) { return Localize(Format("GUILD_TIER_SHORT_{0}", tier)); }

}  // namespace

void GuildDropdownMenuTrophy::Init(int tier) {
  _label->SetText(ShortNameOf(tier));
  std::string trophy = Format("Trophy_{0}", tier);
  auto hosted = AtlasLoader::Exists()
                    ? AtlasLoader::Instance()->GetSpriteFromAtlas(Trophies, trophy)
                    : Asset<Sprite>();
  if (hosted)
    _trophyImage->SetSprite(hosted);
  else
    ContentManager::Instance()->GetSprite(_trophyImage, trophy);
}

void GuildDropdownMenuTrophy::SetActive(bool isCurrent) {
  _label->SetStyle(isCurrent ? "cheer" : "name");
}

void GuildDropdownMenu::OnCreated() {
  InitTrophies();
  if (AtlasLoader::Exists())
    AtlasLoader::Instance()->LoadUIAssetBundle(StringExtensions::ToLower(Trophies), Trophies,
                                               Bind([this] { InitTrophies(); }));
}

void GuildDropdownMenu::OnDestroyed() {
  if (AtlasLoader::Exists()) AtlasLoader::Instance()->UnloadAtlas(Trophies);
}

void GuildDropdownMenu::InitTrophies() {
  for (int tier = 0; tier < static_cast<int>(_trophies.size()); ++tier) {
    const auto& trophy = _trophies[static_cast<std::size_t>(tier)];
    trophy->Object()->SetActive(tier < ShownTiers());
    if (tier < ShownTiers()) trophy->Init(tier);
  }
}

void GuildDropdownMenu::OnDeactivated() {
  _foldInOut->SetTrigger("FoldInImmediate");
  SetFoldedOut(false);
}

int GuildDropdownMenu::ShownTiers() const {
  return std::min(static_cast<int>(_trophies.size()),
                  TeamManager::Instance().TeamRemoteConfig().NumSupportedTiers);
}

float GuildDropdownMenu::PlaceOf(int tier) const {
  return _trophies[static_cast<std::size_t>(tier)]->Get<Rectangle>()->AnchoredPosition().x;
}

void GuildDropdownMenu::Open(int previousTier, int newTier) {
  Setup(previousTier, newTier);
  SwitchFoldState();
}

void GuildDropdownMenu::OnFoldInOutButtonClick() {
  if (TeamManager::Instance().TeamEventData() || _isFoldedOut) Open(-1, -1);
}

void GuildDropdownMenu::Setup(int previousTier, int newTier) {
  const auto& event = TeamManager::Instance().TeamEventData();
  if (!event || ShownTiers() == 0) return;
  std::string message = "GUILD_DROPDOWN_MESSAGE";
  if (previousTier < 0 || newTier < 0)
    previousTier = newTier = event->Tier;
  else if (previousTier == newTier)
    message += "_STANDS_STILL";
  else
    message += previousTier < newTier ? "_PROMOTED" : "_DEMOTED";
  _message->SetText(Localize(message, ShortNameOf(newTier)));

  int last = ShownTiers() - 1, current = std::clamp(newTier, 0, last);
  for (int tier = 0; tier <= last; ++tier)
    _trophies[static_cast<std::size_t>(tier)]->SetActive(tier == current);
  _trophiesGroup->SetAnchoredPosition({-PlaceOf(current), _trophiesGroup->AnchoredPosition().y});
  _glow->SetAnchoredPosition({PlaceOf(current), _glow->AnchoredPosition().y});
  ShowArrow(std::clamp(previousTier, 0, last), current);
}

void GuildDropdownMenu::ShowArrow(int previousTier, int currentTier) {
  _promoteArrow->Object()->SetActive(previousTier < currentTier);
  _demoteArrow->Object()->SetActive(previousTier > currentTier);
  float between = (PlaceOf(previousTier) + PlaceOf(currentTier)) / 2;
  for (const Ref<Rectangle>& arrow : {_promoteArrow, _demoteArrow})
    arrow->SetAnchoredPosition({between, arrow->AnchoredPosition().y});
}

void GuildDropdownMenu::SwitchFoldState() {
  SetFoldedOut(!_isFoldedOut);
  _foldInOut->SetTrigger(_isFoldedOut ? "FoldOut" : "FoldIn");
  if (_isFoldedOut) AudioManager::TryPlaySound(AudioIdentifier::POPUP_OPEN);
}

/// An open menu takes touches, so that a tap closes it.
void GuildDropdownMenu::SetFoldedOut(bool isOut) {
  _isFoldedOut = isOut;
  Get<CanvasGroup>()->SetTakesTouches(isOut);
}
