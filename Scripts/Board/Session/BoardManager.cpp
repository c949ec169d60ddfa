// The running level and its set-up.

#include "Scripts/Board/Session/BoardManager.h"

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Scripts/Analytics/App/PerformanceAnalytics.h"
#include "Scripts/App/Commands/FTUETriggerEvent.h"
#include "Scripts/App/Core/Guid.h"
#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/BoardObjectCreatorManager.h"
#include "Scripts/Board/Model/Levels/LevelDataManager.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Board/Pieces/Colors/GemCollectorHandler.h"
#include "Scripts/Board/Session/BoardBuilder.h"
#include "Scripts/Board/Session/ControlManager.h"
#include "Scripts/Board/Session/Display/BoardFrameController.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/Board/Session/FrameRateSampler.h"
#include "Scripts/Board/Session/GameplayRecorder.h"
#include "Scripts/Board/Session/LevelPopups.h"
#include "Scripts/Board/Session/LevelStart.h"
#include "Scripts/Board/Session/States/BoardStateMachine.h"
#include "Scripts/Board/Session/States/SettlingStates.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelEditor/LevelEditorManager.h"
#include "Scripts/LevelEditor/LevelTestManager.h"
#include "Scripts/LevelFlow/PreLevel/GameModeBannerPopupController.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Scripts/UI/Popups/MessagePopupController.h"

REGISTER(BoardManager)

namespace {

void SeedAttempt() {
  bool isGiven = LevelTestManager::Exists() && LevelTestManager::Instance()->UseSeed();
  if (!isGiven) RandomNumberManager::Instance().RegenerateBoardSessionSeed(false, 0);
}

/// None if nothing covers the screen.
Ref<TransitionScreen> Cover() {
  if (!GameCanvas::Exists()) return nullptr;
  Ref<TransitionScreen> cover = GameCanvas::Instance()->TransitionScreen();
  return cover->IsOn() ? cover : nullptr;
}

void TriggerTutorial(int levelId) {
  std::string variant = LevelDataManager::Instance().GetVariant(levelId);
  Events::Raise(FTUETriggerEvent({FTUETrigger::Board_Load, Format("{0}{1}", levelId, variant)}));
}

Task<> ShowBanner(Ref<BoardSessionManager> session) {
  Ref<GameModeBannerPopupController> banner;
  if (!session->LevelEditingEnabled)
    banner = co_await OpenLevelPopup<GameModeBannerPopupController>();
  if (!banner)
    Events::Raise(GameModeBannerFinishedEvent());
  else if (session)
    banner->Init(*session);
  else
    UIManager::Instance()->ClosePopup(banner);
}

}  // namespace

std::string CurrentLevelAttemptId() {
  return BoardManager::Exists() ? BoardManager::Instance()->LevelAttemptId() : "";
}

BoardManager::BoardManager() = default;
BoardManager::~BoardManager() = default;

Ref<Board> BoardManager::CurrentBoard() const { return _currentBoard; }
Ref<GameplayRecorder> BoardManager::GameRecorder() const { return _gameRecorder; }
Ref<GemCollectorHandler> BoardManager::GemCollectorHandler() const { return _gemCollectorHandler; }
bool BoardManager::Paused() const { return _boardStateMachine->Paused; }

Ref<BoardHUD> BoardManager::BoardHUD() const {
  return UIManager::Exists() ? UIManager::Instance()->BoardHUD() : nullptr;
}

std::string BoardManager::CurrentRecording() const {
  return _gameRecorder ? _gameRecorder->CurrentRecordingString() : "";
}

bool BoardManager::IsBoardInState(std::type_index state) const {
  return _boardStateMachine->IsBoardInState(state);
}

std::vector<BoosterType> BoardManager::GetAllowedBoosters() const {
  const auto& level = LevelManager::Instance().AllLevelInfos();
  return level ? level->AllowedBoosters : std::vector<BoosterType>();
}

float BoardManager::GetBoardTimeScale() const {
  if (LevelEditorManager::IsEditMode) return LevelEditorManager::Instance()->BoardTimeScale;
  return GameManager::Exists() ? GameManager::Instance()->GameBoardTimeScale() : 1;
}

