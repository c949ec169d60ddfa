#include "Scripts/LiveEvents/Leagues/SinglePlayerLeagueProgressionPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/LiveEvents/Leagues/LeagueTiers.h"
#include "Scripts/LiveEvents/Leagues/LeagueZones.h"

REGISTER(SinglePlayerLeagueProgressionPopupController)

std::string SinglePlayerLeagueProgressionPopupController::GetTextForTier(int tier) {
  return Localize(Format("GUILD_TIER_{0}", tier));
}

std::string SinglePlayerLeagueProgressionPopupController::GetTextForTierShort(int tier) {
  return Localize(Format("GUILD_TIER_SHORT_{0}", tier));
}

void SinglePlayerLeagueProgressionPopupController::Init(int newTier, int prevTier) {
  if (auto* medal = NearestOfTier(_medalImages, prevTier)) _startMedal->SetSprite(*medal);
  for (const Ref<Image>& image : _updateMedals) {
    if (auto* medal = NearestOfTier(_medalImages, newTier)) image->SetSprite(*medal);
  }
  PopupController::Init();
  _startTierText->SetText(GetTextForTier(prevTier));
  _endTierText->SetText(GetTextForTier(newTier));

  std::string way = newTier == prevTier ? "Same" : newTier > prevTier ? "Up" : "Down";
  bool isAtTop = way == "Same" && prevTier == LeagueZones::TopTier;
  _titleText->SetText(Localize(Format("Msg_League_Rank_{0}_Title", way)));
  _bodyText->SetText(Localize(Format("Msg_League_Rank_{0}_Body{1}", way, isAtTop ? "_Diamond" : ""),
                              GetTextForTierShort(newTier)));
  if (way != "Same") _transitionAnimator->SetTrigger("Level" + way);
}
