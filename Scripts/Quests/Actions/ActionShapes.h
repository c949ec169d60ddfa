#pragma once

#include "Engine/Data/Class.h"
#include "Engine/Graphs/Graph.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/Content/Lookup/Character2D.h"
#include "Scripts/UI/Framework/UIManager.h"

// Bases for the actions of scenes. README.md shows their use.

class CharacterMover;

/// Does something and ends. An error is logged, and the scene continues.
class ImmediateAction : public GraphAction {
  FIELDS(GraphAction)

 public:
  void OnEnter(const Finisher& finish) final;

 protected:
  virtual void Act() = 0;
};

/// Tests something, then sends an event or ends.
class CheckAction : public GraphAction {
  FIELDS(GraphAction)

 public:
  void OnEnter(const Finisher& finish) final;

 protected:
  /// The event to send, or null to end.
  virtual const std::string* FindEvent() = 0;
};

/// Waits for the player or the game. Notices if what it awaits is done already or impossible, so
/// that no scene hangs. Every wait is lost if the screen is dark and the player can tap nothing.
class AwaitingAction : public GraphAction {
  FIELDS(GraphAction)

 public:
  void OnEnter(const Finisher& finish) override { _finish = finish; }
  void OnTick() override;

 protected:
  enum class Outlook {
    Open,
    Done,
    Lost  ///< sends "LOST"; a graph that ignores it waits on
  };
  /// Counts once it has not changed for a moment.
  virtual Outlook GetOutlook() const { return Outlook::Open; }
  void End() const { _finish(); }

 private:
  Finisher _finish;
  Outlook _outlook = Outlook::Open;
  double _outlookSince = 0;
};

/// Ends with the first event that `IsWanted`.
template <class Event>
class WaitForEvent : public AwaitingAction {
  FIELDS(AwaitingAction)

 public:
  /// Leaving the state removes the listener.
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

/// Waits for something that the player does on a popup. Lost when the popup closes.
template <class Event, class Popup>
class WaitOnPopup : public WaitForEvent<Event> {
 protected:
  AwaitingAction::Outlook GetOutlook() const override {
    bool isOpen = UIManager::Instance()->IsPopupActive<Popup>();
    return isOpen ? AwaitingAction::Outlook::Open : AwaitingAction::Outlook::Lost;
  }
};

/// Opens a popup and sets it up. A failure is logged, and the scene continues.
class PopupAction : public GraphAction {
  FIELDS(GraphAction)

 public:
  void OnEnter(const Finisher& finish) override { Open(finish); }
  void OnExit() final;

 protected:
  enum class End { AtOnce, Opened, Closed };

  /// None if the popup cannot be opened.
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

/// Brings the character to the map if needed. Without a `name`, returns the one of `object`. None
/// if there is none.
Ref<CharacterMover> FindCharacter(Characters name, const Ref<SceneObject>& object = nullptr);

/// Makes a character do something: `characterName`, else the one of `character` or of the graph's
/// own object.
class CharacterAction : public ImmediateAction {
  FIELDS(ImmediateAction, characterName, Named(character, "character").Old("agent"))

 protected:
  virtual void Act(CharacterMover& character) = 0;

 private:
  void Act() final;

  Characters characterName = Characters::None;
  Ref<SceneObject> character;
};
