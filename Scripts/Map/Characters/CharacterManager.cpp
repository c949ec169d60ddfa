#include "Scripts/Map/Characters/CharacterManager.h"

#include <algorithm>

#include "Engine/Content/ContentCheck.h"
#include "Engine/Core/Chance.h"
#include "Engine/Data/Records.h"
#include "Engine/Data/Register.h"
#include "Engine/Graphs/Graph.h"
#include "Engine/Walking/NavAgent.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Map/Camera/MapCamera.h"
#include "Scripts/Map/Characters/ChatBubblePopupController.h"
#include "Scripts/Map/Characters/WaypointManager.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Map/Regions/RegionSectorManager.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(CharacterManager)

// Portraits.

namespace {

const Value* FindPortraits(const std::string& name) {
  auto all = Assets::Get<Value>("CharacterPortraits");
  return all ? all->Entries().Find(name) : nullptr;
}

std::shared_ptr<const Character2D> ReadPortraits(const std::string& name) {
  const Value* row = FindPortraits(name);
  return row ? std::make_shared<Character2D>(ToRecord<Character2D>(*row)) : nullptr;
}

const ContentRule allPortraits("Portraits", [](ContentCheck& check) {
  if (auto all = Assets::Get<Value>("CharacterPortraits")) {
    for (const auto& [name, row] : all->Entries()) ToRecord<Character2D>(row);
  }
});

const AssetKind<Character2D> portraitKind("portraits", ReadPortraits, {.has = FindPortraits});

}  // namespace

Character2D CharacterManager::GetCharacter2DPortrait(Characters character) {
  if (auto portraits = ReadPortraits(ToText(character))) return *portraits;
  DebugLog::LogError("Missing Character2D Template from Content Collection - " + ToText(character));
  return {};
}

void CharacterManager::GetCharacterEmoteSprite(Characters character, CharacterEmote emote,
                                               const std::function<void(Asset<Sprite>)>& callback) {
  callback(GetCharacter2DPortrait(character).GetSprite(emote));
}

// Characters on the map.

void CharacterManager::RefreshCharacters() {
  std::vector<std::string> ids = _content->GetContentKeys();
  if (ids.empty()) return;
  for (const std::string& id : ids) SetupCharacter(_content->GetItem(id)->characterName);
  ResetCharacterPositions(true);
}

void CharacterManager::SetupCharacter(Characters character) {
  const CharacterItemEntry* entry = _content->GetItem(ToText(character));
  if (!entry) return;
  auto map = static_cast<std::size_t>(MapController::Instance()->CurrentMapId() - 1);
  const auto& quests = entry->questDependencies;
  if (map >= quests.size() || quests[map].empty() || IsQuestCompleted(quests[map]))
    GetActiveCharacter(character, true);
}

Ref<CharacterMover> CharacterManager::GetActiveCharacter(Characters character,
                                                         bool spawnCharacter) {
  auto found = _activeCharacters.find(character);
  if (found != _activeCharacters.end() && found->second) return found->second;
  return spawnCharacter ? Spawn(character) : nullptr;
}

Ref<CharacterMover> CharacterManager::Spawn(Characters character) {
  auto outfit = _outfits.find(character);
  Asset<Template> source = outfit == _outfits.end() ? _content->GetCharacterAsset(character)
                                                    : Asset<Template>(outfit->second);
  Ref<SceneObject> map = MapGeometryManager::Instance()->Object();
  Ref<SceneObject> made = source ? Templates::Make(source, map) : nullptr;
  if (!made) {
    DebugLog::LogError("Missing Character Template from Content Collection - " + ToText(character));
    return nullptr;
  }
  // Props and scenes use this name, whatever the outfit.
  made->SetName(ToText(character));
  auto mover = made->Get<CharacterMover>();
  mover->characterName = character;
  mover->navAgent->SetMap(MapGeometryManager::Instance()->NavMap());
  return _activeCharacters[character] = mover;
}

void CharacterManager::RemoveCharacter(Characters character) {
  if (auto mover = GetActiveCharacter(character, false)) mover->Object()->Destroy();
  _activeCharacters.erase(character);
}

void CharacterManager::RemoveAllCharacters() {
  while (!_activeCharacters.empty()) RemoveCharacter(_activeCharacters.begin()->first);
}

void CharacterManager::ResetAllCharacters() {
  RemoveAllCharacters();
  RefreshCharacters();
}

void CharacterManager::RegisterCharacterAsset(Characters character,
                                              const Ref<CharacterMover>& mover) {
  if (auto old = GetActiveCharacter(character, false); old && old != mover) old->RemoveComponent();
  _activeCharacters[character] = mover;
}

