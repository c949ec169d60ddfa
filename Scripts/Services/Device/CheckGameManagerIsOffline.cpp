#include "Engine/Data/Register.h"
#include "Engine/Graphs/Graph.h"
#include "Scripts/App/Root/GameManager.h"

namespace {

/// Lets a scripted sequence branch when the game is offline.
class CheckGameManagerIsOffline : public GraphAction {
  FIELDS(GraphAction, _offlineEvent)

 public:
  void OnEnter(const Finisher& finish) override {
    if (GameManager::IsGameOffline()) GetGraph()->Raise(_offlineEvent);
    finish();
  }

 private:
  std::string _offlineEvent;
};
REGISTER(CheckGameManagerIsOffline)

}  // namespace
