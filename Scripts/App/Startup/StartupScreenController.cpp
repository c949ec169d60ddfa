#include "Scripts/App/Startup/StartupScreenController.h"

#include "Engine/App/Device.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Layers.h"
#include "Engine/Drawing/SceneDrawing.h"
#include "Engine/Interface/PicturesAhead.h"
#include "Engine/Scene/Scenes.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Startup/StartupEvents.h"
#include "Scripts/App/Startup/TitleBackground.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/LevelFlow/PreLevel/PreLevelPopupController.h"
#include "Scripts/Map/Camera/MapCamera.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/Popups/SocialHubPopupController.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Popups/MessagePopupController.h"

REGISTER(StartupScreenController)

void StartupScreenController::OnStarted() {
  using Title = StartupScreenController;
  Events::AddListener(this, &Title::OnStartupProgress);
  Events::AddListener(this, &Title::OnShowPlayButton);
  Events::AddListener(this, &Title::OnTitleAnimationComplete);
  Events::AddListener(this, &Title::OnButtonRefresh);
  Events::AddListener(this, &Title::OnAuth);
  Events::AddListener(this, &Title::OnBackButton);
  Events::AddListener(this, &Title::OnOrientationChanged);
  Events::AddListener(this, &Title::OnPopup);
  Events::AddListener(this, &Title::OnBoardSceneLoaded);
  Events::AddListener(this, &Title::OnExitBoardScene);
  Events::AddListener(this, &Title::OnStartupComplete);
  Events::AddListener(this, &Title::OnApplicationRestart);
  TakeOrientation();
  StartRoutine(&Title::StandBelowPopups);
  StartRoutine(&Title::AppearWhole);
}

/// The interface comes with the first step of start-up. Until then the title has a camera of its
/// own.
Task<> StartupScreenController::StandBelowPopups() {
  co_await Until([] { return GameCanvas::Exists(); });
  Object()->SetLayer(Layers::Render("UI"), true);
  Get<Canvas>()->SetCamera(GameCanvas::Instance()->Get<Canvas>()->GetCamera());
}

/// Removes the cover when the title's pictures are there. Without it, the map's display and
/// unfinished figures would show.
Task<> StartupScreenController::AppearWhole() {
  co_await PicturesArrive(Object());
  _cover->Destroy();
}

// Portrait and landscape.

void StartupScreenController::TakeOrientation() {
  bool isLandscape = GameCanvas::Exists() ? GameCanvas::Instance()->IsLandscape()
                                          : Device::GetTurn() == Device::Turn::OnItsSide;
  const Asset<AnimatorData>& file = isLandscape ? _landscapeAnimator : _portraitAnimator;
  if (file != _backgroundAnimator->File()) _backgroundAnimator->SetFile(file);
}

void StartupScreenController::OnOrientationChanged(const UIOrientationChangedEvent&) {
  StartRoutine(&StartupScreenController::FollowOrientation);
}

Task<> StartupScreenController::FollowOrientation() {
  co_await EndOfFrame();
  TakeOrientation();
  co_await NextFrame();
  if (_isAnimating) _backgroundAnimator->SetTrigger("Start");  // the new animator starts over
}

// From loading to ready.

void StartupScreenController::OnStartupProgress(const StartupProgressEvent&) {
  if (!GameManager::Exists()) return;
  _versionText->SetText(GameManager::Instance()->ClientDisplayVersion());
  _userIdText->SetText(AuthManager::Instance().UserId());
}

void StartupScreenController::OnShowPlayButton(const ShowPlayButtonEvent&) {
  ExperimentManager::Instance().ReachUIPlacementPoint(UIPlacementPoint::GameStart);
  Events::Raise(ExecuteCommandEvent());
  if (!WaitForButtonPress) return OnPlayButton();
  _progressBar->SetActive(false);
  _titleBackground->RefreshLogo("");
  _isAnimating = true;
  _backgroundAnimator->SetTrigger("Start");
}

void StartupScreenController::OnTitleAnimationComplete(const TitleAnimationCompleteEvent&) {
  _isAnimating = false;
  _buttonsReady = true;
  RefreshUI();
}

void StartupScreenController::OnButtonRefresh(const TitleScreenButtonRefreshEvent&) { RefreshUI(); }

void StartupScreenController::RefreshUI() {
  _progressBar->SetActive(!_buttonsReady);
  if (_buttonsReady) ShowButtons();
}

void StartupScreenController::ShowButtons() {
  const AuthManager& auth = AuthManager::Instance();
  _playButton->SetActive(true);
  _facebookButton->SetActive(!AuthManager::IsAppleLoginSupported() && auth.IsAnonymous());
  _socialHubButton->SetActive(auth.IsSocialHubEnabled());
}