void BoardManager::InitGameModeBannner() { ShowBanner(CurrentSession()); }

void BoardManager::OnCreated() {
  _boardStateMachine = Make<BoardStateMachine>(this);
  _boardStateMachine->Failed.Add([this] { OnBoardSessionFailed(); });
}

void BoardManager::OnActivated() {
  _lossStreakCount = 0;
  if (ControlManager::Exists()) ControlManager::Instance()->Init();
  SetupBoardScene();
  if (LevelEditorManager::IsEditMode) StartAILevelTestManager();
}

void BoardManager::OnDeactivated() { _boardStateMachine->Abandon(); }

// The set-up.

void BoardManager::SetupBoardScene() {
  _boardStateMachine->Start();
  SeedAttempt();
  _inSolvable = _hasFailed = _hintDisabled = _prelevelBoostersExecuted = false;
  _userCanMatch = true;
  _levelAttemptId.clear();
  _setUp = StartRoutine(&BoardManager::SetUpOrFail);
}

Task<> BoardManager::SetUpOrFail() {
  Task<bool> setUp = SetUp();
  TaskOutcome outcome = co_await Outcome(setUp);
  if (outcome.error) DebugLog::LogError(Format("The level cannot be set up: {0}", outcome.What()));
  if (!outcome.IsDone() || !setUp.Result()) OnBoardSessionFailed();
}

Task<bool> BoardManager::SetUp() {
  BoardCenterPosition = _boardObject->Position();
  co_await FetchLevel();
  if (!_level || _level->LevelBoards.empty()) {
    DebugLog::LogError("Level not found");
    co_return false;
  }
  BeginSession();
  BoardBuilder builder(*this, _level->FirstBoard());
  if (!builder.Build()) co_return false;

  _levelAttemptId = NewGuid();
  Listen();
  bool isPlayed = !_currentSession->LevelEditingEnabled;
  if (isPlayed) LevelStart::Announce(*_level, builder.EventsAfterStart());
  co_await SetUpDisplay();

  if (Ref<TransitionScreen> cover = Cover()) {
    Log::Message("SetupBoardScene CloseTransitionScreen");
    cover->CloseTransitionScreen();
  }
  if (isPlayed && MetaGameModeUtils::CanTriggerBoardLoadFtueInMetaMode())
    TriggerTutorial(_level->LevelID);
  UpdatePieceSymbolsAndHints(true);
  MarkSessionStart();
  Clock::SetScale(GetBoardTimeScale());
  co_return true;
}

Task<> BoardManager::FetchLevel() {
  LevelManager& levels = LevelManager::Instance();
  if (LevelEditorManager::IsEditMode) {
    _level = levels.CurrentLevelInfo();
    PrelevelBoosters = LevelEditorManager::Instance()->GetPrelevelAndHotStreakBoosters();
  } else {
    Answer<std::shared_ptr<SingleLevelProfile>> record;
    Completion<std::shared_ptr<SingleLevelProfile>> answer = record;
    levels.GenerateLevelProfile(ThePlayer().LastPlayedLevel().LevelId, std::move(answer));
    _level = co_await record;
    TakeGifts(ThePlayer().LastPlayedLevel());
  }
  if (_level)
    PrelevelBoosterMovesDelay =
        levels.AllLevelInfos()->GetPrelevelBoosterMovesDelay(_level->Variant);
}

/// Chosen boosters and extra moves are for one attempt. The streak's boosters come until they are
/// used.
void BoardManager::TakeGifts(LevelInfo& info) {
  PrelevelBoosters = std::exchange(info.PrelevelBoosters, {});
  LevelExtraMoves = 0;
  if (!_level || !info.HotStreakTierBonus) return;
  std::ranges::copy(info.HotStreakTierBonus->GetBoostersList(),
                    std::back_inserter(PrelevelBoosters));
  LevelExtraMoves = std::max(std::exchange(info.HotStreakTierBonus->ExtraMoves, 0), 0);
}

