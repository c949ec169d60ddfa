#include "Engine/Animation/Animator.h"
#include "Engine/Data/Register.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Commands/DialogSequenceEvent.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Characters/CharacterMover.h"
#include "Scripts/Map/Characters/ChatBubblePopupController.h"
#include "Scripts/Quests/Actions/ActionShapes.h"
#include "Scripts/Quests/Chapters/NewQuestPopupController.h"
#include "Scripts/Quests/Dialogue/CharacterEmoteEvent.h"
#include "Scripts/Quests/Dialogue/DialogPanelController.h"
#include "Scripts/UI/Framework/ScreenFader.h"

// What characters say in the dialogue panel.

namespace {

Ref<DialogPanelController> Panel() {
  return DialogPanelController::Exists() ? DialogPanelController::Instance() : nullptr;
}

// Lines.

/// Shows a line until the player has read it. Skipping sends "SKIP".
class LineAction : public GraphAction {
  FIELDS(GraphAction, LocalizationTerm, CharacterEmote,
         Named(AnimateTalk, "AnimateTalk").Old("talkLoopStart"),
         Named(TalkTime, "TalkTime").Old("_talkTime"), TriggerNewQuestPopup, NextQuestId)

 public:
  void OnEnter(const Finisher& finish) override {
    _finish = finish;
    Ref<DialogPanelController> panel = Panel();
    if (!panel) {
      DebugLog::LogError("There is no dialogue panel for " + LocalizationTerm);
      return finish();
    }
    _speaker = FindSpeaker();
    int place = FindPlace(*panel);
    panel->UpdateText({.localizationTerm = LocalizationTerm,
                       .emote = CharacterEmote,
                       .activeCharacter = place,
                       .anchor = Anchor()});
    if (AnimateTalk) Talk(true);
    if (TriggerNewQuestPopup && !NextQuestId.empty()) AnnounceQuest(place);
    Events::AddListener(this, &LineAction::OnDialogSequence);
  }
  void OnTick() override {
    _timer += Clock::Delta();
    if (_timer >= TalkTime) Talk(false);
  }
  void OnExit() override { Talk(false); }

 protected:
  virtual Ref<SceneObject> FindSpeaker() = 0;
  virtual int FindPlace(DialogPanelController& panel) = 0;
  virtual bool EntersLeft(int place) const = 0;

 private:
  Ref<SceneObject> Anchor() const {
    Ref<CharacterMover> mover = _speaker ? _speaker->Get<CharacterMover>() : nullptr;
    return mover ? mover->chatBubbleAnchor : nullptr;
  }

  void Talk(bool talks) {
    Ref<CharacterMover> mover = _speaker ? _speaker->Get<CharacterMover>() : nullptr;
    if (mover && mover->animator) mover->animator->SetBool("talk_loop", talks);
  }

  void AnnounceQuest(int place) {
    UIManager::Instance()->OpenPopup<NewQuestPopupController>(
        [quest = NextQuestId, left = EntersLeft(place),
         action = Ref<LineAction>(this)](const Ref<NewQuestPopupController>& toast) {
          if (!toast) return;
          toast->Init(quest, left, false, 0, false);
          if (action)
            action->_toast = toast;
          else
            toast->OnCancel();
        },
        {.doNotUseScrimLayer = true});
  }

  void OnDialogSequence(const DialogSequenceEvent& event) {
    Talk(false);
    if (_toast) _toast->OnCancel();
    _toast = nullptr;
    if (event.Type == DialogSequenceEvent::EventType::SequenceStepComplete) _finish();
    if (event.Type == DialogSequenceEvent::EventType::SequenceStepSkip) Send("SKIP");
  }

  std::string LocalizationTerm;
  ::CharacterEmote CharacterEmote = ::CharacterEmote::Neutral;
  bool AnimateTalk = true;
  float TalkTime = 3;
  bool TriggerNewQuestPopup = false;
  std::string NextQuestId;

  Finisher _finish;
  Ref<SceneObject> _speaker;
  Ref<NewQuestPopupController> _toast;
  float _timer = 0;
};

/// Brings the speaker into the panel and, if they live there, onto the map.
class UpdateCharacterDialogPanel : public LineAction {
  FIELDS(LineAction, CharacterName, Position)

 public:
  INNER_ENUM(PortraitPosition, Default, Left, MiddleRight, Right)

 private:
  Ref<SceneObject> FindSpeaker() override {
    Ref<CharacterManager> map = CharacterManager::Instance();
    bool livesOnMap = map->Content().ContainsItemId(ToText(CharacterName));
    Ref<CharacterMover> found = map->GetActiveCharacter(CharacterName, livesOnMap);
    return found ? found->Object() : nullptr;
  }

  int WantedPlace() const {
    switch (Position) {
      case PortraitPosition::Left:
        return 0;
      case PortraitPosition::Right:
        return 1;
      case PortraitPosition::MiddleRight:
        return 2;
      case PortraitPosition::Default:
        break;
    }
    return CharacterName == Characters::Diz ? 0 : 1;
  }

  int FindPlace(DialogPanelController& panel) override {
    int wanted = WantedPlace();
    if (auto place = panel.TryGetCharacterPortraitIndex(CharacterName)) {
      if (Position != PortraitPosition::Default && *place != wanted)
        DebugLog::LogWarning("New Character2D portrait position does not match existing position");
      return *place;
    }
    panel.SwitchCharacterPortrait(CharacterName, wanted);
    return wanted;
  }

