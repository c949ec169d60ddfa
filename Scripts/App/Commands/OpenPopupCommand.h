#pragma once

#include "Engine/Data/Class.h"
#include "Scripts/App/Commands/TimedCommand.h"

class PopupController;
struct PopupEvent;

/// Opens one popup and ends when that popup has closed:
///   MakeOpenPopupCommand<RatePopupController>(kind, [](auto& popup) { popup.Init(3); })
/// Without `init`, the popup's plain `Init` shows it, and the time-out stops.
class OpenPopupCommand : public TimedCommand {
 public:
  /// The properties of one command.
  struct Kind {
    std::string name;  ///< for time-outs and exclusivity
    CommandType type = CommandType::Undefined;
    std::function<bool()> canExecute = &IsMapFree;
    bool canExecuteInStartup = false;
    bool waitsForPlayer = false;  ///< the time-out stops when the popup opens, with any `init`
    std::string popupTemplate;    ///< if the popup's class has several
  };
  using InitPopup = std::function<void(PopupController&)>;

  OpenPopupCommand(Kind kind, const Class& popup, InitPopup init = {})
      : _kind(std::move(kind)), _popupClass(popup), _initPopup(std::move(init)) {}

  CommandType Type() const override { return _kind.type; }
  std::string ClassName() const override { return _kind.name; }
  bool CanExecute() const override { return _kind.canExecute(); }
  bool CanExcuteInStartup() const override { return _kind.canExecuteInStartup; }
  void Execute() override;
  void Complete() override;

  /// Whether the player is on the map, with no popup open and no quest playing.
  static bool IsMapFree();

 protected:
  /// A change of scene destroys popups without closing them.
  bool IsAbandoned() const override { return _hadPopup && !_popupController; }

 private:
  void OnPopupOpened(const Ref<PopupController>& popup);
  void OnPopupEvent(const PopupEvent& event);

  Kind _kind;
  const Class& _popupClass;
  InitPopup _initPopup;
  Ref<PopupController> _popupController;
  bool _hadPopup = false, _isOver = false;
};

/// The command for a popup of class T.
template <class T>
Owner<AbstractCommand> MakeOpenPopupCommand(OpenPopupCommand::Kind kind,
                                            std::function<void(T&)> init = {}) {
  OpenPopupCommand::InitPopup typed;
  if (init) typed = [init](PopupController& popup) { init(static_cast<T&>(popup)); };
  return Make<OpenPopupCommand>(std::move(kind), Class::Of<T>(), std::move(typed));
}

/// Opens the popup of a live event.
class OpenEventPopupCommand : public OpenPopupCommand, public ILiveOpsEventCommand {
 public:
  OpenEventPopupCommand(Kind kind, EventSequenceType eventType, const Class& popup,
                        InitPopup init = {})
      : OpenPopupCommand(std::move(kind), popup, std::move(init)), _eventType(eventType) {}
  EventSequenceType EventType() const override { return _eventType; }

 private:
  EventSequenceType _eventType;
};

/// Opens a live event's popup with its plain `Init`, and calls back when it has closed.
template <class T>
class OpenPopupCommandAndInit : public OpenEventPopupCommand {
 public:
  OpenPopupCommandAndInit(EventSequenceType eventType, std::function<void()> onComplete,
                          CommandType type)
      : OpenEventPopupCommand({ReadableName(typeid(OpenPopupCommandAndInit).name()), type},
                              eventType, Class::Of<T>()) {
    if (onComplete) OnCommandComplete(std::move(onComplete));
  }
};