void CharacterManager::EnableCharacters(bool enable) {
  if (_activeCharacters.empty()) return;
  for (const auto& [name, mover] : _activeCharacters) {
    if (mover) mover->Object()->SetActive(enable);
  }
  if (!enable && UIManager::Exists())
    UIManager::Instance()->ClosePopupsOfType<ChatBubblePopupController>();
}

void CharacterManager::ShowCharacters(bool visible, float duration) {
  for (const auto& [name, mover] : _activeCharacters) {
    if (mover) mover->ShowCharacter(visible, duration);
  }
}

bool CharacterManager::IsPropUsed(const Ref<InteractiveProp>& prop) const {
  return std::ranges::any_of(_activeCharacters, [&](const auto& active) {
    return active.second && active.second->ActiveProp() == prop;
  });
}

// Places.

void CharacterManager::ResetCharacterPositions(bool resetIdleBehavior) {
  MapGeometryManager::Instance()->waypointManager->FreeAllWaypoints();
  for (const auto& [name, mover] : std::map(_activeCharacters)) {
    auto inScene = _sequenceCharacters.find(name);
    bool isInScene = inScene != _sequenceCharacters.end() && inScene->second == mover;
    if (mover && !isInScene) ResetCharacterWaypointPosition(mover, resetIdleBehavior, false);
  }
}

void CharacterManager::ResetCharacterWaypointPosition(const Ref<CharacterMover>& character,
                                                      bool resetIdleBehavior,
                                                      bool ignoreVisibleWaypoints) {
  // Characters of an event's scene have their places there.
  if (RegionSectorManager::Exists() && RegionSectorManager::Instance()->IsEventSceneLoaded())
    return;
  constexpr Vector2 MiddleOfMap{8, 0};
  constexpr float ThreeQuarters = 225;
  const Ref<Graph>& idle = character->idleBehaviorFSM;
  if (!idle)
    return DebugLog::LogWarning("Cannot reset character without FSM " +
                                character->Object()->Name());

  const auto& region = RegionDataManager::Instance().CurrentRegion();
  int current = region ? region->DataId : 1;
  int preferred =
      idle->Get("useHighestRegion").ToBool() ? current : idle->Get("preferredRegion").ToInt();
  int wanted =
      preferred < 1 ? Chance::Range(1, std::max(current, 2)) : std::min(preferred, current);
  auto waypoint = MapGeometryManager::Instance()->waypointManager->GetNewWaypoint(
      wanted, ignoreVisibleWaypoints);
  character->SetPosition(waypoint ? waypoint->WaypointObject->Position().Flat() : MiddleOfMap,
                         ThreeQuarters);
  if (waypoint) idle->SetObject("target", waypoint->WaypointObject);
  if (resetIdleBehavior) idle->Raise("RESET");
}

// The cast of the running scene.

void CharacterManager::OnBeginQuestSequence() {
  _sequenceCharacters.clear();  // the last scene may have been cut short
  ResetCharacterPositions(false);
}

void CharacterManager::AddCharacterToSequence(Characters character) {
  if (auto mover = GetActiveCharacter(character, false))
    _sequenceCharacters[character] = mover;
  else
    DebugLog::LogWarning("No active character to add to sequence");
}

std::vector<Ref<CharacterMover>> CharacterManager::GetSequenceCharacters() const {
  std::vector<Ref<CharacterMover>> cast;
  for (const auto& [name, mover] : _sequenceCharacters) {
    if (mover) cast.push_back(mover);
  }
  return cast;
}

void CharacterManager::StoreSequenceCharacters() {
  _storedSequenceCharacters.clear();
  for (const auto& [name, mover] : _sequenceCharacters) _storedSequenceCharacters.push_back(name);
}

void CharacterManager::OnFinishQuestSequence(bool storeSequenceCharacters) {
  if (storeSequenceCharacters) StoreSequenceCharacters();
  ResetNonSequenceCharactersOutOfCameraShot();
  _sequenceCharacters.clear();
  ShowCharacters(true, 0.5f);
}

void CharacterManager::ResetNonSequenceCharactersOutOfCameraShot() {
  Ref<MapCamera> camera = MapGeometryManager::Instance()->MapCamera();
  for (const auto& [name, mover] : std::map(_activeCharacters)) {
    if (mover && !_sequenceCharacters.contains(name) &&
        camera->IsPointInsideCameraShot(mover->Object()->Position()))
      ResetCharacterWaypointPosition(mover, false, true);
  }
}

void CharacterManager::SetCharacterBehavior(Characters character, const std::string& behavior,
                                            float behaviorLength, std::function<void()> callback) {
  if (auto mover = GetActiveCharacter(character, false); mover && mover->idleBehaviorFSM)
    mover->idleBehaviorFSM->Raise(behavior);
  Motions::After(nullptr, behaviorLength, std::move(callback));
}
