#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"

#include <algorithm>

#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Engine/Time/Clock.h"
#include "Scripts/Analytics/App/PerformanceAnalytics.h"
#include "Scripts/Board/Model/Levels/Level.h"
#include "Scripts/Board/Session/Pools/BoardPieceContentManager.h"
#include "Scripts/Board/Session/Pools/LevelPictures.h"
#include "Scripts/Effects/Bursts/ParticleHelpers.h"
#include "Scripts/Effects/Manager/EffectTable.h"
#include "Scripts/Effects/Manager/VFXManager.h"

REGISTER(BoardPoolingManager)

namespace {

/// False for pieces whose number follows from play, not from the level.
bool IsCounted(const std::string& name) {
  return !name.empty() && name != "RandomColorGem" && name != "Spreader" &&
         name != "RandomColorMatchFive";
}

}  // namespace

void BoardPoolingManager::Init() {
  if (IsInitialized()) return;
  double start = Clock::SinceStart();
  _activeHolder = SceneObject::Make("Active", Object());
  _inActiveHolder = SceneObject::Make("InActive", Object());
  _inActiveHolder->SetActive(false);
  for (const AddressableObject& effect : EffectTable::PoolSettings()) {
    Register(effect);
    if (!VFXManager::IsSilent()) TopUp(effect.Key, effect.PreAllocate);
  }
  for (const auto& [piece, dependants] : Dependancies) {
    for (const AddressableObject& dependant : dependants) Register(dependant);
  }
  for (const AddressableObject& settings : PreAllocatedObjects) Register(settings);
  for (const AddressableObject& settings : PreAllocatedObjects)
    TopUp(settings.Key, settings.PreAllocate);
  AnalyticsManager::RecordPoolingManagerInitTime(Clock::SinceStart() - start);
}

Task<> BoardPoolingManager::AllocateNextBoard() {
  Init();
  if (!PreAllocateLevel || PreAllocateLevel->SingleLevelData.LevelBoards.empty()) return DoneTask();
  double start = Clock::SinceStart();
  std::map<std::string, int> counts;
  const BoardProfile& board = PreAllocateLevel->SingleLevelData.FirstBoard();
  for (const BoardPieceInfo& piece : board.BoardPieces.All())
    ++counts[BoardPieceContentManager::Instance()->GetTemplateName(piece)];
  for (const auto& [name, count] : counts) {
    if (IsCounted(name)) TopUp(name, count);
  }
  for (const std::string& name : LevelPictures::PiecesOf(board)) {
    TopUp(name, 1);
    for (const AddressableObject& dependant : Dependancies[name])
      TopUp(dependant.Key, dependant.PreAllocate);
  }
  for (const auto& [name, pool] : _objectPool) {
    if (!pool.items.empty() && pool.items.front())
      LevelPictures::Load(*pool.items.front()->Object());
  }
  AnalyticsManager::RecordGameBoardInitTime(Clock::SinceStart() - start);
  return DoneTask();
}

Ref<PooledItem> BoardPoolingManager::GetObjectFromPool(const std::string& name,
                                                       const Vector3& position,
                                                       const Quaternion& rotation) {
  if (name.empty()) return nullptr;
  Init();
  Pool& pool = PoolOf(name);
  auto free =
      std::ranges::find_if(pool.items, [](const auto& item) { return item && !item->InUse(); });
  Ref<PooledItem> item = free == pool.items.end() ? Grow(pool) : *free;
  if (item) item->Activate(position, rotation);
  return item;
}

bool BoardPoolingManager::CanSupply(const std::string& name) {
  if (name.empty()) return false;
  Init();
  TopUp(name, 1);
  return InstanceCount(name) > 0;
}

bool BoardPoolingManager::ReturnObjectToPool(const Ref<SceneObject>& object, float delay) {
  Ref<PooledItem> item = object ? object->Get<PooledItem>() : nullptr;
  if (item) item->ReturnToPool(delay);
  return item != nullptr;
}

void BoardPoolingManager::ReturnAll() {
  for (auto& [name, pool] : _objectPool) std::erase(pool.items, nullptr);
  for (const Ref<PooledItem>& item : AllItems()) {
    if (item && item->InUse()) item->Return();
  }
}

void BoardPoolingManager::ApplyTimeScale() {
  for (const Ref<PooledItem>& item : AllItems()) {
    if (auto timeScale = item->Get<PfxTimeScale>()) timeScale->CalculateGravity();
  }
}

int BoardPoolingManager::InstanceCount(const std::string& name) const {
  auto found = _objectPool.find(name);
  return found == _objectPool.end() ? 0 : std::ssize(found->second.items);
}

int BoardPoolingManager::InUseCount() const {
  return std::ranges::count_if(AllItems(), &PooledItem::InUse);
}

std::vector<Ref<PooledItem>> BoardPoolingManager::AllItems() const {
  std::vector<Ref<PooledItem>> items;
  for (const auto& [name, pool] : _objectPool)
    items.insert(items.end(), pool.items.begin(), pool.items.end());
  std::erase(items, nullptr);
  std::ranges::sort(items);  // the map's order is arbitrary
  return items;
}

BoardPoolingManager::Pool& BoardPoolingManager::PoolOf(const std::string& name) {
  auto [entry, isNew] = _objectPool.try_emplace(name);
  if (isNew) entry->second.settings.Key = name;
  return entry->second;
}

void BoardPoolingManager::Register(const AddressableObject& settings) {
  _objectPool.try_emplace(settings.Key, Pool{settings});
}

void BoardPoolingManager::TopUp(const std::string& name, int count) {
  Pool& pool = PoolOf(name);
  while (std::ssize(pool.items) < count && Grow(pool)) {
  }
}

Ref<PooledItem> BoardPoolingManager::Grow(Pool& pool) {
  if (pool.isMissing) return nullptr;
  const AddressableObject& settings = pool.settings;
  if (!pool.look) pool.look = Asset<Template>(settings.Look.empty() ? settings.Key : settings.Look);
  Ref<SceneObject> object = pool.look.Get() ? Templates::Make(pool.look, _inActiveHolder) : nullptr;
  if (!object) {
    pool.isMissing = true;
    DebugLog::LogError("Await handle Failed: " + settings.Key);
    return nullptr;
  }
  object->SetName(settings.Key);
  object->SetActive(false);

  Ref<PooledItem> item = object->Add<PooledItem>();
  item->_manager = this;
  item->_scale = object->LocalScale();
  item->_layer = object->Layer();
  item->_lifeTime = settings.AutoCleanup ? settings.LifeTime : 0;
  return pool.items.emplace_back(item);
}
