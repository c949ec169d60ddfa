#include "Scripts/UI/Popups/LifeRefillPopupController.h"

#include "Engine/Animation/Figure.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Analytics/Player/LivesAnalytics.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Ladders/LadderEvents.h"
#include "Scripts/LiveEvents/SweetMine/TenLayerLadderEventManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/FriendsPage/OpenFriendsPanelCommand.h"
#include "Scripts/Social/MailManager.h"
#include "Scripts/Social/Popups/SocialHubPopupController.h"
#include "Scripts/Store/Ads/AdOfferPanel.h"
#include "Scripts/Store/Shop/StorePopupController.h"
#include "Scripts/Teams/Chat/TeamRequestLivesButton.h"
#include "Scripts/Teams/Popup/GuildManagerPopupController.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Framework/SelfOpened.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(LifeRefillPopupController)

namespace {

MailManager& Inbox() { return MailManager::Instance(); }

bool IsInScene(SceneType scene) {
  return GameSceneManager::Instance()->CurrentSceneType() == scene;
}

std::shared_ptr<const TenLayerLadderEventConfig> CurrentTenLayerEvent() {
  return PlayerEventManager::Get<TenLayerLadderEventManager>()->CurrentEvent();
}

const StoreItem* RefillBundle(const LivesSituation& situation) {
  auto tenLayers = situation.IsOnTenLayers() ? CurrentTenLayerEvent() : nullptr;
  return EconomyManager::Instance().GetBundleInfo(tenLayers ? tenLayers->lifeRefillCostBundleId
                                                            : Constants::RefillLivesBundleId);
}

}  // namespace

// Contents.

void LifeRefillPopupController::Init(bool claimFreeLife, std::function<void()> onCancel,
                                     std::function<void()> onPlayerLivesUpdated) {
  _claimFreeLife = claimFreeLife;
  _onCancel = std::move(onCancel);
  _onPlayerLivesUpdated = std::move(onPlayerLivesUpdated);
  Events::AddListener(this, &LifeRefillPopupController::OnAuthEvent);
  Events::AddListener(this, &LifeRefillPopupController::OnPlayerDataLoaded);
  Events::AddListener(this, &LifeRefillPopupController::OnPlayerLivesUpdated);
  Events::AddListener(this, &LifeRefillPopupController::OnMetaGameModeUpdated);
  Events::AddListener(this, &LifeRefillPopupController::OnMailUpdated);
  if (claimFreeLife)
    SetCloseWithBackButton(false);
  else
    OfferOtherWays();
  Refresh();
  if (Ref<SelfOpened> unasked = Get<SelfOpened>()) unasked->HoldBack(_buyButton->Object());
  Record("");
  if (IsInScene(SceneType::MapScene)) Inbox().FetchMail();  // friends may have sent lives
  PopupController::Init();
}

LivesSituation LifeRefillPopupController::Situation() const {
  const TeamManager& teams = TeamManager::Instance();
  return {.claimsFreeLife = _claimFreeLife,
          .mode = MetaGameModeUtils::CurrentMode(),
          .isFull = ThePlayer().HasMaxLives(),
          .isUnlimited = ThePlayer().HasInfiniteLives(),
          .isOnMap = IsInScene(SceneType::MapScene),
          .isStartUpCompleted = GameManager::Instance()->IsStartUpCompleted(),
          .hasLivesInInbox = Inbox().GetAvailableMailWithLives() != nullptr,
          .areTeamsUnlocked = teams.IsTeamUnlocked(),
          .hasTeam = teams.IsTeamTold() ? std::optional(teams.HasTeam()) : std::nullopt,
          .isConnected = !AuthManager::Instance().IsAnonymous(),
          .isAppleLoginSupported = AuthManager::IsAppleLoginSupported()};
}

std::vector<LifeRefillPopupController::Choice> LifeRefillPopupController::ButtonMapping() const {
  return {{_buyButton, "buy", &LivesOffer::buy},
          {_closeButton, "close", &LivesOffer::close},
          {_fbConnect, "fbconnect", &LivesOffer::connect},
          {_socialHub, "socialhub", &LivesOffer::socialHub},
          {_fbAskFriends, "fb", &LivesOffer::askFriends},
          {_claimButton, "claim", &LivesOffer::claim},
          {_useInboxLivesButton, "inbox_lives", &LivesOffer::inbox},
          {_joinTeamButton, "join", &LivesOffer::joinTeam},
          {_requestLivesButton->Get<Button>(), "request", &LivesOffer::askTeam}};
}

