#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Animation/Animator.h"
#include "Engine/Depth/IsoObject.h"
#include "Engine/Scene/SceneObject.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/Content/Lookup/Character2D.h"

class CharacterMover;
class InteractiveProp;
struct QuestCompletedEvent;

/// Sends the character whose object has this name to a prop.
struct InteractivePropEvent : GameEvent {
  Ref<InteractiveProp> prop;
  std::string characterName;
  std::function<void()> callback;  ///< when the use begins; may be empty
};

/// Begins or ends the action of the prop in one of a decoration's models.
struct InteractivePropActionEvent : GameEvent {
  std::string propName;
  int index = 0;
  bool start = false;
  std::string animationTrigger;
};

/// A thing that characters can use, such as a bench or a stove, once its quest is done. A tap makes
/// it bounce and sends somebody there.
class InteractiveProp : public Component {
  FIELDS(Component, characters, currentCharacter, characterLocator, characterOrientation,
         characterTrigger, spriteObject, foregroundParent, backgroundParent,
         startInteractionSortDelay, finishInteractionSortDelay, isoObject, locatorWorldPosition,
         dialogKeys, animator, _altAnimationChance, _characterCanInteract, _interactableAfterQuest,
         _region)

 public:
  /// Sends the character whose object has this name to the prop. An empty name stands for any that
  /// fits.
  virtual void PropSelected(const std::string& moverName, bool useAnimation,
                            std::function<void()> onMoveComplete);
  /// The character has arrived. Moves the parts that cover it, and those behind it, into place.
  virtual void StartInteraction();
  virtual void StartActionInteraction(const std::string& animationTrigger);
  virtual void FinishInteraction();

  bool CharacterCanInteract() const { return _characterCanInteract; }
  int Region() const { return _region; }
  bool Unlocked() const { return _unlocked; }
  /// Whether the character whose object has this name may choose the prop.
  bool IsFor(const std::string& characterName) const;
  /// Where its user stands.
  Vector3 StandPoint() const;
  float CharacterOrientation() const { return characterOrientation; }
  const std::string& CharacterTrigger() const { return characterTrigger; }
  /// One of the prop's lines, or an empty text.
  std::string GetDialogKey() const;

 protected:
  void OnCreated() override;
  void OnDestroyed() override;

  /// False during a special reaction to an earlier tap.
  bool AnswerTap();

 private:
  void Unlock();
  void OnQuestCompleted(const QuestCompletedEvent& event);
  Ref<CharacterMover> ChooseCharacter() const;
  Task<> TakePartsApart();
  Task<> PutPartsBackLater();
  void PutPartsBack();

  std::vector<Characters> characters;
  std::string currentCharacter;  // the name of its object
  Ref<SceneObject> characterLocator;
  float characterOrientation = 0;  // 0: towards the prop
  std::string characterTrigger;
  Ref<SceneObject> spriteObject;  // bounces
  Ref<SceneObject> foregroundParent, backgroundParent;
  float startInteractionSortDelay = 0, finishInteractionSortDelay = 0;
  Ref<IsoObject> isoObject;
  Vector3 locatorWorldPosition;
  std::vector<std::string> dialogKeys;
  Ref<Animator> animator;
  int _altAnimationChance = 0;  // in percent
  bool _characterCanInteract = true;
  std::string _interactableAfterQuest = "1";
  int _region = 0;

  Vector3 _frontPos, _backPos;  // of the parts, before the use
  bool _areApart = false;
  bool _unlocked = false;
};