void StartupScreenController::HideButtons() {
  for (const auto& button : {_playButton, _facebookButton, _socialHubButton})
    button->SetActive(false);
}

void StartupScreenController::OnAuth(const AuthEvent& event) {
  using Type = AuthEvent::Type;
  switch (event.EventType) {
    case Type::NetworkRequired:  // the connection was lost while a login hid the buttons
    case Type::BackendIdentityChange:
    case Type::AppleLinkSuccess:
    case Type::AppleUnlinkSuccess:
    case Type::FacebookLinkSuccess:
    case Type::FacebookLinkCancelled:
    case Type::FacebookLinkFailed:
    case Type::FacebookUnlinkSuccess:
    case Type::FacebookUnlinkFailed:
      // A login from before a restart may end while the game loads.
      if (_buttonsReady) ShowButtons();
      if (const std::string& userId = AuthManager::Instance().UserId(); !userId.empty())
        _userIdText->SetText(userId);
      break;
    default:
      break;
  }
}

// The player's choices.

void StartupScreenController::OnPlayButton() {
  FreeMap();
  if (_startupScreen) HideButtons();
  WaitForButtonPress = false;
  StartRoutine(&StartupScreenController::EnterWholeMap);
}

/// The map is drawn behind the title, so that its pictures are loaded.
Task<> StartupScreenController::EnterWholeMap() {
  co_await SceneDrawing::UntilWhole(LongestWaitForPictures);
  EnterMap();
}

void StartupScreenController::FreeMap() {
  Ref<UIManager> interface = UIManager::Instance();
  interface->UnBlockMapControlInput();
  if (Ref<MapHUD> display = interface->MapHUD()) display->ShowNoticesUI(true);
  if (MapGeometryManager::Exists() && MapGeometryManager::Instance()->MapCamera())
    MapGeometryManager::Instance()->MapCamera()->CenterOnCharacter();
}

/// Ends the last step of start-up.
void StartupScreenController::EnterMap() {
  Events::Raise(PressPlayEvent());
  if (AudioManager::Exists() && AudioManager::Instance()->GlobalMusicPlayer())
    AudioManager::Instance()->GlobalMusicPlayer()->PlayMapMusic();
}

void StartupScreenController::OnFacebookButton() {
  if (GameManager::Instance()->IsOffline())
    return GameManager::Instance()->OpenOnlineRequiredPopup();
  _playButton->SetActive(false);
  _facebookButton->SetActive(false);
  AuthManager::Instance().FacebookLogin("StartupScreen");
  AnalyticsManager::RecordEvent(AnalyticsEventType::startup_flow, {{"type", "HitFbButton"}}, false,
                                true);
}

void StartupScreenController::OnSocialHubButton() {
  ShowPopup<SocialHubPopupController>("SocialHubStartupScreen");
}

void StartupScreenController::OnBackButton(const AndroidBackButtonEvent&) {
  bool isSeen = _startupScreen && _startupScreen->IsActive();  // or a level runs in front of it
  if (!isSeen || !_buttonsReady || UIManager::Instance()->PopupCount() > 0) return;
  AskToQuitGame();
}

// A level that is played before the map has been seen.

void StartupScreenController::OnPopup(const PopupEvent& event) {
  bool isLevelOffered = event.Type == PopupEvent::EventType::OpenPopup &&
                        dynamic_cast<PreLevelPopupController*>(event.PopupController.OrNull());
  if (isLevelOffered && !GameCanvas::Instance()->TransitionScreen()->IsOn())
    _progressBar->SetActive(false);
}

void StartupScreenController::OnBoardSceneLoaded(const BoardSceneLoadedEvent&) {
  for (const auto& part : {_startupScreen, _startupScreenBackground}) {
    if (part) part->SetActive(false);
  }
}
void StartupScreenController::OnExitBoardScene(const ExitBoardSceneEvent&) {
  FreeMap();
  EnterMap();
}

// The end.

void StartupScreenController::OnStartupComplete(const StartupCompleteEvent&) {
  if (GameCanvas::Exists()) GameCanvas::Instance()->ClearBackground();
  RemoveTitle();
  Scenes::Unload("Startup");
}

void StartupScreenController::OnApplicationRestart(const ApplicationRestartEvent&) {
  RemoveTitle();
}

void StartupScreenController::RemoveTitle() {
  for (const auto& part : {_startupScreen, _startupScreenBackground}) {
    if (part) part->Destroy();
  }
}