std::vector<Ref<Control>> LifeRefillPopupController::GetPopupInteractableElements() {
  std::vector<Ref<Control>> buttons;
  for (const Choice& choice : ButtonMapping()) buttons.push_back(choice.button);
  return buttons;
}

std::string LifeRefillPopupController::GetShownButtons() const {
  std::string names;
  for (const Choice& choice : ButtonMapping()) {
    if (!choice.button->Object()->IsActive()) continue;
    if (!names.empty()) names += ",";
    names += choice.name;
  }
  return names;
}

void LifeRefillPopupController::OfferOtherWays() {
  _claimFreeLife = false;
  SetCloseWithBackButton(true);
  ShowKindOfLives();
  OfferAdvertisement();
}

/// Ladders have their own lives and prices.
void LifeRefillPopupController::ShowKindOfLives() {
  LivesSituation situation = Situation();
  if (situation.IsOnTenLayers()) {
    _title->SetTerm("TryAgainTitle");
    _standardIconContent->SetActive(false);
    _tenLayerIconContent->SetActive(true);
    _announcesTenLayerRefill = true;
  } else if (situation.IsOnLadder()) {
    _iconImage->SetSprite(_eventSprite);
  }
  const StoreItem* bundle = RefillBundle(situation);
  _buttonPriceText->SetText(
      ToText(bundle ? bundle->GetBundleCurrencyCost(Constants::HardCurrencyId, true) : 0));
}

void LifeRefillPopupController::Refresh() {
  if (IsClosing()) return;
  LivesOffer offer = LivesOfferIn(Situation());
  _messageText->SetTerm(offer.messageKey);
  _messageText->Object()->SetActive(offer.message);
  _livesCounter->SetText(ToText(ThePlayer().CurrentLives()));
  _livesCounter->Object()->SetActive(offer.counter);
  _unlimitedLivesIcon->SetActive(offer.unlimitedIcon);
  for (const Choice& choice : ButtonMapping())
    choice.button->Object()->SetActive(offer.*choice.isOffered);
  _helpers->SetActive(offer.HasHelpers());
  if (offer.askTeam) _requestLivesButton->Refresh();
  ShowMood();
}

void LifeRefillPopupController::ShowMood() {
  bool isSad = !_claimFreeLife && !MetaGameModeUtils::HasLivesForCurrentMode();
  std::string_view animation = isSad ? "Joy_Level_Failed_Loop" : "Joy_Eager_Loop";
  if (_diz->Playing() != animation) _diz->Play(animation, true);
}

void LifeRefillPopupController::Tick() {
  auto event = _tenLayerIconContent->IsActive() ? CurrentTenLayerEvent() : nullptr;
  if (!event || !ThePlayer().HasPlayerData()) return;
  _tenLayerLadderCounter->SetText(Localize("Ten_Layer_Refill_Lanterns_Counter") + "\n" +
                                  PlayerClockManager::GetFormattedTimeLeftForLives(
                                      PlayerEventData::GetEventData(event->Id).nextEventLifeMs));
}

void LifeRefillPopupController::Record(const std::string& buttonClicked) const {
  AnalyticsManager::RecordLivesPopupEvent(buttonClicked, GetShownButtons());
}

void LifeRefillPopupController::EnableButtons() {
  if (!IsClosing()) SetInteractablesEnabled(true);
}

// A whole refill.

void LifeRefillPopupController::OnConfirmRefill() {
  SetInteractablesEnabled(false);
  if (_claimFreeLife)
    Claim();
  else
    Buy();
}

/// With full lives, the refill is kept. If there is no refill, no later claim would succeed either,
/// so the popup offers other ways.
void LifeRefillPopupController::Claim() {
  Record("claim");
  if (ThePlayer().HasMaxLives()) return ClosePopup();
  EconomyManager::Instance().ConsumeItem(
      Constants::FreeRefillItemID, 1, [] { ThePlayer().RefillAllLives(); }, Bind([this] {
        GameManager::Instance()->OpenNetworkErrorPopup();
        OfferOtherWays();
        Refresh();
        EnableButtons();
      }));
}

void LifeRefillPopupController::Buy() {
  Record("buy");
  if (EconomyManager::Instance().CanAffordBundle(RefillBundle(Situation())))
    RequestRefill();
  else
    StorePopupController::Open("lowfund_extralives", this);
}

