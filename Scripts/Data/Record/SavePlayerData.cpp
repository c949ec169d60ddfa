#include "Engine/Data/Register.h"
#include "Engine/Graphs/Graph.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"

namespace {

/// Lets a scripted sequence secure what the player has reached.
class SavePlayerData : public GraphAction {
  FIELDS(GraphAction, _saveData, _syncData)

 public:
  void OnEnter(const Finisher& finish) override {
    if (_saveData) PlayerPersistenceManager::Instance()->SavePlayerData();
    if (_syncData) PlayerPersistenceManager::Instance()->DataSync();
    finish();
  }

 private:
  bool _saveData = true, _syncData = false;
};
REGISTER(SavePlayerData)

}  // namespace