  bool EntersLeft(int place) const override { return place != 0; }

  Characters CharacterName = Characters::None;
  PortraitPosition Position = PortraitPosition::Default;
};
REGISTER(UpdateCharacterDialogPanel)

class UpdateDialogPanel : public LineAction {
  FIELDS(LineAction, activeCharacter, mapCharacter, NewQuestEnterLeft)

  Ref<SceneObject> FindSpeaker() override { return mapCharacter; }
  int FindPlace(DialogPanelController&) override { return activeCharacter; }
  bool EntersLeft(int) const override { return NewQuestEnterLeft; }

  int activeCharacter = 0;
  Ref<SceneObject> mapCharacter;
  bool NewQuestEnterLeft = false;
};
REGISTER(UpdateDialogPanel)

// Portraits.

class UpdateDialogCharacters : public ImmediateAction {
  FIELDS(ImmediateAction, CharactersNames, characters)

  void Act() override {
    Ref<DialogPanelController> panel = Panel();
    if (!panel) return;
    panel->ResetCharacters();
    panel->SetupDialogSequence(CharactersNames.empty() ? characters : CharactersNames);
  }

  std::vector<Characters> CharactersNames, characters;
};
REGISTER(UpdateDialogCharacters)

class SwitchCharacterPortrait : public ImmediateAction {
  FIELDS(ImmediateAction, character, index)

  void Act() override { Panel()->SwitchCharacterPortrait(character, index); }

  Characters character = Characters::None;
  int index = 0;
};
REGISTER(SwitchCharacterPortrait)

class SetCharacterEmote : public ImmediateAction {
  FIELDS(ImmediateAction, characterToSet, character, emoteToSet, overrideDefault)

  void Act() override {
    Events::Raise(CharacterEmoteEvent{
        .Type = CharacterEmoteEvent::EventType::SetEmote,
        .character = characterToSet == Characters::None ? character : characterToSet,
        .emote = emoteToSet,
        .setDefault = overrideDefault});
  }

  Characters characterToSet = Characters::None, character = Characters::None;
  CharacterEmote emoteToSet = CharacterEmote::Neutral;
  bool overrideDefault = false;
};
REGISTER(SetCharacterEmote)

/// Keeps a character's mood while somebody else speaks.
class SkipEmoteReset : public ImmediateAction {
  FIELDS(ImmediateAction, characterToSkip, character)

  void Act() override {
    Events::Raise(CharacterEmoteEvent{
        .character = characterToSkip == Characters::None ? character : characterToSkip});
  }

  Characters characterToSkip = Characters::None, character = Characters::None;
};
REGISTER(SkipEmoteReset)

// The panel.

class ClearDialogPanel : public ImmediateAction {
  FIELDS(ImmediateAction, activeCharacter)

  void Act() override { Panel()->ClearPanel(activeCharacter); }

  int activeCharacter = 0;
};
REGISTER(ClearDialogPanel)

/// Ends when the panel is gone, or at once if it need not wait or there is no panel.
class LeavePanelAction : public GraphAction {
  FIELDS(GraphAction)

 public:
  void OnEnter(const Finisher& finish) override {
    Ref<DialogPanelController> panel = Panel();
    if (panel) Leave(*panel, finish);
    if (!panel || !Waits()) finish();
  }

 protected:
  virtual void Leave(DialogPanelController& panel, const Finisher& finish) = 0;
  virtual bool Waits() const = 0;
};

class CloseDialogPanel : public LeavePanelAction {
  FIELDS(LeavePanelAction, WaitForClose)

  void Leave(DialogPanelController& panel, const Finisher& finish) override {
    panel.ClosePanel(finish);
  }
  bool Waits() const override { return WaitForClose; }

  bool WaitForClose = false;
};
REGISTER(CloseDialogPanel)

class HideDialogPanel : public LeavePanelAction {
  FIELDS(LeavePanelAction, waitForPanel)

  void Leave(DialogPanelController& panel, const Finisher& finish) override {
    panel.HidePanel(finish);
  }
  bool Waits() const override { return waitForPanel; }

  bool waitForPanel = true;
};
REGISTER(HideDialogPanel)

class SetDialogPanelBackground : public ImmediateAction {
  FIELDS(ImmediateAction, enable, spriteId)

  void Act() override {
    if (enable && !spriteId.empty())
      Panel()->SetBackgroundImage(spriteId, true);
    else
      Panel()->EnableBackgroundImage(enable);
  }

  bool enable = false;
  std::string spriteId;
};
REGISTER(SetDialogPanelBackground)

// Other actions.

class CloseChatBubbles : public ImmediateAction {
  void Act() override { UIManager::Instance()->ClosePopupsOfType<ChatBubblePopupController>(); }
};
REGISTER(CloseChatBubbles)

class PlayCinematicText : public ImmediateAction {
  FIELDS(ImmediateAction, asset)

  void Act() override {
    if (ScreenFader::Exists()) Templates::Make(asset, ScreenFader::Instance()->Object());
  }

  Asset<Template> asset;
};
REGISTER(PlayCinematicText)

class WaitForDialogSequenceEvent : public WaitForEvent<DialogSequenceEvent> {
  FIELDS(WaitForEvent<DialogSequenceEvent>, eventType)

  bool IsWanted(const DialogSequenceEvent& event) const override { return event.Type == eventType; }

  DialogSequenceEvent::EventType eventType = DialogSequenceEvent::EventType::SequenceStart;
};
REGISTER(WaitForDialogSequenceEvent)

}  // namespace
