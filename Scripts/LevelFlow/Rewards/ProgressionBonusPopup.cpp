/*
 * Runs the reward popup from the filled box to its closing. Init picks pictures and title, makes
 * the coin counter wait and starts the unpacking; once the items have landed, a tap releases them
 * or flies them to the display. A flight ends with the Exit trigger, and leaving that animation
 * state leads to OnCancel. The presentation's callback waits for OnDestroyed, so it also runs if
 * the popup is removed without being closed.
 */
#include "Scripts/LevelFlow/Rewards/ProgressionBonusPopup.h"

#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/PicturesAhead.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/LevelFlow/Rewards/GiftBoxRewards.h"
#include "Scripts/LevelFlow/Rewards/UnseenPrizes.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(ProgressionBonusPopup)
REGISTER(ProgressionBonusPopup_TreasureChest)

namespace {

constexpr float MessageFadeSeconds = 0.3f;

// Can run while the scene is torn down, through OnDestroyed, so the manager may be gone.
void ShowRealBalances() {
  if (!UIManager::Exists()) return;
  if (Ref<MapHUD> display = UIManager::Instance()->MapHUD()) display->StopWaitingForRewards();
}

void ShowBoxPart(const Ref<Image>& image, const std::string& contentId) {
  if (!image || contentId.empty()) return;
  if (Asset<Sprite> picture = ContentSprite(contentId)) image->SetSprite(picture);
}

// Skips the first `count` entries in the map's own order. With a count of 7 and nine items, the
// count reaches 0 at the seventh and -1 at the eighth, so the last two are returned; seven or
// fewer give an empty map.
RewardMap AllAfter(int count, const RewardMap& items) {
  RewardMap rest;
  for (const auto& [item, amount] : items)
    if (--count < 0) rest[item] = amount;
  return rest;
}

/// The popup appears with its pictures. Before that, nobody would see the items come out.
Task<> UnpackWhenSeen(Ref<SceneObject> popup, Ref<GiftBoxRewards> box, RewardMap items,
                      std::function<void()> onLanded) {
  co_await PicturesArrive(popup);
  // The box may have been destroyed during the wait, which turns its Ref null.
  if (box) box->TweenRewards(items, onLanded);
}

/// Shows the items that had no room in one box in another.
void ShowNext(const RewardMap& items) {
  UnseenPrizes::Note(items, "");
  UnseenPrizes::ShowOnMap(items, "");
}

}  // namespace

void ProgressionBonusPopup::Init(const RewardMap& bonusItems, RewardPresentation presentation) {
  _presentation = std::move(presentation);
  int given = static_cast<int>(bonusItems.size()), most = MaxSupportedRewardsNum();
  // Holds copies, because it runs long after the caller's map may be gone, and takes over the
  // caller's callback before replacing it. With nine items and room for seven, all nine are marked
  // as seen, then the last two are noted afresh and shown, and the caller's callback comes last.
  _presentation.callback = [=, next = std::move(_presentation.callback)] {
    UnseenPrizes::SetSeen(bonusItems);
    ShowNext(AllAfter(most, bonusItems));
    if (next) next();
  };
  ShowBox(PresentArtOf(_presentation.rewardBox));
  // The callback is already in place, so an empty reward still leads to it when the popup is
  // destroyed.
  if (given == 0) {
    DebugLog::LogError("No items in passed bundle 0");
    return OnCancel();
  }
  if (given > most) {
    DebugLog::LogError(
        Format("Only support {0} bonuses right now, given bonuses are {1}", most, given));
  }
  // Only chooses between singular and plural in the title; the box gets the whole map.
  _numBonus = std::min(given, most);
  SetTitleTexts(_presentation.occasion);
  if (_messageText) {
    _messageText->SetTerm("Lbl_Tap_Claim");
    _messageText->SetAlpha(0);
  }
  LetCoinsWait(bonusItems);
  PopupController::Init();
  // UnpackWhenSeen takes its arguments by value, since the coroutine outlives this call and a
  // reference to the items could dangle.
  StartRoutine([=, this] {
    return UnpackWhenSeen(Object(), _giftBoxRewards, bonusItems, [this] { OnItemsLanded(); });
  });
}

