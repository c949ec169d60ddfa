#include "Engine/Data/Register.h"
#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Model/Objects/FallLook.h"
#include "Scripts/Board/Model/Objects/MultiPartBlocker.h"
#include "Scripts/Board/Session/BoardManager.h"

/// An egg. When it breaks, turtles leave it and seek the level's objectives.
class ObjectiveSeekerCreator : public MultiPartBlocker {
  FIELDS(MultiPartBlocker, TurtleCount, _turtleSpawnLocators)

 public:
  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override {
    MultiPartBlocker::Init(std::move(board), info, placeholder);
    _shakeLock = false;
  }

 protected:
  void Tick() override {
    MultiPartBlocker::Tick();
    if (!_shakeLock) EggShake();
  }

  Task<> RemoveLastLayer(float visualDelay) override {
    constexpr float betweenTurtles = 0.3f;
    for (int i = 0; i < TurtleCount; ++i) {
      BoardManager::Instance()->ObjectiveSeekers.push_back(
          {.StartPosition = TakeOffPoint(i),
           .Delay = visualDelay + betweenTurtles * static_cast<float>(i),
           .SortingOrder = TurtleCount - i});
    }
    return MultiPartBlocker::RemoveLastLayer(visualDelay);
  }

 private:
  void EggShake() {
    constexpr float shortestRest = 5.5f, longestRest = 10;
    _shakeLock = true;
    DelayCall(
        [this] {
          AnimatorTrigger("Shake");
          _shakeLock = false;
        },
        RandomNumberManager::Instance().Range(shortestRest, longestRest, true));
  }

  /// Decides the time of the flight, so it must not depend on what is shown, such as clips or the
  /// lag of a fall.
  Vector3 TakeOffPoint(int turtle) const {
    bool hasLocator = turtle < std::ssize(_turtleSpawnLocators);
    return Get<FallLook>()->Position() +
           (hasLocator ? _turtleSpawnLocators[turtle]->LocalPosition() : Vector3());
  }

  int TurtleCount = 3;
  std::vector<Ref<SceneObject>> _turtleSpawnLocators;
  bool _shakeLock = false;
};

REGISTER(ObjectiveSeekerCreator)
