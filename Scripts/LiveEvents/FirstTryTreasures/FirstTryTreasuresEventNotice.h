#pragma once

#include "Engine/Animation/Motion.h"
#include "Scripts/LiveEvents/Hub/LevelEventNotice.h"

class FirstTryTreasuresEventManager;
class Image;
class InfoEventHandler;
class TallyingEventCollection;
struct FirstTryTreasuresEventAnimateResetProgress;
struct FirstTryTreasuresEventUpdate;
struct TallyCollection;

/// The notice of the First-Try Treasures: shows how full the chest is, and counts up new medals.
/// Other screens show it too, and are told when it is pressed.
class FirstTryTreasuresEventNotice : public LevelEventNotice {
  FIELDS(LevelEventNotice, _progressFill, _progressRange, _tallyEventCollection)
  METHODS(OnButtonPressed)

 public:
  using LevelEventNotice::Init;
  void Init(InfoEventHandler* infoHandler);
  void OnButtonPressed();

 protected:
  void OnCreated() override;
  void OnActivated() override;
  Ref<EventFamily> Family() const override;
  void Refresh() override;
  void OpenPopup() override;

 private:
  static Ref<FirstTryTreasuresEventManager> Treasures();
  void OnEventUpdate(const FirstTryTreasuresEventUpdate& event);
  void OnTallyCollection(const ::TallyCollection& event);
  void OnAnimateReset(const FirstTryTreasuresEventAnimateResetProgress& event);

  Ref<Image> _progressFill;
  Vector2 _progressRange{0, 1};  // the fill without a medal, and when the chest is full
  Ref<TallyingEventCollection> _tallyEventCollection;

  InfoEventHandler* _infoHandler = nullptr;  // the screen that shows it; null on the map
  Motion _loss;
};
