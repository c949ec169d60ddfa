#pragma once

#include "Engine/Content/Template.h"
#include "Scripts/App/Commands/TimedCommand.h"

struct DialogSequenceEvent;
struct FtueCommandCompleteEvent;

/// Plays a scripted sequence on the map and ends with it, or with its tutorial, which lasts longer
/// than the dialogue.
class SequenceCommand : public TimedCommand {
 public:
  explicit SequenceCommand(Asset<Template> sequenceAsset)
      : _sequenceAsset(std::move(sequenceAsset)) {}

  bool CanExecute() const override { return IsOnMapScene() && NoPopupsOpen(); }
  void Execute() override;
  /// Ends the sequence, too.
  void Terminate() override;
  void Complete() override;

 protected:
  /// False if there is nothing to play.
  virtual bool SpawnSequence() = 0;
  const Asset<Template>& SequenceAsset() const { return _sequenceAsset; }

 private:
  void OnDialogSequenceEvent(const DialogSequenceEvent& event);
  void OnTutorialComplete(const FtueCommandCompleteEvent& event);

  Asset<Template> _sequenceAsset;
};

/// Any sequence, played at the root of the scene.
class CommonSequenceCommand : public SequenceCommand {
 public:
  CommonSequenceCommand(Asset<Template> sequenceAsset, std::function<void()> onComplete,
                        CommandType type)
      : SequenceCommand(std::move(sequenceAsset)),
        _onComplete(std::move(onComplete)),
        _type(type) {}

  CommandType Type() const override { return _type; }
  void Complete() override;

 protected:
  bool SpawnSequence() override;

 private:
  std::function<void()> _onComplete;
  CommandType _type;
};

/// The sequence with which a live event begins or ends.
class EventSequenceCommand : public SequenceCommand, public ILiveOpsEventCommand {
 public:
  EventSequenceCommand(Asset<Template> sequenceAsset, CommandType type, EventSequenceType eventType,
                       std::function<void()> onComplete);

  CommandType Type() const override { return _type; }
  EventSequenceType EventType() const override { return _eventType; }
  bool ExecuteOnlyInLadderMode() const override;

 protected:
  bool SpawnSequence() override;

 private:
  CommandType _type;
  EventSequenceType _eventType;
};

class RefillLivesSequenceCommand : public SequenceCommand {
 public:
  using SequenceCommand::SequenceCommand;
  CommandType Type() const override { return CommandType::FORCE_OPEN_UI; }
  /// While it waits, the player may get lives elsewhere, or take the refill.
  bool IsExpired() const override;

 protected:
  bool SpawnSequence() override;
};
