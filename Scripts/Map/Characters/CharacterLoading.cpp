// The half of the character manager that loads characters and their outfits.

#include <algorithm>

#include "Engine/Core/Format.h"
#include "Engine/Graphs/Graph.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Commands/FTUETriggerEvent.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Content/Downloads/AssetBundleCache.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Camera/MapCinematicCamera.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Decorations/PropUtils.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"
#include "Scripts/Quests/Tutorials/FtueCommand.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"

namespace {

constexpr const char* MainCharacterContent = "R1_Characters_Joy";
constexpr const char* HamsterContentCollection = "Hamster_Collection_{0}";

}  // namespace

void CharacterManager::OnCreated() {
  Events::AddListener(this, &CharacterManager::OnIdentityChange);
  Events::AddListener(this, &CharacterManager::OnRecordTakenOver);
}

void CharacterManager::Init(int mapId) {
  _content->LoadFromContentCollection(baseCollection.Get(), false);
  BeginLoad(mapId, [this] { RefreshCharacters(); });
  OfferFashionShop();
  LoadSkeletonCharacters({});
}

/// Offers the shop only once, when the player has come far enough.
void CharacterManager::OfferFashionShop() {
  if (IsFtueCompleted("FTUE_HFS_Intro")) return;
  if (PlayerRecord().maxLevelId >= ExperimentManager::Instance().HFS_Unlock_Level())
    CommandQueue::Instance().AddCommand(Make<HamsterFashionShopFtueCommand>());
  else
    Events::AddListener(this, &CharacterManager::OnTutorialTrigger);
}

void CharacterManager::OnTutorialTrigger(const FTUETriggerEvent& event) {
  if (!event.Is(FTUETrigger::Map_Load) ||
      event.TriggerData.LevelId != ExperimentManager::Instance().HFS_Unlock_Level())
    return;
  CommandQueue::Instance().AddCommand(Make<HamsterFashionShopFtueCommand>());
  Events::RemoveListener(this, &CharacterManager::OnTutorialTrigger);
}

void CharacterManager::LoadMapHamsters(int mapId, std::function<void()> onComplete) {
  BeginLoad(mapId, std::move(onComplete));
}

void CharacterManager::BeginLoad(int mapId, std::function<void()> onComplete) {
  _isLoaded = false;
  _load.Stop();
  _load = StartRoutine(&CharacterManager::Load, mapId, std::move(onComplete));
}

/// Logs and leaves out what cannot be loaded, because the map waits for the end.
Task<> CharacterManager::Load(int mapId, std::function<void()> onComplete) {
  if (!_mainCollection) {
    _mainCollection = co_await Assets::Load<CharacterContentCollection>(MainCharacterContent);
    _content->LoadFromContentCollection(_mainCollection, false);
  }
  if (auto old = std::exchange(_mapCollection, nullptr)) _content->UnloadContentCollection(*old);
  _mapCollection =
      co_await Assets::Load<CharacterContentCollection>(Format(HamsterContentCollection, mapId));
  _content->LoadFromContentCollection(_mapCollection, false);
  if (_mapCollection) co_await LoadEquippedOutfits(_mapCollection);
  _isLoaded = true;
  if (onComplete) onComplete();
}

Task<> CharacterManager::LoadEquippedOutfits(
    std::shared_ptr<const CharacterContentCollection> collection) {
  for (const auto& item : collection->ContentItems) {
    const auto& entry = static_cast<const CharacterItemEntry&>(*item);
    int equipped = entry.vanityID.empty() ? 0 : PropUtils::GetEquippedConfig(entry.vanityID);
    const VanityCharacterData* outfit = equipped > 0 ? GetVanityCharacterData(equipped) : nullptr;
    if (!outfit) continue;
    if (auto loaded = co_await outfit->VanityObject.Load()) _outfits[entry.characterName] = loaded;
  }
}

