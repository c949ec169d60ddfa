#pragma once

#include "Engine/Data/Class.h"
#include "Engine/Graphs/Graph.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/Content/Lookup/Character2D.h"
#include "Scripts/UI/Framework/UIManager.h"

// What the actions of scripted scenes are made of; README.md shows each shape at work.

class CharacterMover;

/// Does something and ends. What goes wrong in it is logged, and the scene goes on.
class ImmediateAction : public GraphAction {
  FIELDS(GraphAction)

 public:
  void OnEnter(const Finisher& finish) final;

 protected:
  virtual void Act() = 0;
};

/// Tests something: leaves its state by an event, or ends when there is nothing to tell.
class CheckAction : public GraphAction {
  FIELDS(GraphAction)

 public:
  void OnEnter(const Finisher& finish) final;

 protected:
  /// The event to send, or null to end.
  virtual const std::string* FindEvent() = 0;
};

/// Waits for what the player or the game is to do, and notices when that has been done before or
/// has become impossible: a scene must not stand still.
class AwaitingAction : public GraphAction {
  FIELDS(GraphAction)

 public:
  void OnEnter(const Finisher& finish) override { _finish = finish; }
  void OnTick() override;

 protected:
  enum class Outlook {
    Open,
    Done,
    Lost  ///< the scene gets the event "LOST"; one that knows no way from there waits on
  };
  /// Believed once it has stayed the same for a moment.
  virtual Outlook GetOutlook() const { return Outlook::Open; }
  void End() const { _finish(); }

 private:
  Finisher _finish;
  Outlook _outlook = Outlook::Open;
  double _outlookSince = 0;
};

/// Ends with the first event of the bus that it wants.
template <class Event>
class WaitForEvent : public AwaitingAction {
  FIELDS(AwaitingAction)

 public:
  /// The listener goes with the action, when its state is left.
  void OnEnter(const Finisher& finish) override {
    AwaitingAction::OnEnter(finish);
    Events::AddListener(this, &WaitForEvent::OnEvent);
  }

 protected:
  virtual bool IsWanted(const Event&) const { return true; }

 private:
  void OnEvent(const Event& event) {
    if (IsWanted(event)) End();
  }
};

/// The same for what the player does on a popup, as long as that is open.
template <class Event, class Popup>
class WaitOnPopup : public WaitForEvent<Event> {
 protected:
  AwaitingAction::Outlook GetOutlook() const override {
    bool isOpen = UIManager::Instance()->IsPopupActive<Popup>();
    return isOpen ? AwaitingAction::Outlook::Open : AwaitingAction::Outlook::Lost;
  }
};

/// Opens a popup and sets it up. One that cannot be opened is logged, and the scene goes on.
class PopupAction : public GraphAction {
  FIELDS(GraphAction)

 public:
  void OnEnter(const Finisher& finish) override { Open(finish); }
  void OnExit() final;

 protected:
  enum class End { AtOnce, Opened, Closed };

  /// Answers none for one that cannot be opened.
  virtual Task<Ref<PopupController>> Bring() = 0;
  virtual void SetUpPopup(PopupController& popup) = 0;
  virtual PopupOptions Options() const { return {}; }
  virtual End EndsWhen() const { return End::Opened; }
  virtual bool ClosesOnExit() const { return false; }
  virtual void Close(PopupController& popup) { UIManager::Instance()->ClosePopup(&popup); }

 private:
  Task<> Open(Finisher finish);

  Ref<PopupController> _popup;
  bool _hasLeft = false;
};

template <class Popup>
class OpenPopupAction : public PopupAction {
  FIELDS(PopupAction)

 protected:
  virtual void SetUp(Popup& popup) { static_cast<PopupController&>(popup).Init(); }

 private:
  Task<Ref<PopupController>> Bring() final {
    return UIManager::Instance()->OpenPopupAsync(&Class::Of<Popup>(), Options());
  }
  void SetUpPopup(PopupController& popup) final { SetUp(static_cast<Popup&>(popup)); }
};

/// The character of that name, brought if he is not there; without a name, the one whose object
/// is given. None when there is no such character.
Ref<CharacterMover> FindCharacter(Characters name, const Ref<SceneObject>& object = nullptr);

/// Has a character do something: the one that it names, or else that of its object, which is the
/// graph's own if none is given. Nothing happens without one.
class CharacterAction : public ImmediateAction {
  FIELDS(ImmediateAction, characterName, Named(character, "character").Old("agent"))

 protected:
  virtual void Act(CharacterMover& character) = 0;

 private:
  void Act() final;

  Characters characterName = Characters::None;
  Ref<SceneObject> character;
};
