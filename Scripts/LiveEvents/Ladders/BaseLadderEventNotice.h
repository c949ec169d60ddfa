#pragma once

#include "Scripts/LiveEvents/Hub/FamilyNotice.h"

class ILadderEventManager;

/// The notice that leads from the map into a ladder's scene. Shows the time left.
class BaseLadderEventNotice : public FamilyNotice {
  FIELDS(FamilyNotice, _icon)
  METHODS(OnButtonPressed)

 public:
  virtual Ref<ILadderEventManager> Manager() const = 0;
  void OnButtonPressed();
  /// Called again when the picture has been loaded.
  virtual void UpdateHudIcon() = 0;

 protected:
  void OnActivated() override;
  Task<> UpdateEventPanel() override;
  Ref<EventFamily> Family() const override;
  /// True even before the player can join.
  bool IsNoticeValid() const override;

  /// Brings the player into the scene, then raises an event.
  virtual void EnableLadderEventSector() = 0;

  const Ref<Image>& Icon() const { return _icon; }

 private:
  Ref<Image> _icon;
  bool _ladderEventTriggered = false;  // pressed since it was last shown
};
