#include "Engine/Data/Register.h"
#include "Engine/Graphs/Graph.h"
#include "Scripts/Data/Record/ThePlayer.h"

namespace {

/// Saves or syncs the player's record from a scripted sequence.
class SavePlayerData : public GraphAction {
  FIELDS(GraphAction, _saveData, _syncData)

 public:
  void OnEnter(const Finisher& finish) override {
    if (_saveData) ThePlayer().SavePlayerData();
    if (_syncData) ThePlayer().DataSync();
    finish();
  }

 private:
  bool _saveData = true, _syncData = false;
};
REGISTER(SavePlayerData)

}  // namespace
