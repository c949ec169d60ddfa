#include "Scripts/Quests/TaskManager/TaskManagerPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Rectangle.h"
#include "Engine/Time/Timers.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Data/Record/QuestEvents.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Quests/TaskManager/QuestListAddon.h"
#include "Scripts/Quests/TaskManager/TaskManagerEvents.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Social/FriendsPage/FriendListAddon.h"
#include "Scripts/Social/FriendsPage/FriendsPageEvents.h"
#include "Scripts/Social/Inbox/MailListAddon.h"
#include "Scripts/Social/Popups/ViralFriendsPopupController.h"
#include "Scripts/Store/Ads/AdsManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Kit/TabAddon.h"
#include "Scripts/UI/Popups/NotEnoughStarsPopupController.h"
#include "Scripts/UI/Tooltips/ToolTipAddon.h"

REGISTER(TaskManagerPopupController)

namespace {

Ref<MapHUD> Display() { return UIManager::Instance()->MapHUD(); }

}  // namespace

// Opening.

void TaskManagerPopupController::Init(TaskType startTaskType) {
  if (Ref<MapHUD> display = Display()) display->UpdateNewTaskIcon(false);
  FillLists();
  SwitchTabs(startTaskType);
  _listToolTipAddon->Init(true);
  QuestPurchasePopup::Init();
  Events::AddListener(this, &TaskManagerPopupController::OnInteractable);
  Events::AddListener(this, &TaskManagerPopupController::OnNotEnoughStars);
  Events::AddListener(this, &TaskManagerPopupController::OnQuestPressed);
  Events::AddListener(this, &TaskManagerPopupController::OnFriendPressed);
  Events::AddListener(this, &TaskManagerPopupController::OnMailPressed);
  Events::AddListener(this, &TaskManagerPopupController::OnMailUpdated);
  Events::AddListener(this, &TaskManagerPopupController::OnNewMail);
  Events::AddListener(this, &TaskManagerPopupController::OnListToolTip);
  Events::AddListener(this, &TaskManagerPopupController::OnForceTabBadge);
  Events::AddListener(this, &TaskManagerPopupController::OnCloseRequest);
  if (IsFeatureOn(FeatureGates::FeatureType::ADS))
    Events::AddListener(this, &TaskManagerPopupController::OnAdsUpdate);
}

void TaskManagerPopupController::FillLists() {
  try {
    _questList->Init();
    _friendList->Init(this);
    _mailList->Init();
  } catch (const std::exception& error) {
    DebugLog::LogError(std::string("Error init task manager popup: ") + error.what());
  }
}

void TaskManagerPopupController::LiftStars(bool lift) {
  if (Ref<MapHUD> display = Display())
    display->ScrimStarsButton(lift, !lift, lift ? Object() : nullptr);
}

void TaskManagerPopupController::TransitionOut(PopupAnimationState) {
  PopupController::TransitionOut(PopupAnimationState::Exit);
  _questList->Cleanup();
  _friendList->Cleanup();
}

// Tabs.

std::array<TaskManagerPopupController::Page, 3> TaskManagerPopupController::Pages() const {
  return {Page{TaskType::Quest, _questTab, _questList, _questHeader},
          Page{TaskType::Mail, _mailTab, _mailList, _mailHeader},
          Page{TaskType::Friend, _friendsTab, _friendList, _friendsHeader}};
}

/// A tutorial can wait for a press on a tab that a quick player has already opened.
void TaskManagerPopupController::Press(TaskType task) {
  if (task == _activeTaskType)
    Events::Raise(TaskTabPressedEvent());
  else
    SwitchTabs(task);
}

void TaskManagerPopupController::SwitchTabs(TaskType task) {
  _listToolTipAddon->OnSkipPressed();
  if (task != TaskType::None) _activeTaskType = task;
  for (const Page& page : Pages()) {
    bool isOpen = page.task == _activeTaskType;
    page.tab->ToggleTab(isOpen);
    page.tab->UpdateBadge(page.list->HasNewItems);
    page.list->Object()->SetActive(isOpen);
    page.header->SetActive(false);
    if (isOpen) ShowHeader(page);
  }
  if (GetAnimator()->IsIn("Idle")) TransitionQuests();
  Events::Raise(TaskTabPressedEvent());
  RegisterInteractableElements(GetPopupInteractableElements());
}

void TaskManagerPopupController::OnOrientationChanged(const UIOrientationChangedEvent&) {
  ShowHeader();
}

void TaskManagerPopupController::ShowHeader() {
  for (const Page& page : Pages())
    if (page.task == _activeTaskType) ShowHeader(page);
}

/// Mail has a header only while the inbox is empty. On a landscape screen, the header stands beside
/// the list.
void TaskManagerPopupController::ShowHeader(const Page& page) {
  bool hasHeader = page.task != TaskType::Mail || _mailList->ItemCount() == 0;
  page.header->SetActive(hasHeader);
  _headerRoot->SetActive(hasHeader);
  const Ref<Rectangle>& list = page.list->ScrollViewRect();
  Insets margins = list->Margins();
  bool isAbove = hasHeader && !GameCanvas::Instance()->IsLandscape();
  Vector2 offset = isAbove ? _listHeaderOffset : _listNoOffset;
  margins.right = -offset.x;
  margins.top = -offset.y;
  list->SetMargins(margins);
}