/// The map is then rebuilt, and loads the new player's outfits.
void CharacterManager::OnIdentityChange(const AuthEvent& event) {
  if (event.EventType == AuthEvent::Type::BackendIdentityChange) _outfits.clear();
}

void CharacterManager::OnRecordTakenOver(const RecordTakenOverEvent&) { _outfits.clear(); }

// Outfits.

const VanityCharacterData* CharacterManager::GetVanityCharacterData(int configIdx) const {
  bool isListed = configIdx >= 0 && configIdx < std::ssize(_vanityCharacterData);
  return isListed ? &_vanityCharacterData[static_cast<std::size_t>(configIdx)] : nullptr;
}

bool CharacterManager::CheckForVanityCharacter(const std::string& vanityId) const {
  return std::ranges::count(_vanityCharacterData, vanityId, &VanityCharacterData::InventoryId) > 0;
}

bool CharacterManager::HasVanityId(Characters character) const {
  return _content->ContainsItemId(ToText(character)) &&
         !_content->GetCharacterVanityId(character).empty();
}

void CharacterManager::SetupVanityCharacter(Characters character, int configIdx) {
  Task<>& change = _changes[character];
  change.Stop();  // the latest wish counts
  change = StartRoutine(&CharacterManager::ChangeOutfit, character, configIdx);
}

Task<> CharacterManager::ChangeOutfit(Characters character, int configIdx) {
  const VanityCharacterData* outfit = configIdx > 0 ? GetVanityCharacterData(configIdx) : nullptr;
  Outfit loaded;
  if (outfit) loaded = co_await outfit->VanityObject.Load();
  if (loaded)
    _outfits[character] = loaded;
  else
    _outfits.erase(character);
  Respawn(character);
}

/// The new character takes the old one's place, also in the camera's shot, and goes on with its
/// behaviour.
void CharacterManager::Respawn(Characters character) {
  Ref<CharacterMover> old = GetActiveCharacter(character, false);
  if (!old) return;
  Ref<Graph> idle = old->idleBehaviorFSM;
  bool wasIdle = idle && idle->IsEnabled();
  Ref<SceneObject> waypoint = idle ? idle->GetObject("target") : nullptr;
  if (idle) idle->SetObject("target", nullptr);  // keeps the waypoint taken

  old->FinishTurning();
  RemoveCharacter(character);
  Ref<CharacterMover> dressed = GetActiveCharacter(character, true);
  if (!dressed) return;
  dressed->SetPosition(old->Object()->Position().Flat(), old->Yaw());
  if (dressed->idleBehaviorFSM) {
    dressed->idleBehaviorFSM->SetObject("target", waypoint);
    dressed->idleBehaviorFSM->SetEnabled(wasIdle);
  }
  if (auto camera = MapGeometryManager::Instance()->CinematicCamera())
    camera->ReplaceTarget(old->Object(), dressed->Object());
}

void CharacterManager::EquipOwnedVanityCharacters() {
  auto equipIfMissing = [&](int outfit, std::initializer_list<const char*> wearers, int configIdx) {
    const VanityCharacterData* data = GetVanityCharacterData(outfit);
    if (!data || ThePlayer().GetItemBalance(data->InventoryId) > 0) return;
    for (const char* wearer : wearers) ThePlayer().RequestEquipOutfit(wearer, configIdx);
  };
  equipIfMissing(1, {"Hamster_01", "Hamster_11"}, 2);
  equipIfMissing(2, {"Hamster_02", "Hamster_12"}, 3);
}

// Figures of the interface.

void CharacterManager::LoadSkeletonCharacters(const std::function<void()>& callback) {
  constexpr const char* SkeletonContent = "skeleton_content";
  Ref<ContentManager> content = ContentManager::Instance();
  if (content->IsAssetBundleLoaded(SkeletonContent)) return;
  content->AsyncLoadFromAssetBundle(SkeletonContent, "skeletonElements", callback);
}
