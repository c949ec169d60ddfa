#pragma once

#include "Scripts/Map/Decorations/CustomPropGroup.h"

struct QuestCompletedEvent;

/// A place on the map whose look follows the quests, not the player's choice. Its looks are steps.
/// Shows the furthest that the quests have reached.
class ProgressionPropGroup : public CustomPropGroup {
  FIELDS(CustomPropGroup, customPropName, customPropConfig, regionLoadCheck)

 public:
  void Init() override;
  void Refresh(bool setupAnimation) override;
  void SetupProps(int configIdx, bool setupAnimation) override;
  void EnablePropSelection(bool, int) override {}

  std::string customPropName;  ///< touching this slot's looks also changes this one; may be empty
  int customPropConfig = 0;    ///< the look to show then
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
