#pragma once

#include "Engine/Interface/Text.h"

struct BoardChangesEvent;
struct CustomSpawnSettingEvent;

/// Base of the panels that set what falls: onto the whole board or, while custom spawners are being
/// placed, out of the next one.
class SpawnPanel : public Component {
  FIELDS(Component, _label)

 protected:
  SpawnPanel(const char* heading, const char* customHeading)
      : _heading(heading), _customHeading(customHeading) {}
  void OnCreated() override;
  void OnActivated() override { Redraw(); }

  virtual void Draw() = 0;
  bool IsCustom() const { return _isCustom; }

 private:
  void OnBoardChanges(const BoardChangesEvent&);
  void OnEditSpawner(const CustomSpawnSettingEvent& event);
  void Redraw();

  const char* _heading;
  const char* _customHeading;
  Ref<Text> _label;
  bool _isCustom = false;
};
