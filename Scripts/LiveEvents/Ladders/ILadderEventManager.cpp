#include "Scripts/LiveEvents/Ladders/ILadderEventManager.h"

#include <algorithm>
#include <set>

#include "Engine/Content/ContentCheck.h"
#include "Engine/Core/Format.h"
#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/Framework/EventEnds.h"
#include "Scripts/LiveEvents/Framework/EventTraits.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Map/Regions/RegionSectorManager.h"
#include "Scripts/UI/Popups/MessagePopupController.h"

namespace {

/// Levels must differ: a level's id tells its place on the ladder.
template <int Layers>
void CheckLevels(const Value& config) {
  std::set<int> levels;
  for (const Value& level : config["LevelIds"].Items()) levels.insert(level.ToInt());
  if (std::ssize(levels) != Layers || config["LevelIds"].Items().size() != levels.size())
    ContentCheck::Running()->Complain(config["LevelIds"],
                                      Format("this ladder needs {0} different levels", Layers));
}

const std::vector<ContentReferences::Reference> OfBoth = {{"LevelIds", "level"},
                                                          {"SceneName", "template"}};
const ContentReferences inLadder("ladderEventConfig", OfBoth),
    inMine("tenLayerLadderEventConfig", OfBoth);
const ContentNeeds ofLadder("ladderEventConfig", {"SceneName", "RewardBundleId"}),
    ofMine("tenLayerLadderEventConfig", {"SceneName", "RewardBundleId"});
const ContentUse ladderLevels("ladderEventConfig", CheckLevels<5>),
    mineLevels("tenLayerLadderEventConfig", CheckLevels<10>);

}  // namespace

// The ladders.

std::vector<Ref<ILadderEventManager>> ILadderEventManager::All() {
  std::vector<Ref<ILadderEventManager>> ladders;
  for (const Ref<EventFamily>& family : PlayerEventManager::All()) {
    if (auto* ladder = dynamic_cast<ILadderEventManager*>(family.OrNull()))
      ladders.emplace_back(ladder);
  }
  return ladders;
}

Ref<ILadderEventManager> ILadderEventManager::Current() {
  for (const Ref<ILadderEventManager>& ladder : All()) {
    if (ladder->IsOnScene()) return ladder;
  }
  return nullptr;
}

bool ILadderEventManager::IsOnScene() const {
  return GameManager::Exists() && HasAny(GameManager::Instance()->CurrentMetaGameMode(), Mode());
}

LiveOpsEventType ILadderEventManager::LiveOpsEventType() const { return *Traits().sceneKind; }

MetaGameMode ILadderEventManager::Mode() const { return Traits().mode; }

const ILadderEventConfig* ILadderEventManager::Config() const {
  return static_cast<const ILadderEventConfig*>(BaseCurrentEvent().get());
}

std::string ILadderEventManager::SceneName() const { return Config() ? Config()->SceneName : ""; }

// Levels.

PlayerEventData& ILadderEventManager::State() const {
  return PlayerEventData::GetEventData(BaseCurrentEvent()->Id);
}

int ILadderEventManager::GetCurrentEventLevel() const {
  if (!Config() || !PlayerEventData::IsInitialized(Config()->Id) || Config()->LevelIds.empty())
    return 0;
  int top = static_cast<int>(Config()->LevelIds.size()) - 1;
  return Config()->LevelIds[std::clamp(State().maxEventLevel, 0, top)];
}

int ILadderEventManager::GetLevelDisplayNumber(int levelId) const {
  if (!Config()) return 0;
  const std::vector<int>& levels = Config()->LevelIds;
  auto found = std::ranges::find(levels, levelId);
  return found == levels.end() ? 0 : static_cast<int>(found - levels.begin()) + 1;
}

bool ILadderEventManager::IsEventComplete(const EventConfig& event) const {
  return event && PlayerEventData::IsInitialized(event->Id) &&
         PlayerEventData::GetEventData(event->Id).maxEventLevel >=
             std::ssize(static_cast<const ILadderEventConfig&>(*event).LevelIds);
}

/// A win gives back the life that it has cost.
void ILadderEventManager::OnEventLevelComplete(int levelId, int) {
  if (!IsOnScene()) return;
  State().maxEventLevel = GetLevelDisplayNumber(levelId);
  ThePlayer().LastPlayedLevel().Success = true;
  ThePlayer().IncreaseEventLife(BaseCurrentEvent()->Id, 1);
}

int ILadderEventManager::GetMaxEventLives() const {
  return Config() && Config()->MaxLives > 0 ? Config()->MaxLives : ThePlayer().FullLives();
}

