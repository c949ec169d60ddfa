#pragma once

#include "Scripts/Map/Decorations/CustomPropGroup.h"

struct QuestCompletedEvent;

/// A place on the map whose look follows the quests; the player cannot choose it. Its looks are
/// steps, and it shows the furthest that his quests have reached.
class ProgressionPropGroup : public CustomPropGroup {
  FIELDS(CustomPropGroup, customPropName, customPropConfig, regionLoadCheck)

 public:
  void Init() override;
  void Refresh(bool setupAnimation) override;
  void SetupProps(int configIdx, bool setupAnimation) override;
  void EnablePropSelection(bool, int) override {}

  std::string customPropName;  ///< a slot whose choice this one follows; may be empty
  int customPropConfig = 0;    ///< and what it shows then
  int regionLoadCheck = 0;     ///< the first region in which quests count; 0 for all

 protected:
  void SetupJingle() override {}
  void OnReleasePropReferenceEvent(const ReleasePropReferenceEvent& event) override;

 private:
  /// Whether the player is in a region in which quests count.
  bool QuestsCount() const;
  void OnProgressionPropRefresh(const ProgressionPropRefreshEvent& event);
  void OnQuestCompleted(const QuestCompletedEvent& event);
  void OnItemSelected(const ItemSelectedEvent& event);

  int _equippedConfig = 0;
};