void BoardManager::BeginSession() {
  _currentSession = Make<BoardSessionManager>();
  _currentSession->LevelEditingEnabled = LevelEditorManager::IsEditMode;
  _currentSession->Init(*_level);
  _gameRecorder = Make<GameplayRecorder>();
  _gemCollectorHandler = Make<::GemCollectorHandler>(this);
  _currentBoard = Make<Board>(_level->FirstBoard().RowCount, _level->FirstBoard().ColumnCount);
  _objectCreatorManager = Make<BoardObjectCreatorManager>(this, CurrentBoard());
}

Task<> BoardManager::SetUpDisplay() {
  if (UIManager::Exists()) {
    Answer<bool> opened;
    UIManager::Instance()->OpenBoardHUD(true,
                                        [answer = Completion<bool>(opened)] { answer(true); });
    co_await opened;
  }
  if (_BoardFrameController) _BoardFrameController->SetupBoardFrames();
  if (Ref<::BoardHUD> display = BoardHUD()) co_await display->InitUI();
}

void BoardManager::MarkSessionStart() {
  _frameRate = Make<FrameRateSampler>();
  StartRoutine([this] { return _frameRate->SampleFrameRate(); });
  _isActiveSession = true;
  BoardSessionStarted();
}

void BoardManager::MarkSessionEnd() {
  if (!std::exchange(_isActiveSession, false) || !BoardHUD()) return;
  Log::Message(
      Format("Gameboard Framerates: {0} {1}", _frameRate->Average(), _frameRate->Lowest()));
  AnalyticsManager::RecordBoardFrameRate(_frameRate->Average(), _frameRate->Lowest());
}

void BoardManager::StartAILevelTestManager() {
  Events::Raise(LevelStatEvent{.Type = LevelStatEvent::EventType::Start});
  if (_currentSession && LevelTestManager::Exists() && LevelTestManager::Instance()->ShouldUseAI)
    LevelTestManager::Instance()->CreateAIPlayer();
}

// When the level cannot go on.

void BoardManager::OnBoardSessionFailed() {
  _hasFailed = true;
  if (IsActive() && UIManager::Exists()) StartRoutine(&BoardManager::ShowErrorPopup);
}

Task<> BoardManager::ShowErrorPopup() {
  co_await NextFrame();
  if (Ref<TransitionScreen> cover = Cover()) cover->CloseTransitionScreen();
  co_await Until([] { return !Cover(); });
  Ref<MessagePopupController> popup = co_await OpenLevelPopup<MessagePopupController>();
  if (!popup) co_return QuitBoard(false);
  popup->Init({.MsgKey = "Board_Error_Msg",
               .TitleKey = "Error",
               .Callback = BindActive([this](bool) { QuitBoard(false); })});
}

// Events.

void BoardManager::Listen() {
  Events::AddListener(this, &BoardManager::OnChangeSession);
  Events::AddListener(this, &BoardManager::OnBoardStateEvent);
  Events::AddListener(this, &BoardManager::OnBoardStatePaused);
  Events::AddListener(this, &BoardManager::OnBoardHintDisabled);
}

void BoardManager::StopListening() {
  Events::RemoveListener(this, &BoardManager::OnChangeSession);
  Events::RemoveListener(this, &BoardManager::OnBoardStateEvent);
  Events::RemoveListener(this, &BoardManager::OnBoardStatePaused);
  Events::RemoveListener(this, &BoardManager::OnBoardHintDisabled);
}

void BoardManager::OnBoardStateEvent(const BoardStateEvent& event) {
  if (event.Enters<BoardStates::Unstable>() &&
      event.PreviousStateType == typeid(BoardStates::Init)) {
    _gameRecorder->StartRecording(
        {.version = LevelEditorManager::IsEditMode ? "Editor" : "",
         .levelId = _level->LevelID,
         .randomSeed = RandomNumberManager::Instance().CurrentBoardSessionSeed()});
  }
}

void BoardManager::OnBoardStatePaused(const BoardStatePauseEvent& event) {
  _boardStateMachine->Paused = event.Pause;
}

void BoardManager::OnBoardHintDisabled(const BoardHintDisableEvent& event) {
  _hintDisabled = event.Disable;
}