/// Runs once: when the popup is open, or when the quest tab is first opened after that.
void TaskManagerPopupController::TransitionQuests() {
  if (_activeTaskType == TaskType::Quest && !std::exchange(_questItemsTransitioned, true))
    _questList->TransitionItems();
}

void TaskManagerPopupController::StateBehaviorOnEnter(const std::string& stringValue, Animator&) {
  if (stringValue == "Idle") TransitionQuests();
}

void TaskManagerPopupController::OnForceTabBadge(const ForceTabBadgeStateEvent& event) {
  for (const Page& page : Pages()) {
    if (page.task == event.Tab) page.tab->UpdateBadge(event.Enabled);
  }
}

void TaskManagerPopupController::ShowQuestIds(bool show) { _questList->ShowQuestIds(show); }

Ref<SceneObject> TaskManagerPopupController::GetQuestListObject() const {
  return _questList->Object();
}
Ref<SceneObject> TaskManagerPopupController::GetFriendTab() const { return _friendsTab->Object(); }

// Buying a quest.

void TaskManagerPopupController::OnNotEnoughStars(const NotEnoughStarsEvent&) {
  ShowPopup<NotEnoughStarsPopupController>(Ref(this));
}

void TaskManagerPopupController::OnQuestPressed(const QuestListItemPressedEvent& event) {
  SetInteractablesEnabled(false);
  _questList->QuestListItemPressed(event.QuestId);
  if (event.Cost > 0) _questList->AddOneToProgressBar();
  Pay(event.QuestTemplate, event.Cost, event.StarTargetTrans, event.ButtonTweenController);
}

// Closing.

void TaskManagerPopupController::OnCancel() {
  if (Ref<MapHUD> display = Display()) display->RefreshBadges();
  QuestPurchasePopup::OnCancel();
}

void TaskManagerPopupController::OnCloseRequest(const CloseTaskManagerPopupEvent& event) {
  if (event.callback) WhenClosed(event.callback);
  if (event.delay > 0)
    Timers::After(event.delay, Bind([this] { OnCancel(); }));
  else
    OnCancel();
}

/// Only after its own advertisement: another one may have ended with the link that opens the mail.
void TaskManagerPopupController::OnAdsUpdate(const AdsManagerUpdateEvent& event) {
  using enum AdsManagerUpdateEvent::Status;
  bool isOver = event.AdStatus == CLOSED || event.AdStatus == ERROR_DISPLAY;
  if (isOver && event.AdPlacement == AdPlacement::QUEST) OnCancel();
}

void TaskManagerPopupController::HandleBackSoftButton() {
  if (!FTUEManager::Instance()->InFtueSequence()) PopupController::HandleBackSoftButton();
}

// Mail and friends.

void TaskManagerPopupController::OnInviteFriends() {
  if (GameManager::Instance()->IsOffline())
    return GameManager::Instance()->OpenOnlineRequiredPopup();
  ShowPopup<ViralFriendsPopupController>();
}

void TaskManagerPopupController::IncrementRequests() {
  if (_pendingRequests++ > 0) return;
  _questTab->ToggleTabButtonInteractive(false);
  _mailTab->ToggleTabButtonInteractive(false);
}

void TaskManagerPopupController::DecrementRequests() {
  if (--_pendingRequests > 0) return;
  _questTab->ToggleTabButtonInteractive(true);
  _mailTab->ToggleTabButtonInteractive(true);
}

void TaskManagerPopupController::OnInteractable(const TaskManagerInteractableEvent& event) {
  if (!event.Enable) RegisterInteractableElements(GetPopupInteractableElements());
  SetInteractablesEnabled(event.Enable);
}

void TaskManagerPopupController::OnFriendPressed(const FriendListItemPressedEvent&) {
  SetInteractablesEnabled(true);
}

void TaskManagerPopupController::OnMailPressed(const MailListItemPressedEvent& event) {
  _mailList->RemoveItem(event.Item);
  SetInteractablesEnabled(true);
}

void TaskManagerPopupController::OnMailUpdated(const MailUpdatedEvent&) { ShowNewMail(); }
void TaskManagerPopupController::OnNewMail(const NewMailHUDEvent&) { ShowNewMail(); }

void TaskManagerPopupController::ShowNewMail() {
  if (_activeTaskType == TaskType::Mail && _mailList->ShowNewMail()) ShowHeader();
}

void TaskManagerPopupController::OnListToolTip(const ListToolTipEvent& event) {
  if (!event.TextKey.empty()) _listToolTipAddon->SetToolTipTextByKey(event.TextKey);
  _listToolTipAddon->OnToolTipPressed();
}