void LifeRefillPopupController::StorePopupPurchaseSucceeded() {
  LivesSituation situation = Situation();
  // The purchase may have included lives.
  bool isNeeded = !IsClosing() && LivesOfferIn(situation).buy;
  if (isNeeded && EconomyManager::Instance().CanAffordBundle(RefillBundle(situation)))
    RequestRefill();
  else
    EnableButtons();
}

void LifeRefillPopupController::RequestRefill() {
  MetaGameModeUtils::RequestRefillLivesInCurrentGameMode(Bind([this] { EnableButtons(); }));
}

// Single lives.

void LifeRefillPopupController::OfferAdvertisement() {
  if (!AdOfferPanel::CanOffer() || ThePlayer().HasMaxLives() || ThePlayer().HasInfiniteLives())
    return;
  _adOffer->Offer(
      {AdPlacement::LIVES, Constants::AdsLivesId, "Msg_Watch_Video_Lives", [](int lives) {
         for (int i = 0; i < lives; ++i) ThePlayer().IncreaseLife(1);
       }});
}

void LifeRefillPopupController::OnUseInboxClick() {
  Record("inbox_lives");
  SharedInboxItem mail = Inbox().GetAvailableMailWithLives();
  if (!mail) return;
  SetInteractablesEnabled(false);
  Inbox().ConsumeItem(mail, Bind([this](bool isClaimed) {
                        if (isClaimed)
                          ClosePopup();
                        else
                          EnableButtons();
                      }));
}

void LifeRefillPopupController::OnTeamRequestClick() {
  Record("request");
  ClosePopup();
  GuildManagerPopupController::Open(GuildTabType::Chat);
}

void LifeRefillPopupController::OnJoinTeamClick() {
  Record("join");
  ClosePopup();
  GuildManagerPopupController::Open(GuildTabType::Search);
}

void LifeRefillPopupController::FacebookConnect() {
  Record("fbconnect");
  AuthManager::Instance().FacebookLogin("LifeRefillPopup");
}

void LifeRefillPopupController::SocialHub() {
  Record("fb");
  ShowPopup<SocialHubPopupController>("SocialHubLifeRefill");
}

void LifeRefillPopupController::RequestLives() {
  if (GameManager::IsGameOffline()) return GameManager::Instance()->OpenOnlineRequiredPopup();
  if (AuthManager::Instance().IsSignedInWithApple() && !AuthManager::IsLoggedInToFacebook())
    return AuthManager::Instance().FacebookLogin("LifeRefillAppleConnected");
  UIManager::Instance()->CloseAllPopups();
  if (IsInScene(SceneType::BoardScene)) {
    CommandQueue::Instance().AddCommand(
        Make<OpenFriendsPanelCommand>(CommandQueue::CommandType::USER_DRIVEN_HIGH_PRIORITY));
    return BoardManager::Instance()->QuitBoard(false);
  }
  ShowPopup<TaskManagerPopupController>(TaskManagerPopupController::TaskType::Friend);
}

// Closing.

void LifeRefillPopupController::OnCancel() {
  PopupController::OnCancel();
  if (auto onCancel = std::exchange(_onCancel, nullptr)) onCancel();
}

void LifeRefillPopupController::TransitionOut(PopupAnimationState state) {
  _adOffer->SlideIn();
  PopupController::TransitionOut(state);
}

void LifeRefillPopupController::OnPlayerLivesUpdated(const PlayerLivesUpdatedEvent&) {
  if (IsClosing()) return;
  _livesCounter->SetText(ToText(ThePlayer().CurrentLives()));
  MetaGameModeUtils::OnPlayerLivesUpdated([this](auto onClosed) { ClosePopup(onClosed); });
  Refresh();
  if (auto onUpdated = std::exchange(_onPlayerLivesUpdated, nullptr)) onUpdated();
  if (std::exchange(_announcesTenLayerRefill, false))
    Events::Raise(TenLayerEventLivesRefilledEvent());
}

void LifeRefillPopupController::OnPlayerDataLoaded(const PlayerDataLoadedEvent&) {
  if (!Situation().IsOnLadder() && ThePlayer().HasMaxLives()) ClosePopup();
}

void LifeRefillPopupController::OnMetaGameModeUpdated(const MetaGameModeUpdatedEvent& event) {
  if (event.Old != event.New) ClosePopup();
}

void LifeRefillPopupController::OnAuthEvent(const AuthEvent& event) {
  if (event.EventType == AuthEvent::Type::FacebookLinkSuccess) Refresh();
}