void ProgressionBonusPopup::ShowBox(const RewardBoxArt& art, const Ref<Image>& openLid) {
  ShowBoxPart(_presentBox, art.box);
  ShowBoxPart(_presentBoxLid, art.lid);
  ShowBoxPart(openLid, art.openLid);
}

void ProgressionBonusPopup::SetTitleTexts(const RewardOccasion& occasion) {
  std::string title = _titles.Of(occasion, _numBonus, _line1->GetText());
  _line1->SetText(title);
  _line1->Object()->Parent()->SetActive(!title.empty());  // hides the ribbon, too
}

void ProgressionBonusPopup::LetCoinsWait(const RewardMap& bonusItems) {
  Ref<MapHUD> display = UIManager::Instance()->MapHUD();
  if (!display || _presentation.skipTweens || _presentation.skipUpdatingHUD) return;
  if (bonusItems.contains(Constants::HardCurrencyId))
    display->WaitForCoins(bonusItems.at(Constants::HardCurrencyId));
}

void ProgressionBonusPopup::OnItemsLanded() {
  _readyToContinue = true;
  FadeMessage(1);
}

void ProgressionBonusPopup::FadeMessage(float to) {
  if (!_messageText) return;
  // A quick tap can come while the text is still fading in; the two fades would otherwise compete.
  Motions::StopAllOf(_messageText->Object());
  Motions::FadeTo(_messageText->Object(), to, MessageFadeSeconds);
}

void ProgressionBonusPopup::OnUserClick() {
  // Taking the flag makes a second tap do nothing while the items fly.
  if (IsClosing() || !std::exchange(_readyToContinue, false)) return;
  if (_presentation.skipTweens) {
    _giftBoxRewards->ReleaseRewards();
    return OnCancel();
  }
  FadeMessage(0);
  _giftBoxRewards->ClaimRewards([this] { GetAnimator()->SetTrigger("Exit"); },
                                _presentation.skipUpdatingHUD);
}

void ProgressionBonusPopup::StateBehaviorOnExit(const std::string& stringValue, Animator&) {
  if (stringValue == "Exit") OnCancel();
  if (stringValue == "Open" && !_presentation.skipTweens && !IsClosing())
    UIManager::Instance()->OpenMapHUD(true, true, !_presentation.hideNotices);
}

void ProgressionBonusPopup::OnCancel() {
  if (IsClosing()) return;
  _giftBoxRewards->EndFlights();
  // OnDestroyed skips this step for a popup that is closing, so it has to happen here.
  ShowRealBalances();
  ClosePopup([] { Events::Raise(ProgressionBonusPopupClosedEvent()); });
}

void ProgressionBonusPopup::OnDestroyed() {
  if (!IsClosing()) ShowRealBalances();  // the scene or a new popup removed this
  auto callback = std::exchange(_presentation.callback, nullptr);
  // If the game is gone or restarting, the callback is dropped, not postponed.
  bool goesOn = GameManager::Exists() && !GameManager::Instance()->IsRestarting();
  if (callback && goesOn) callback();
  PopupController::OnDestroyed();
}

void ProgressionBonusPopup_TreasureChest::Init(const RewardMap& bonusItems,
                                               RewardPresentation presentation) {
  // The base Init calls ShowBox again, but PresentArtOf has no row for chests or the grand prize,
  // so these pictures stay.
  ShowBox(ChestArtOf(presentation.rewardBox), _presentBoxLidOpen);
  presentation.skipUpdatingHUD = false;
  ProgressionBonusPopup::Init(bonusItems, std::move(presentation));
}
