#pragma once

#include <map>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Board/Session/Pools/PooledItem.h"

class Template;
struct LevelProfile;

/// Keeps the board's pieces and effects for reuse, from level to level: one pool for each name. A
/// pool that has nothing free grows, so no request waits.
class BoardPoolingManager : public SceneSingleton<BoardPoolingManager> {
  FIELDS(SceneSingleton<BoardPoolingManager>, PreAllocatedObjects, Dependancies)

 public:
  /// Makes what every level needs, once.
  void Init();
  bool IsInitialized() const { return static_cast<bool>(_activeHolder); }
  /// Tops the pools up for `PreAllocateLevel`.
  Task<> AllocateNextBoard();

  /// Shows an object at this place in the world. None, with an error in the log, if there is no
  /// template.
  Ref<PooledItem> GetObjectFromPool(const std::string& name, const Vector3& position = {},
                                    const Quaternion& rotation = {});
  template <class T>
  Ref<T> GetObjectFromPool(const std::string& name, const Vector3& position = {},
                           const Quaternion& rotation = {}) {
    Ref<PooledItem> item = GetObjectFromPool(name, position, rotation);
    return item ? item->Get<T>() : nullptr;
  }
  /// False, with an error in the log, if there is no template.
  bool CanSupply(const std::string& name);
  /// False if the object is not from a pool.
  static bool ReturnObjectToPool(const Ref<SceneObject>& object, float delay = 0);
  /// Takes back all that is still in use, at the end of a level.
  void ReturnAll();
  void ApplyTimeScale();

  int InstanceCount(const std::string& name) const;
  int InUseCount() const;

  std::shared_ptr<const LevelProfile> PreAllocateLevel;

 private:
  friend class PooledItem;
  struct Pool {
    AddressableObject settings;
    Asset<Template> look;
    std::vector<Ref<PooledItem>> items;
    bool isMissing = false;
  };

  std::vector<Ref<PooledItem>> AllItems() const;
  Pool& PoolOf(const std::string& name);
  void Register(const AddressableObject& settings);
  void TopUp(const std::string& name, int count);
  Ref<PooledItem> Grow(Pool& pool);

  std::vector<AddressableObject> PreAllocatedObjects;
  /// By the name of a piece: the effects that it needs.
  std::map<std::string, std::vector<AddressableObject>> Dependancies;
  std::unordered_map<std::string, Pool> _objectPool;
  Ref<SceneObject> _activeHolder, _inActiveHolder;
};
