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
/// pool that has nothing free grows, so every request is answered at once.
class BoardPoolingManager : public SceneSingleton<BoardPoolingManager> {
  FIELDS(SceneSingleton<BoardPoolingManager>, PreAllocatedObjects, Dependancies)

 public:
  /// Makes what every level needs, once.
  void Init();
  bool IsInitialized() const { return static_cast<bool>(_activeHolder); }
  /// Tops the pools up for `PreAllocateLevel`.
  Task<> AllocateNextBoard();

  /// Shown at that place in the world. None, after an error line, without such a template.
  Ref<PooledItem> GetObjectFromPool(const std::string& name, const Vector3& position = {},
                                    const Quaternion& rotation = {});
  template <class T>
  Ref<T> GetObjectFromPool(const std::string& name, const Vector3& position = {},
                           const Quaternion& rotation = {}) {
    Ref<PooledItem> item = GetObjectFromPool(name, position, rotation);
    return item ? item->Get<T>() : nullptr;
  }
  /// False, after an error line, without such a template.
  bool CanSupply(const std::string& name);
  /// False for an object that is not from a pool.
  static bool ReturnObjectToPool(const Ref<SceneObject>& object, float delay = 0);
  /// Takes back whatever is still out, when a level is over.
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
