#pragma once

#include "Scripts/LiveEvents/Hub/FamilyNotice.h"

class ILadderEventManager;

/// The way from the map into a ladder's scene, with the time that is left.
class BaseLadderEventNotice : public FamilyNotice {
  FIELDS(FamilyNotice, _icon)
  METHODS(OnButtonPressed)

 public:
  virtual Ref<ILadderEventManager> Manager() const = 0;
  void OnButtonPressed();
  /// Its picture may arrive after it.
  virtual void UpdateHudIcon() = 0;

 protected:
  void OnActivated() override;
  Task<> UpdateEventPanel() override;
  Ref<EventFamily> Family() const override;
  /// Already from the preview on.
  bool IsNoticeValid() const override;

  /// Brings the player into the scene, and then tells of it.
  virtual void EnableLadderEventSector() = 0;

  const Ref<Image>& Icon() const { return _icon; }

 private:
  Ref<Image> _icon;
  bool _ladderEventTriggered = false;  // since it was last shown
};