/// Runs once in an event: its maximum of lives never changes.
void ILadderEventManager::TryInitMaxEventLives() {
  if (State().maxEventLives > 0) return;
  State().eventLives = State().maxEventLives = GetMaxEventLives();
  Events::Raise(PlayerLivesUpdatedEvent());
}

// How an event begins.

void ILadderEventManager::OnEventActive() {
  EventFamily::OnEventActive();
  TryInitMaxEventLives();
  ReplayLivesClock();
  Introduce();
}

void ILadderEventManager::PlayIntroSequence(std::function<void()> onSeen) {
  if (_story.IsPending()) return;
  Announce(PlayerEventManager::Instance()->InitEventSequence(
      LiveOpsEventType(), LiveOpsEventSequenceType::Intro, CommandQueue::CommandType::FTUE,
      _story.Await([self = Ref(this), onSeen = std::move(onSeen)] {
        if (!self || !self->BaseCurrentEvent()) return;
        self->SetOneShotFtueComplete(INTRO);
        self->SetFtueComplete(INTRO);
        if (onSeen) onSeen();
      })));
}

void ILadderEventManager::QueueIntroduction(Owner<AbstractCommand> popup) {
  if (_introduction) return;
  _introduction = popup.Get();
  Announce(_introduction);
  popup->OnCommandComplete([self = Ref(this)] {
    bool isOver = !self || !self->BaseCurrentEvent();
    if (!isOver && !self->IsFtueComplete(INTRO)) self->SetFtueComplete(INTRO);
  });
  CommandQueue::Instance().AddCommand(std::move(popup));
}

void ILadderEventManager::TryPlayStartSequence() {
  if (!IsEventActive() || IsFtueComplete(START)) return;
  SetFtueComplete(START);
  Record(_ladder.entered);
  PlaySequence(LiveOpsEventSequenceType::Start);
}

void ILadderEventManager::PlaySequence(LiveOpsEventSequenceType sequence) const {
  PlayerEventManager::Instance()->InitEventSequence(LiveOpsEventType(), sequence);
}

void ILadderEventManager::Record(const char* eventType) const {
  _ladder.record(eventType, BaseCurrentEvent()->Id);
}

// The scene.

void ILadderEventManager::EnterScene(std::function<void()> onEntered) const {
  MapController::Instance()->EnableLadderEventSector(true, LiveOpsEventType(),
                                                     std::move(onEntered));
}

void ILadderEventManager::LeaveScene(std::function<void()> onLeft) const {
  MapController::Instance()->EnableLadderEventSector(false, LiveOpsEventType(), std::move(onLeft));
}

// The end.

void ILadderEventManager::OnEventComplete() {
  if (IsOnScene()) Record(_ladder.won);
  EventFamily::OnEventComplete();
}

void ILadderEventManager::OnEventExpired() { EndForPlayer(); }

/// A player on the ladder's scene is led out first, or sees the end there if all levels are won.
Task<> ILadderEventManager::EndForPlayer() {
  Ref<ILadderEventManager> self = this;
  co_await EventEnds::PlayerArrives();
  if (!self) co_return;
  if (!IsOnScene()) co_return EventFamily::OnEventExpired();
  if (!IsEventComplete(BaseCurrentEvent())) OpenLadderEventEndedPopup(WayOutOfEndedEvent());
}

std::function<void(bool)> ILadderEventManager::WayOutOfEndedEvent() {
  auto expire = [self = Ref(this)] {
    if (self) self->EventFamily::OnEventExpired();
  };
  switch (GameSceneManager::Instance()->CurrentSceneType()) {
    case SceneType::BoardScene:
      return [expire](bool) {
        expire();
        if (BoardManager::Exists()) BoardManager::Instance()->QuitBoard(false);
        RegionSectorManager::Instance()->SetEventSceneName("");  // the reload removes its scene
        MapController::Instance()->ForceMapSectorsFullReload();
      };
    case SceneType::MapScene:
      return [self = Ref(this), expire](bool) { self->LeaveScene(expire); };
    default:
      return {};
  }
}

void ILadderEventManager::OpenLadderEventEndedPopup(std::function<void(bool)> callback) const {
  ShowMessage({.MsgKey = Format("Msg_{0}_Event_Ended", _ladder.texts),
               .TitleKey = Format("Title_{0}_Event_Ended", _ladder.texts),
               .Callback = std::move(callback),
               .Persistent = _ladder.staysEnded});
}
