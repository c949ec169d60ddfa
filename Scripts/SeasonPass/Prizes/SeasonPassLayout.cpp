#include "Scripts/SeasonPass/Prizes/SeasonPassLayout.h"

#include <algorithm>

#include "Engine/Animation/Animator.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Material.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/SeasonPass/Prizes/SkeletonCharacterFallbackComponent.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/SeasonPass/SeasonPassEvents.h"
#include "Scripts/SeasonPass/SeasonPrizes.h"
#include "Scripts/SeasonPass/Themes/SeasonArt.h"
#include "Scripts/UI/Items/Items.h"
#include "Scripts/UI/Profile/PlayerUtils.h"

REGISTER(SeasonPassLayout)

void SeasonPassLayout::OnActivated() {
  Events::AddListenerWhileActive(this, &SeasonPassLayout::OnThemeUpdated);
}

void SeasonPassLayout::RefreshUI(const ShownSeason& season, int level, bool paid) {
  _season = season;
  _level = level;
  _paid = paid;
  ShowTheme();
  bool isClaimed = season.IsPrizeClaimed(level, paid);
  bool isWanted = paid && !isClaimed;
  for (const Ref<SceneObject>& effect : _prizeFx) effect->SetActive(isWanted);
  if (_animator) _animator->SetEnabled(isWanted);
  const auto& prize = season.Config().Levels[level].PrizeOf(paid);
  if (_item)
    ShowItem(isClaimed ? SeasonPrizes::RewardOf(prize.Prize)
                       : SeasonPrizes::ClaimableOf(prize.Prize));
  if (_premiumLivesText) ShowPass();
  if (_chasePrize) _chasePrize->Init(prize);
}

void SeasonPassLayout::ShowTheme() {
  std::string track = _paid ? "Paid" : "Free";
  SeasonArt::Show(SeasonArt::IdOf("SeasonPass_PrizeBoxBack_" + track + "_"), _backgrounds);
  SeasonArt::Show(SeasonArt::IdOf("SeasonPass_PrizeBoxShadow_"), _shadows);
  SeasonArt::Show(SeasonArt::IdOf("SeasonPass_PrizeBoxFrame_" + track + "_"), _frames);
  if (_boxReward) SeasonArt::Show("SeasonPass_PrizeBox_" + track, _boxReward);
}

/// If there is a portrait, shows only that.
void SeasonPassLayout::ShowItem(const RewardMap& reward) {
  _item->Object()->SetActive(!reward.empty());
  if (!_item->Object()->IsOn()) return;
  auto portrait = std::ranges::find_if(
      reward, [](const auto& item) { return Items::IsProfilePicture(item.first); });
  if (portrait != reward.end())
    _item->InitProfile(portrait->first, "");
  else
    BundleItemComponent::InitAny(reward, _item, true);
  ColorCount();
}

void SeasonPassLayout::ColorCount() {
  std::string color = _paid ? "BAKING_PASS_GOLD_TEXT" : SeasonArt::IdOf("SeasonPass_CardFont_");
  _itemText->SetText("<material=\"" + color + "\">" + _itemText->GetText() + "</material>");
}

void SeasonPassLayout::ShowPass() {
  _premiumLivesText->SetText(ToText(SeasonPassEventManager::LivesWithPass(_season.Config())));
  if (!_premiumProfileBorder) return;
  const PlayerData& player = PlayerRecord();
  PlayerUtils::GetPlayerProfileSprite(player.FacebookId.value_or(""), player.playerIcon,
                                      player.playerIconId.value_or(""),
                                      Bind([this](Asset<Sprite> picture) {
                                        if (picture) _premiumProfileBorder->SetSprite(picture);
                                      }));
}

Ref<Rectangle> SeasonPassLayout::GetPrizeItemRect() const {
  if (_boxReward) return _boxReward->Get<Rectangle>();
  if (_present) return _present->Get<Rectangle>();
  if (_chasePrize) return _chasePrize->FallbackImage()->Get<Rectangle>();
  return _item ? _item->GetRect() : Get<Rectangle>();
}

void SeasonPassLayout::Grayscale() {
  std::vector<Ref<Image>> pictures = {_boxReward};
  if (_item) pictures.insert(pictures.end(), {_item->GetImage(), _item->GetProfileImage()});
  if (_chasePrize) pictures.push_back(_chasePrize->FallbackImage());
  for (const Ref<Image>& picture : pictures) {
    if (picture) picture->SetMaterial(_grayscale.Get());
  }
}
