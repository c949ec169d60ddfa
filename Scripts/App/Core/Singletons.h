#pragma once

#include "Engine/Core/Format.h"
#include "Engine/Core/Reset.h"
#include "Engine/Scene/World.h"
#include "Scripts/App/Core/DebugLog.h"

/// Base of managers that are objects of a scene:
///   class UIManager : public SceneSingleton<UIManager> { FIELDS(SceneSingleton<UIManager>, ...)
///   ... };
template <class T>
class SceneSingleton : public Component {
  FIELDS(Component)

 public:
  /// Logs an error and returns none if there is no active one.
  static Ref<T> Instance() {
    if (!s_instance) {
      auto found = World::FindAll<T>();
      s_instance = found.empty() ? nullptr : found.front();
      std::string name = ReadableName(typeid(T).name());
      if (found.size() > 1)
        DebugLog::LogError(Format("There is more than one instance of the singleton {0}", name));
      if (found.empty())
        DebugLog::LogError(
            Format("No instance of {0} could be found; has it been destroyed?", name));
    }
    return s_instance;
  }
  static bool Exists() {
    if (!s_instance) s_instance = World::FindAny<T>();
    return static_cast<bool>(s_instance);
  }

 protected:
  void OnDestroyed() override { s_instance = nullptr; }

 private:
  static inline Ref<T> s_instance;
};

/// A scene singleton whose object, with all that is below it, survives scene changes.
template <class T>
class PersistentSceneSingleton : public SceneSingleton<T> {
  FIELDS(SceneSingleton<T>)

 protected:
  void OnCreated() override { this->Object()->Persist(); }
};

/// Base of plain managers, made when first asked for.
template <class T>
class SingletonObject : public Counted {
 public:
  static T& Instance() {
    static const Reset reset([] { s_instance.Reset(); });
    if (!s_instance) s_instance = Make<T>();
    return *s_instance;
  }

 private:
  static inline Owner<T> s_instance;
};
